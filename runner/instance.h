// Objects, their instances and the rooms they live in.
// An object is a class, an event is a virtual function; constructors only set start values.
#pragma once
#include <cstddef>
#include <memory>

#include "runner/value.h"

struct instance;
struct sprite;

// what the runner knows of an object: who lives, oldest first
struct object_kind {
  const char* name = "";
  std::vector<instance*> members;
  int active = 0;
  instance* oldest() const;
};
template <class T>
inline object_kind kind_of;

template <class T>
struct ref;

struct box {
  real left, top, right, bottom;
};

#include "runner/assets.h"

struct instance {
  real x, y, xprevious, yprevious, hspeed, vspeed, depth;
  real visible = 1, persistent;
  sprite sprite_index;
  real image_index, image_speed = 1, image_xscale = 1, image_yscale = 1, image_angle, image_blend = 16777215,
                    image_alpha = 1;
  real alarm[12] = {-1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1};

  instance() = default;
  virtual ~instance() = default;
  instance(const instance&) = delete;
  instance& operator=(const instance&) = delete;

  virtual void create() {}
  virtual void destroy() {}
  virtual void begin_step() {}
  virtual void step() {}
  virtual void end_step() {}
  virtual void draw();  // its sprite, with its image_ values
  virtual void draw_end() {}
  virtual void draw_gui() {}
  virtual void room_start() {}
  virtual void room_end() {}
  virtual void game_start() {}
  virtual void game_end() {}
  virtual void alarm_fired(int) {}
  virtual void key_pressed(int) {}
  virtual void key_held(int) {}
  virtual void key_released(int) {}
  virtual void mouse_pressed(int) {}  // the pointer is on its sprite
  virtual void mouse_held(int) {}
  virtual void wheel_up() {}
  virtual void wheel_down() {}
  virtual void async_http(const ds_map&) {}
  virtual void async_social(const ds_map&) {}
  virtual void async_iap(const ds_map&) {}
  virtual void async_image_loaded(const ds_map&) {}
  virtual box mask() const;  // what hit tests see, in room coordinates; else the opaque part of its sprite

  void instance_destroy();
  void motion_add(real direction, real speed);

  // kept by the runner
  object_kind* kind = nullptr;
  unsigned slot = 0;
  bool alive = false;    // the dead are kept until the end of the step
  bool active = false;   // alive and not deactivated
  bool stepped = false;  // a Step has passed over it
  bool destroying = false;
};

// An instance's id. An empty or dead one is false; reading through it gives start values, writing is lost.
struct any_ref {
  unsigned slot = 0, generation = 0;

  any_ref() = default;
  any_ref(const instance* i);
  instance* find() const;  // null when it is gone; deactivated ones are found
  explicit operator bool() const;
  friend bool operator==(const any_ref& a, const any_ref& b) {
    return a.slot == b.slot && a.generation == b.generation;
  }
};

// Stands in for an instance that isn't there: as new, before create(), but unseen. It is kept for this step.
void instance_keep_blank(instance* blank);
template <class T>
T& nobody() {
  auto* blank = new T;
  instance_keep_blank(blank);
  blank->visible = blank->image_speed = blank->image_xscale = blank->image_yscale = blank->image_alpha = 0;
  blank->depth = blank->persistent = 0;
  return *blank;
}

template <class T>
struct ref : any_ref {
  ref() = default;
  ref(const T* t) : any_ref(t) {}
  ref(const T& t) : any_ref(&t) {}
  T& operator*() const {
    auto* found = find();
    return found ? *static_cast<T*>(found) : nobody<T>();
  }
  T* operator->() const { return &**this; }
};

// Makes an instance: create() has run when this returns. Every object's source has one line OBJECT(name);
template <class T>
T& instance_create(real x, real y);
void instance_enter(instance* made, object_kind& kind, const char* name, real x, real y);

#define DECLARE_OBJECT(T) \
  struct T;               \
  template <>             \
  T& instance_create<T>(real x, real y)
#define OBJECT(T)                               \
  template <>                                   \
  T& instance_create<T>(real x, real y) {       \
    auto* made = new T;                         \
    instance_enter(made, kind_of<T>, #T, x, y); \
    return *made;                               \
  }                                             \
  static_assert(true, "")

template <class T>
bool instance_exists() {
  return kind_of<T>.active > 0;
}
inline bool instance_exists(const any_ref& r) { return bool(r) && r.find()->active; }
template <class T>
real instance_number() {
  return kind_of<T>.active;
}

// The oldest active one. With none, reads give what its class starts with, and writes vanish.
template <class T>
T& first() {
  auto* found = kind_of<T>.oldest();
  return found ? *static_cast<T*>(found) : nobody<T>();
}

// Every active one, oldest first; safe while instances come and go. New ones are not visited.
template <class T>
struct everyone {
  struct iterator {
    size_t at, end;
    void skip() {
      while (at < end && !kind_of<T>.members[at]->active) at++;
    }
    T& operator*() const { return *static_cast<T*>(kind_of<T>.members[at]); }
    iterator& operator++() { return at++, skip(), *this; }
    bool operator!=(const iterator& o) const { return at != o.at; }
  };
  size_t count = kind_of<T>.members.size();
  iterator begin() const {
    iterator i{0, count};
    i.skip();
    return i;
  }
  iterator end() const { return {count, count}; }
};
template <class T>
everyone<T> all() {
  return {};
}

void destroy_kind(object_kind& kind);
void activate_kind(object_kind& kind, bool on);
template <class T>
void instance_destroy_all() {
  destroy_kind(kind_of<T>);  // the deactivated ones too
}
template <class T>
void instance_deactivate_object() {
  activate_kind(kind_of<T>, false);
}
template <class T>
void instance_activate_object() {
  activate_kind(kind_of<T>, true);
}
void instance_deactivate_object(const any_ref& r);
void instance_activate_object(const any_ref& r);

instance* hit(object_kind& kind, box area, const instance* except);
bool hits(const any_ref& r, box area);
template <class T>
ref<T> collision_point(real x, real y, const instance* except = nullptr) {
  return static_cast<T*>(hit(kind_of<T>, {x, y, x, y}, except));
}
inline bool collision_point(real x, real y, const any_ref& r) { return hits(r, {x, y, x, y}); }
template <class T>
ref<T> collision_rectangle(real x1, real y1, real x2, real y2, const instance* except = nullptr) {
  return static_cast<T*>(hit(kind_of<T>, {x1, y1, x2, y2}, except));
}
