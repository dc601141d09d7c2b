// The fonts of the game, one frame a letter.
#include "art/letters.h"

DRAW(sp_font_pixel) {
  static const std::string order =
      " !\"#$%&'()*+,-./0123456789:;<=>?@ABCDEFGHIJKLMNOPQRSTUVWXYZ[\\]^_abcdefghijklmnopqrstuvwxyz{|}~"
      "\xe9\xe0\xdf\xf4\xd1\xc4";
  pixel_face.draw(c, 0, 0, static_cast<unsigned char>(order[size_t(frame)]), white, 1);
}
