// What is seen of the livery editor: the canvas, and four groups of small buttons below it.
#include "content/frames/menu.h"
#include "game/car/ob_car.h"
#include "game/editors/ob_color_slider.h"
#include "game/editors/obj_surface_main.h"
#include "game/global.h"
#include "game/util/shapes.h"

constexpr int across = 28, down = 24;  // from button to button
constexpr int colours_left = 90, tools_left = 220, settings_left = 350, utilities_right = 180;
constexpr int buttons_up = 54;  // from the lower edge

static constexpr int none = -1;
// info_page indexes this table unchecked in turn_page and draw_help, so it has to stay within 0 to
// 10. It is also the frame of sp_info_text, which ties the order of the entries to that sprite.
static constexpr struct {
  const char* title;
  int tool;   // that is shown with it
  int marks;  // round the buttons that it explains; those in the top row are marked there
} help[] = {{"COLOR SELECTION", tool::pen, 0},
            {"PEN TOOL", tool::pen, 1},
            {"LINE TOOL", tool::line, 1},
            {"RECTANGLE TOOL", tool::rectangle, 1},
            {"OVAL TOOL", tool::oval, 1},
            {"ERASER TOOL", tool::eraser, 1},
            {"COLOR PICKER TOOL", tool::dropper, 4},
            {"SPRAY TOOL", tool::spray, 4},
            {"STICKER TOOL", tool::sticker, 1},
            {"UTILITIES", tool::pen, 2},
            {"VIEW MODES", tool::pen, none}};

// An open mixer is thrown away with its unsaved colour. The player's tool is kept, since turn_page
// overwrites tool_type with that of the page, and close_help brings it back; so info_tool_save is
// right only if help was closed before the call.
void obj_surface_main::open_help(real page) {
  instance_destroy_all<ob_color_slider>();
  info = 1;
  info_page = page;
  info_tool_save = tool_type;
}
void obj_surface_main::close_help() {
  info = 0;
  tool_type = info_tool_save;
}

// Changing tool_type lights up the tool and brings its settings along: page 4 selects the oval, so
// settings() shows the two oval buttons. Outside help the tool is left alone.
void obj_surface_main::turn_page() {
  if (!info) return;
  info_page_name = help[int(info_page)].title;
  tool_type = help[int(info_page)].tool;
}

void obj_surface_main::draw_help() const {
  constexpr int below_title = 326;
  const int marks = help[int(info_page)].marks;
  if (marks != none) draw_sprite(sp_info_page, marks, 0, view_hview);
  draw_sprite(sp_info_text, info_page, 0, max(view_hview, below_title));
}

// Besides drawing, this is where the small buttons take their presses, so they answer only while
// it runs. The canvas comes first and the help last, because each later step lies over the earlier
// ones.
void obj_surface_main::draw() {
  background_xscale[0] = background_yscale[0] = 2 * background_width(0) / view_wport;
  background_covered_from = canvas().bottom;
  draw_canvas();

  for (int left : {colours_left, tools_left}) {
    const real top = view_hview - buttons_up;
    draw_sprite_ext(sp_hub, 0, left - 5, top - 4, 2, 2, 0, c_white, 1);
    draw_rectangle(left - 4, top - 2.5, left + 106, top + 44.5, true);
  }
  draw_sprite(sp_buttons, tool_held || (thumb.down && !info) ? menu_button::pen_down : menu_button::pen, 44,
              view_hview - 32);
  colours();
  tools();
  utilities();
  settings();
  if (info) draw_help();
}

// ---- the canvas

void obj_surface_main::draw_canvas() {
  const auto enlarged = [](const surface& s, real alpha) {
    draw_surface_ext(s, canvas_left(), canvas_top(), canvas_scale(), canvas_scale(), 0, c_white, alpha);
  };
  // The car covers the drawing beneath it, and the preview lies over both at 65 percent. The frame
  // has to follow, since it hides what reaches beyond the canvas.
  if (show_drawing) enlarged(surface_gore, 1);
  if (show_car) draw_car();
  if (previews()) enlarged(surface_overlay, 0.65);
  draw_frame();
  draw_bar();
}

// Its pictures are as large as the drawing, and lie pixel on pixel with it.
void obj_surface_main::draw_car() {
  const real x = sprite_get_xoffset(sp_car), y = sprite_get_yoffset(sp_car), size = canvas_scale();
  // Sprites are placed by their origin, so the scaled origin is added to bring their upper left
  // corner onto that of the canvas: an origin 20 pixels in, at scale 3, adds 60.
  const stand at = {canvas_left() + x * size, canvas_top() + y * size, 0, 1, size};
  for (auto& car : all<ob_car>()) {
    draw_wheel_wells(car, at);
    draw_seat(car, at, car.car);
    draw_surface_part_ext(car.carSurface, car.carSurface_offset_x - x, car.carSurface_offset_y - y, width, height,
                          canvas_left(), canvas_top(), size, size, c_white, 1);
    draw_lamp_films(car, at, car.car);
  }
}

void obj_surface_main::draw_frame() {
  const auto [left, top, right, end] = canvas();
  draw_set_colour(c_dkgray);
  draw_rectangle(0, top, left - 1, end, false);
  draw_rectangle(right, top, view_wview, end, false);
  draw_rectangle(0, 0, view_wview, top - 1, false);
  draw_rectangle(0, end, view_wview, view_hview - bar_height, false);
  draw_sprite_stretched(sp_ui_shadow, 0, left, end, right - left, 8);
  draw_set_colour(c_black);
  draw_rectangle_thick(left - 1.5, top - 1.5, right - 0.5, end - 0.5, 1);
  draw_set_colour(c_white);
}

void obj_surface_main::draw_bar() {
  const real right = view_wview, top = view_hview - bar_height;
  // Comes before the bar and the buttons, which therefore keep their full brightness.
  if (info) draw_darkness(0.65);
  draw_sprite_ext(sp_tool_bar, 0, right - 440, top, 2, 2, 0, c_white, 1);
  draw_sprite_ext(sp_tool_bar, 2, 0, top, 2, 2, 0, c_white, 1);

  // the whole drawing without the car
  draw_surface_stretched(surface_gore, right - 120, top + 6, 110, 40);
  draw_rectangle(right - 121, top + 5, right - 11, top + 45, true);
}

// ---- the buttons

static void draw_small(const sprite& s, real frame, real x, real y, colour c = c_white) {
  draw_sprite_ext(s, frame, x, y, 0.5, 0.5, 0, c, 1);
}
static real row_top(int row) { return view_hview - buttons_up + row * down; }

// None answers while the tool is at work, as both hands are on the screen then.
press obj_surface_main::touched(real x, real y) const {
  // The area is 26 wide in columns of 28 and 24 high in rows of 24, so buttons side by side keep a
  // gap of 2 and the two rows just meet.
  const press found = press_on(*this, {x - 2, y, x + 24, y + 24});
  return info || tool_held ? press() : found;
}
press obj_surface_main::button(real left, int column, int row, real frame, bool lit, colour c) const {
  const real x = left + column * across, y = row_top(row);
  const press found = touched(x, y);
  draw_small(sp_buttons_tools, frame, x, y, found.down ? merge_colour(c, c_black, 0.25) : c);
  if (lit) draw_small(sp_buttons_new, 1, x, y);
  return found;
}

// Holding one long enough opens the mixer.
void obj_surface_main::colours() {
  // load grows by 0.05 with each draw while the slot is held and falls to 0 on release. From 0.5,
  // after about ten draws, a shade creeps down the button; past 1.25, after about 25, the mixer
  // opens.
  constexpr double step = 0.05, shaded = 0.5, full = 1.25;
  for (int n = 0; n < 8; n++) {
    const real x = colours_left + n % 4 * across, y = row_top(n / 4);
    real& load = color_picker_load[n];
    draw_small(sp_buttons_new, 0, x, y, color_slot[n]);
    if (load >= shaded)
      draw_sprite_part_ext(sp_buttons_new, 0, 0, 0, 38, 64 * (load - shaded), x, y, 0.5, 0.5, c_black, 0.75);
    if (color_ps == n) draw_small(sp_buttons_new, 1, x, y);

    const press slot = touched(x, y);
    if (slot.began) {
      click(snd_toggle);
      color_ps = n;
    }
    load = slot.down ? load + step : real(0);
    if (load <= full) continue;
    // Starts the count afresh, or the next draw could open another mixer while the finger is still
    // down.
    load = 0;
    instance_create<ob_color_slider>(0, 0).mix(n, color_slot[n]);
    click();
  }
}

void obj_surface_main::tools() {
  for (int n = 0; n < 8; n++) {
    // n is both the tool's number and its frame in sp_buttons_tools, so the two must keep the same
    // order.
    if (!button(tools_left, n % 4, n / 4, n, tool_type == n).began) continue;
    click(snd_toggle);
    tool_type = n;
  }
}

void obj_surface_main::utilities() {
  const real left = view_wview - utilities_right;
  const auto pressed = [&](int column, int row, int frame, bool answers = true) {
    const press found = button(left, column, row, frame, false, answers ? c_white : c_dkgray);
    if (!answers || !found.began) return false;
    click(snd_button);
    return true;
  };
  const auto history = [&](int column, int steps, int key) {
    // size_t(-1) wraps round, so subtracting it adds one: with three entries and undo_pos at 2,
    // redo asks for 3 and is refused, while undo asks for 1 and is allowed.
    const bool there = undo_pos - size_t(steps) < undo.size();  // what lies before the first is a huge number
    const bool typed = there && !info && !tool_held && keyboard_check(vk_control) && key_on(*this, key);
    if (typed) click(snd_button);
    // pressed stands before typed because it also draws the button; the other way round, a typed
    // key would skip that. Button and key together still turn back only once.
    if (pressed(column, 0, tool_button::undo + column, there) || typed) turn_back(steps);
  };
  history(0, 1, 'Z');
  history(1, -1, 'Y');
  const int speeds[] = {tool_button::fast, tool_button::medium, tool_button::slow};
  if (pressed(0, 1, tool_button::refresh)) refresh();
  const bool has_speed = device_is_finger(0);  // a mouse paints where it points
  if (pressed(1, 1, speeds[int(sensitivity)], has_speed)) sensitivity = mod(sensitivity + 1, 3);
}

// what the tool at hand can be set to
void obj_surface_main::settings() {
  const auto choice = [&](int column, int frame, real& setting, real value) {
    if (!button(settings_left, column, 0, frame, setting == value).began) return;
    click();
    setting = value;
  };
  // The dropper and the spray have no case, so their place stays empty.
  switch (int(tool_type)) {
    case tool::pen:
    case tool::line:
    case tool::eraser:
      for (int size : {1, 2, 3}) choice(size - 1, tool_button::sizes + size - 1, tool_size, size);
      break;
    case tool::rectangle:
    case tool::oval:
      // tool_fill is handed to draw_rectangle and draw_ellipse as their outline argument, so 0
      // fills the shape and 1 draws only its edge.
      for (int outline : {0, 1})
        choice(outline, (tool_type == tool::oval ? tool_button::ovals : tool_button::rectangles) + outline, tool_fill,
               outline);
      break;
    case tool::sticker:
      // With 1 a sticker is stamped once, when the press begins; with 0 use_tool stamps it again
      // each time it runs while the tool is held.
      choice(0, tool_button::one_sticker, sticker_flood, 1);
      choice(1, tool_button::sticker_row, sticker_flood, 0);
      choose_sticker();
      break;
  }
}

void obj_surface_main::choose_sticker() {
  const real count = sprite_get_number(sp_edit_stickers);
  const auto turn = [&](int column, int frame, int by) {
    if (!button(settings_left, column, 1, frame).began) return;
    click(snd_tick);
    // count is added so that going back from 0 doesn't turn negative: with 12 stickers, 0 - 1 + 12
    // gives 11.
    sticker_type = mod(sticker_type + by + count, count);
  };
  turn(0, tool_button::previous_sticker, -1);
  turn(2, tool_button::next_sticker, 1);
  const real x = settings_left + across, y = row_top(1);
  draw_small(sp_buttons_tools, 20, x, y);
  draw_set_font(global.pixel_font);
  draw_set_halign(fa_center);
  draw_set_valign(fa_middle);
  draw_text(x + 10.5, y + 10, sticker_type);
  // Alignment is shared by all text drawing, so it goes back to the upper left for whatever is
  // drawn next.
  draw_set_halign(fa_left);
  draw_set_valign(fa_top);
}
