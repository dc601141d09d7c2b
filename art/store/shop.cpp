// The store: its bars, tabs, product cards, adverts, and the wheel that says 'busy'.
#include <cmath>

#include "art/store/prizes.h"
#include "content/frames/store.h"

// Draws the pieces of the store, which are mostly layers meant to lie on each other: an empty
// card, the goods on it, its button and a shine, or an advert ground and the slogan over it. The
// frame picks the piece, by names from content/frames/store.h where there are such. The static
// helpers below build what several frames share: rays, piles of crates, the crossed out video
// sign. Where a sign stands on a button, its place comes from the box that `button` returns.
DRAW(sp_iap_main) {
  if (frame == store_bar::top) {
    c.rect(80, 0, 640, 20, black), c.rect(80, 20, 640, 19, look::raised), c.rect(80, 39, 640, 3, look::edge);
    centred(c, {320, 21, 80, 17}, "STORE", white);
  } else if (frame == store_bar::bottom) {
    c.rect(80, 430, 640, 3, look::edge), c.slab(80, 433, 640, 47, look::raised, look::rim);
  } else {
    button_look b;
    // What remains are the states of the close button; a frame other than `close` shows it
    // pressed.
    b.pressed = frame != store_bar::close, b.face = 0xffb4b0, b.lip = 4, b.corner = 5;
    box in = button(c, 646, 68, 58, 42, b);
    show(c, sign::cross, in.x + in.w / 2 - 12, in.y + in.h / 2 - 12, 24, 0x4a2a30, clear);
  }
}

DRAW(sp_iap_buttons) {
  // The frames before `restore` are the tabs. Frame 0 is the grey one, the others are tinted and
  // get a bright line near the foot. Their words come from sp_iap_buttons_text, so that the same
  // ground serves several.
  if (frame < store_button::restore) {
    colour k = frame ? look::accent.dark(0.55) : colour(0x6a6a78);  // its letters are white
    // The light shape lies one pixel higher than the coloured one, and what shows of it is the
    // bright upper edge.
    c.round(1, 9, 86, 44, 6, ink), c.round(2, 10, 84, 44, 5, k.light(0.5)), c.round(2, 11, 84, 44, 5, k);
    if (frame) c.rect(2, 40, 84, 4, look::accent);
    return;
  }
  if (frame == store_button::restore) return void(button(c, 1, 9, 82, 28, "RESTORE"));
  button_look b;
  // The help button has two states, and the frame that is not `odds` is the pressed one.
  b.pressed = frame != store_button::odds;
  box in = button(c, 1, 9, 32, 31, b);
  show(c, sign::help, in.x + 5, in.y + (in.h - 20) / 2, 20, look::dark_sign, clear);
}
DRAW(sp_iap_buttons_text) {
  const char* words_of[] = {"MAIN", "CRATES", "", "NO ADS", "DIAMONDS"};
  // The frame is the index without a check, so it has to stay within 0 to 4.
  title(c, {1, 9, 86, 34}, words_of[frame], white, 1);
}

static void product(canvas& c, const char* first, const char* second) {
  // This ground leaves a border of 2 inside the dark field that the empty card has at 4, 4.
  c.round(6, 6, 105, 106, 5, bands({0x3a4460, 0x465276, 0x546290, 0x465276}));
  for (int i = 0; i < 14; i++)
    c.within(c.area(6, 6, 105, 106), [&] {
      // Fourteen rays turn about 58.5, 52, the middle of the ground's width. They reach 102
      // upwards before they are turned, far beyond the field, so `within` has to cut them.
      c.fill(shape::poly({{56, 52}, {61, 52}, {68, -50}, {49, -50}}).turned(i * 360.0 / 14, 58.5, 52), white.see(0.07));
    });
  // `second` may be null. With it, the first line moves up from 92 to 80 to make room.
  title(c, {6, second ? 80 : 92, 105, 16}, first, white, 1);
  if (second) title(c, {6, 95, 105, 16}, second, look::gold, 1);
}
// as many crates as are sold, row by row from the top
static void pile(canvas& c, int foot, int size, int first, int last, int step = 1) {
  // The top is worked out from the foot. Rows 1 and 3 of size 32 on a foot of 86 start at 86 - 64
  // = 22 and hold four crates; rows 4 to 11 hold sixty.
  int y = foot - size * ((last - first) / step + 1);
  for (int row = first; row <= last; row += step, y += size)
    for (int i = 0; i < row; i++) show(c, sign::crate, 58 - row * size / 2 + i * size, y, size);
}
static void no_adverts(canvas& c, int x, int y, int size) {
  show(c, sign::video, x, y, size, 0xc8d0e0);
  // The ink ring starts one pixel further out and is two thicker, so it shows on both sides of the
  // red one.
  c.ring(x - 3, y - 3, size + 6, size + 6, size / 9 + 2, ink),
      c.ring(x - 2, y - 2, size + 4, size + 4, size / 9, look::red);
  // From 15 to 85 percent the bar is about as long as the ring is wide, so its ends meet the ring.
  c.stroke(shape().move(x + size * 0.15, y + size * 0.15).line(x + size * 0.85, y + size * 0.85), size / 9.0,
           look::red);
}
DRAW(sp_iap_tab) {
  switch (frame) {
    case offer::card:
      plaque(c, 0, 0, 117, 181, 9, 0xa0a0b0), c.round(2, 3, 113, 176, 7, bands({0x5a5a6a, 0x505060, 0x464654}));
      c.round(4, 4, 109, 110, 6, ink), c.rect(4, 117, 109, 18, 0x2a2a34);
      break;
    case offer::buy:
    case offer::buy + 1: {
      button_look b;
      b.face = 0x9af0b0, b.pressed = frame != offer::buy;
      button(c, 24, 138, 70, 27, "BUY", b);
      break;
    }
    case offer::best_deal: {
      std::vector<shape::point> p;
      for (int i = 0; i < 24; i++) {
        // The radius changes between 19.5 and 16 over 24 points, which gives a star of twelve
        // tips.
        double a = i * M_PI / 12, r = i % 2 ? 16 : 19.5;
        p.push_back({97 + r * std::cos(a), 20 + r * std::sin(a)});
      }
      // The red star is moved to 0, 0 before it is scaled and then back; scaled in place it would
      // slide towards the corner of the canvas.
      c.fill(shape::poly(p), ink), c.fill(shape::poly(p).moved(-97, -20).scaled(0.92, 0.92).moved(97, 20), look::red);
      centred(c, {78, 10, 40, 10}, "BEST", white, 1, small_face),
          centred(c, {78, 20, 40, 10}, "DEAL", 0xffe27a, 1, small_face);
      break;
    }
    case offer::four_crates: product(c, "4 CRATES", nullptr), pile(c, 86, 32, 1, 3, 2); break;
    case offer::ten_crates: product(c, "10 CRATES", nullptr), pile(c, 90, 20, 1, 4); break;
    case offer::many_crates: product(c, "25 CRATES", nullptr), pile(c, 89, 14, 3, 7); break;
    case offer::most_crates:
      // The label has two lines here, so the pile stands on 79, just above the first of them.
      product(c, "60 CRATES", "+ NO ADS"), pile(c, 79, 9, 4, 11), no_adverts(c, 90, 10, 14);
      break;
    case offer::no_adverts: product(c, "REMOVE ADS", nullptr), no_adverts(c, 32, 18, 54); break;
    case offer::diamonds: product(c, "10 DIAMONDS", nullptr), diamonds(c, 22, 12, 74, true); break;
  }
}

DRAW(sp_iap_shine) {
  // The card's outline on a canvas of the same size; its drawn area is handed to `gleam`, so the
  // corners must match those of the card.
  canvas card(c.w, c.h);
  card.round(0, 0, 117, 181, 9, white);
  // In 28 frames the start runs from -60 to 237, from left of the card to well past its right
  // edge. The last factor is 0 at both ends and greatest at frame 14, so the run begins and ends
  // without a jump.
  gleam(c, card.drawn(), -60 + frame * (117 + 120 + 60) / 28.0, 0.35, 24, 0.55 * std::sin(M_PI * frame / 28.0));
}

DRAW(sp_iap_button_main) {
  if (frame == 0) {
    button_look b;
    b.face = 0xffe08a, b.lip = 4;
    box in = button(c, 40, 120, 100, 35, b);
    // The word is centred in what the sign leaves free: 28 pixels are taken off at the left and 4
    // at the right.
    show(c, sign::video, in.x + 8, in.y + 5, 20, 0x5a4a20, clear),
        centred(c, {in.x + 28, in.y, in.w - 32, in.h}, "WATCH", look::dark_words);
  }
  if (frame == 1) {
    panel(c, 0, 0, 180, 164);
    c.round(6, 6, 168, 106, 5, bands({0x2c4a3c, 0x366048, 0x407654, 0x366048}));
    cash(c, 60, 32, 60, 2);
    // The amount is part of the picture and is not read from the content.
    title(c, {6, 10, 168, 14}, "WATCH A VIDEO", white, 1), title(c, {6, 24, 168, 14}, "GET 25,000 CASH", look::gold, 1);
  }
}

namespace {
void advert(canvas& c, std::vector<colour> ground) {
  c.rect(4, 4, 262, 156, bands(std::move(ground)));
  // Eighteen rays, one every 20 degrees about 135, 74. They are longer than the field and are cut
  // at its border.
  c.within(c.area(4, 4, 262, 156), [&] {
    for (int i = 0; i < 18; i++)
      c.fill(shape::poly({{131, 74}, {139, 74}, {156, -150}, {114, -150}}).turned(i * 20, 135, 74), white.see(0.07));
  });
}
void slogan(canvas& c, const char* large, const char* small_words) {
  // The dark strip covers the lowest 48 pixels of the advert, so the words stay readable on the
  // picture.
  c.rect(4, 112, 262, 48, black.see(0.55));
  title(c, {4, 114, 262, 26}, large, bands({white, 0xfff4c8, 0xffe08a}), 2, ink, 0.15);
  centred(c, {4, 142, 262, 14}, small_words, white);
}
}  // namespace
DRAW(sp_iap_hub) {
  // Frame 0 is the border, 1 to 5 are pictures and 6 to 10 slogans in the same order: picture 2
  // belongs to slogan 7.
  switch (frame) {
    case 0: plaque(c, 0, 0, 270, 164, 6, look::rim), c.round(2, 2, 266, 160, 4, look::edge); break;
    case 1: advert(c, {0x5a3a20, 0x7a5030, 0x9a6a40, 0x7a5030}), crates(c, 82, 8, 106, true); break;
    case 2: advert(c, {0x1c3a6a, 0x24508a, 0x2e68aa, 0x24508a}), diamonds(c, 82, 8, 106, true); break;
    case 3: advert(c, {0x4a2040, 0x6a2c54, 0x8a3a6a, 0x6a2c54}), no_adverts(c, 92, 16, 84); break;
    case 4: advert(c, {0x2a2a5c, 0x3a3a7c, 0x4c4c9c, 0x3a3a7c}), show(c, sign::trophy, 88, 12, 94, look::gold); break;
    case 5:
      advert(c, {0x1c4a48, 0x24625e, 0x2e7c76, 0x24625e}), show(c, sign::note, 92, 16, 88, 0xb8fff0);
      button(c, 6, 6, 64, 24, "LISTEN");
      break;
    case 6: slogan(c, "OPEN A CRATE", "RARE RIMS, PAINTS AND CASH"); break;
    case 7: slogan(c, "DIAMONDS", "RENAME, REDESIGN, PREMIUM GARAGES"); break;
    case 8: slogan(c, "NO ADS", "JUST YOU AND THE ROAD"); break;
    case 9: slogan(c, "TOURNAMENTS", "EIGHT DRIVERS, ONE CUP"); break;
    case 10: slogan(c, "THE SOUNDTRACK", "TAKE THE MUSIC WITH YOU"); break;
  }
}

// two gloves turn a wheel to and fro: the store is busy
DRAW(sp_gloves) {
  // One swing to both sides takes 11 frames, so frame 11 would equal frame 0 and the loop closes.
  const double x0 = 180, y0 = 100, turn = 32 * std::sin(frame * 2 * M_PI / 11);
  c.stroke(shape().arc(x0, y0, 66, 0, 360).close(), 22, ink),
      c.stroke(shape().arc(x0, y0, 66, 0, 360).close(), 15, 0xb8b8c4),
      c.stroke(shape().arc(x0, y0, 69, 0, 360).close(), 4, white);
  for (int spoke : {0, 120, 240}) {
    // A spoke is laid out straight down from the hub and turned into place, with the swing added
    // to its own angle.
    shape s =
        shape::poly({{x0 - 8, y0}, {x0 + 8, y0}, {x0 + 6, y0 + 62}, {x0 - 6, y0 + 62}}).turned(turn + spoke, x0, y0);
    c.stroke(s, 5, ink), c.fill(s, 0xd8d8e2);
  }
  // The hub comes after the spokes, as it hides where they meet.
  c.oval(int(x0) - 23, int(y0) - 23, 46, 46, ink), c.oval(int(x0) - 18, int(y0) - 18, 36, 36, white),
      c.oval(int(x0) - 9, int(y0) - 9, 18, 18, 0xb8b8c4);
  for (int side : {-1, 1}) {
    // a fist from the front: back of the hand, four fingers over the rim, a cuff
    auto t = [&](const shape& s) {
      // A side of -1 mirrors the right hand into the left one. The hand is then moved out to the
      // rim and turned about the hub by the angle of the wheel, so it keeps its grip.
      return s.scaled(side, 1).moved(x0 + side * 66, y0 + 8).turned(turn - side * 16, x0, y0);
    };
    shape hand = t(shape::smooth({{-16, -20}, {4, -24}, {20, -14}, {22, 8}, {12, 24}, {-8, 22}, {-19, 6}}));
    c.stroke(hand, 7, ink), c.fill(hand, white);
    // The fingers lie 10 apart over the back of the hand. Each brings its own ink edge, which
    // parts it from its neighbour.
    for (int i = 0; i < 4; i++) {
      shape finger =
          t(shape::smooth({{-21, -17 + i * 10.0}, {-4, -18 + i * 10.0}, {-3, -10 + i * 10.0}, {-21, -9 + i * 10.0}}));
      c.stroke(finger, 4, ink), c.fill(finger, i % 2 ? colour(0xe0e0ea) : white);
    }
    c.fill(t(shape::poly({{8, 12}, {20, 6}, {21, 10}, {10, 17}})), 0x9a9aa8);
  }
}
