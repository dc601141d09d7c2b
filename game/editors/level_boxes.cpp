// The four boxes at the left edge of the level editor.
#include "game/editors/ob_level_maker.h"
#include "game/global.h"
#include "runner/services.h"

namespace {
// Lengths of the boxes before zooming: each is multiplied by `scale` where something is drawn. A
// folded box is just tall enough for its title.
constexpr int margin = 6, gap = 9, indent = 10, folded = 20;
// Distances to a button's middle. Buttons are 10 wide, so the first two touch: 8 + 5 = 18 - 5.
constexpr int first_button = 8, second_button = 18, third_button = 30;  // right of the longest label
constexpr int most_repeats = 32000;
constexpr colour dim = 0xdfdfdf, dimmer = 0xd2d2d2;
// The order is that of the pictures in `sp_level_arrow_b`, since the value is passed on as the
// picture's index.
enum { less, more, ask, add, on, off };  // pictures of the small buttons

int last(const auto& list) { return int(list.size()) - 1; }
}  // namespace

// A row of a box: what it says, then up to three small buttons, which keep their place whatever it says.
struct box_row {
  ob_level_maker& editor;
  real x, y, width;

  // The label is drawn right here, so font and colour must be set before a row is made. `longest`
  // alone decides where the buttons go, and a wider text is squeezed into its width: "LAYER
  // REPEAT: 32000" has to fit the room of "LAYER REPEAT: 9999". Row 3 of a box at 6 lies at 6 + 19
  // + 45 = 70.
  box_row(ob_level_maker& e, real top, int row, const std::string& says, const std::string& longest, real column = 0)
      : editor(e), x(indent + column), y(top + 19 + 15 * row), width(string_width(longest)) {
    const real scale = editor.scale, fits = min(1, width / string_width(says));
    draw_text_transformed(view_xview + x * scale, view_yview + y * scale, says, scale * fits, scale, 0);
  }

  // grey when there is nothing to do for it
  bool button(int picture, int place, bool useful = true) {
    // `useful` changes only the colour. A press on a grey button is still reported, so the caller
    // has to ignore it or bear it, as `step` does by clamping.
    const real scale = editor.scale, half = 5 * scale;
    const real bx = view_xview + (x + width + place) * scale, by = view_yview + (y + 6) * scale;
    const press found = press_on(editor, {bx - half, by - half, bx + half, by + half});
    draw_sprite_ext(sp_level_arrow_b, picture, bx, by, scale, scale, 0,
                    !useful      ? c_gray
                    : found.down ? c_silver
                                 : c_white,
                    1);
    return found.chosen;
  }
  // Both buttons are drawn before the number changes, so their greys belong to the number in the
  // label. The clamp also pulls in a number that was out of range without any press, and needs
  // `lowest` <= `highest`. True means pressed, even where the limit kept the number as it was.
  bool step(int& number, int lowest, int highest) {
    const bool down = button(less, first_button, number > lowest), up = button(more, second_button, number < highest);
    number = std::clamp(number + up - down, lowest, highest);
    return up || down;
  }
  void flip(bool& option) {
    if (button(option ? on : off, first_button)) option = !option;
  }
};

// The rows write a jump into `next_xview` and `next_yview`, and the view takes it over only after
// the last box. If it moved at once, the boxes still to come would be drawn in another place than
// those above them.
void ob_level_maker::draw_boxes() {
  next_xview = view_xview;
  next_yview = view_yview;
  draw_set_font(global.pixel_font);
  // Measured in the pixel font, so this must come before the switch to `fnt_editor`, in which all
  // labels are measured and drawn.
  boxes_right = string_width("USE ARROW KEYS TO MOVE .") + 12;
  draw_set_font(fnt_editor);

  // Each `draw_box` moves `top` on to the next box. With all four folded it goes 6, 35, 64, 93,
  // 122, and taking off the last gap leaves 113 as the lower edge.
  real top = margin;
  draw_box(top, 80, "LEVEL SETTINGS ", info_open, &ob_level_maker::level_settings);
  draw_box(top, 110, "LAYER SETTINGS ", layer_open, &ob_level_maker::layer_settings);
  draw_box(top, 50, "PARALLAX SETTINGS ", parralax_open, &ob_level_maker::parralax_settings, current_type != 0);
  draw_box(top, 35, "LANE SETTINGS ", lanes_open, &ob_level_maker::lane_settings);
  boxes_bottom = top - gap;
  draw_set_colour(c_white);

  view_xview = next_xview;
  view_yview = next_yview;
}

// Draws the frame and title, then has `rows` fill the box from `top`. A box that doesn't answer is
// shown folded but keeps `open`, so it unfolds again by itself once it answers.
void ob_level_maker::draw_box(real& top, real height, const char* title, bool& open, void (ob_level_maker::*rows)(real),
                              bool answers) {
  const bool unfolded = open && answers;
  const real bottom = top + (unfolded ? height : real(folded)), left = view_xview, above = view_yview;
  draw_set_colour(c_black);
  draw_set_alpha(0.5);
  draw_rectangle(left + margin * scale, above + top * scale, left + boxes_right * scale, above + bottom * scale, false);
  draw_set_colour(c_white);
  draw_set_alpha(1);
  draw_text_transformed(left + indent * scale, above + (top + 4) * scale, title, scale, scale, 0);

  const real x = left + (boxes_right - 10) * scale, y = above + (top + 10) * scale, half = 5 * scale;
  draw_sprite_ext(sp_level_arrow, open, x, y, scale, scale, 0, answers ? c_white : c_gray, 1);
  // The press is read here but `open` turns over only after the rows, so that frame, arrow and
  // rows of one frame agree.
  const bool pressed = press_on(*this, {x - half, y - half, x + half, y + half}).began;
  draw_set_colour(dim);
  if (unfolded) (this->*rows)(top);
  if (pressed && answers) open = !open;
  top = bottom + gap;
}

void ob_level_maker::level_settings(real top) {
  const std::string type = current_type == 0 ? "ROAD" : "BACKGROUND", widest = "AUTO PLACE:  ";
  const int before = current_type;
  box_row(*this, top, 0, "TYPE: " + type, "TYPE: BACKGROUND").step(current_type, 0, 1);
  // `draw_layers` counts this down before it draws, so the layers start at 0.9 black in the next
  // frame and are back to white after nine frames.
  if (current_type != before) edited().selected = 10;

  // The second column starts 26 after the widest label of the first, whose button takes up 13 of
  // that.
  const real second = string_width(widest) + 26;
  box_row(*this, top, 1, "AUTO PLACE: ", widest).flip(auto_place_on);
  box_row(*this, top, 2, "AUTO VIEW: ", widest).flip(auto_view_move_on);
  box_row(*this, top, 1, "GUIDELINES: ", widest, second).flip(draw_lines);
  box_row(*this, top, 2, "SHOW CLOUDS: ", widest, second).flip(show_clouds);
  for (int slot : {1, 2, 3}) background_visible[slot] = show_clouds;

  // An answer outside the limits is dropped, not clamped, and so is a cancelled question. `at` is
  // both the number in the label and the one that the question starts with.
  const auto jump = [&](const std::string& axis, real column, real at, real& to, real lowest, real highest) {
    if (!box_row(*this, top, 3, "VIEW " + axis + ": " + string(at), "VIEW X: 99999", column).button(ask, first_button))
      return;
    const auto answer = get_integer("Enter View " + axis + " to jump to", at);
    if (answer && *answer >= lowest && *answer <= highest) to = *answer;
  };
  jump("X", 0, view_xview, next_xview, -1000000, 1000000000);
  jump("Y", second, view_yview, next_yview, -1000, 1000);
}

void ob_level_maker::layer_settings(real top) {
  level_table& table = edited();
  box_row group(*this, top, 0, "LAYER GROUP: " + string(table.current_layer), "LAYER GROUP: 99");
  // `layers_activated` is the index of the last layer in use, not a count, so it can be chosen
  // itself.
  const bool stepped = group.step(table.current_layer, 0, table.layers_activated);
  const bool added = group.button(add, third_button);
  if (added) add_layer();
  if ((stepped || added) && auto_view_move_on) next_xview = view_beside_boxes();

  // Fetched after the buttons of the group were handled, so that the rows below work on the choice
  // as it is now.
  level_row& row = table.chosen();
  if (box_row(*this, top, 1, "LAYER DEPTH: " + string(row.depth), "LAYER DEPTH: 99")
          .step(row.depth, 0, max_layers - 1)) {
    // Starts the blue glow of all layers at this depth, which `tint_of` fades out. For a
    // background, the parallax box follows to the new depth.
    table.layer_depth_change = 10;
    if (current_type != 0) current_parralax = row.depth;
  }

  box_row repeat(*this, top, 2, "LAYER REPEAT: " + string(row.repeat), "LAYER REPEAT: 9999");
  // Kept to step over 0, which is no valid repeat: 1 less gives 0 and then -1, and -1 more gives 0
  // and then 1.
  const int before = row.repeat;
  repeat.step(row.repeat, level_row::endless, most_repeats);
  if (row.repeat == 0) row.repeat = -before;  // from 1 to without end, and back
  // Unlike the view's jump, a number out of range is clamped here: 50000 becomes 32000, and 0
  // becomes 1.
  if (repeat.button(ask, third_button + 1))
    if (const auto answer = get_integer("Number of repeats (-1 for infinite)", row.repeat))
      row.repeat = *answer == 0 ? 1 : int(clamp(*answer, level_row::endless, most_repeats));

  box_row image(*this, top, 3, "LAYER BG: " + string(row.image), "LAYER BG: 99");
  image.step(row.image, 0, last(level_background[size_t(row.type)]));
  if (image.button(add, third_button + 1)) scr_level_load_bg(row.type);
  box_row(*this, top, 4, "LAYER BG TYPE: " + string(row.type), "LAYER BG TYPE: ROAD")
      .step(row.type, 0, last(level_background));
  // The new type may have fewer pictures: picture 7 becomes 2 where there are three. `image_of`
  // looks up the picture without a check, so this must come before the name is asked for.
  row.image = std::min(row.image, last(level_background[size_t(row.type)]));

  std::string name = " \\" + background_get_name(image_of(row));
  while (string_width(name) > boxes_right - 2 * indent) name.pop_back();
  draw_text_plain(view_xview + indent * scale, view_yview + (top + 94) * scale, name);  // a file may be called anything
}

void ob_level_maker::parralax_settings(real top) {
  // Set before the rows, which draw their labels as they are made. Dimmer says that the depth
  // shown is not that of the chosen background layer.
  if (level_bg_layer.chosen().depth != current_parralax) draw_set_colour(dimmer);
  // Bound before the step below, so an answer goes to the depth that the label named, even if
  // `current_parralax` changes in this frame.
  int& percent = level_bg_parralax[current_parralax];
  box_row depth(*this, top, 0, "DEPTH PARALLAX: " + string(percent) + "% (" + string(current_parralax) + ")",
                "DEPTH PARALLAX: 100.00% (9)");
  depth.step(current_parralax, 0, max_layers - 1);
  if (depth.button(ask, third_button)) {
    const auto answer = get_integer("Enter Percentage of Parallax", percent);
    if (answer && *answer >= 0 && *answer <= 100) percent = int(*answer);
  }
  box_row(*this, top, 1, "PARALLAX VIEW: ", "PARALLAX VIEW:  ").flip(parralax_on);
}

// Lanes have no sections yet.
void ob_level_maker::lane_settings(real top) {
  // All three buttons are grey and their results are dropped, so a press does nothing.
  box_row section(*this, top, 0, "LANE SECTION: 0", "LANE SECTION 99");
  section.button(less, first_button, false);
  section.button(more, second_button, false);
  section.button(ask, third_button, false);
}
