// Three objects that no room places: a try at a shader that can be switched off, and two that hold nothing.
#pragma once
#include "game/objects.h"

DECLARE_OBJECT(o_back);
DECLARE_OBJECT(ob_NOTES);
DECLARE_OBJECT(o_json);

struct o_back : instance {
  real dis = 1;     // how far the shader would reach
  real shader = 1;  // it is on
  std::string str =
      "Press space to turn on/off the shader.#"
      "Press Left or Right to change the distance.";

  void step() override;
  void draw() override {}  // nothing yet
};

struct ob_NOTES : instance {
  ob_NOTES() { visible = 0; }
};

struct o_json : instance {};
