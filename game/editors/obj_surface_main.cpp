/*
 * Moves the cursor of the livery editor, keeps its drawing and its undo states, and saves or
 * exports the result. The drawing exists twice: as surface_gore, and as temp_sprite, from which a
 * lost surface is drawn again and which the cars wear. A step settles the cursor first, then
 * whether the tool is held, then the surfaces, since preview and painting rely on all three. The
 * questions at the end only open a message; their work is done later, in its answers.
 */
#include "game/editors/obj_surface_main.h"

#include "game/car/ob_car.h"
#include "game/data/decals.h"
#include "game/global.h"
#include "game/ui/ob_banner.h"
#include "game/ui/ob_message.h"
#include "runner/services.h"

OBJECT(obj_surface_main);

// The state that is shown counts too, so at most nine steps lead back.
constexpr size_t most_states = 10;

void obj_surface_main::create() {
  static constexpr int palette[8][3] = {{170, 10, 26}, {3, 222, 196},   {20, 255, 212},  {38, 221, 230},
                                        {0, 0, 236},   {101, 255, 159}, {113, 252, 193}, {160, 219, 182}};
  for (int n = 0; n < 8; n++) color_slot[n] = make_colour_hsv(palette[n][0], palette[n][1], palette[n][2]);
  mouse_x_pos = mouse_x();
  mouse_y_pos = mouse_y();

  temp_sprite = global.decals_temp[global.decal_selected];
  if (!sprite_exists(temp_sprite)) show_debug_message("lost decal");
  // With undo_pos at 0, the loaded livery is both the first state and the stored one, so unsaved()
  // starts out false.
  undo = {temp_sprite};
  stored = temp_sprite;
}

void obj_surface_main::step() {
  turn_page();
  const colour chosen = color_slot[int(color_ps)];
  constexpr int darkest = 16, brightest = 240;  // beyond them the car's own light and shade wouldn't show
  // Only the paint is limited, not the slot: a value of 0 paints as 16, and 250 as 240.
  color = make_colour_hsv(colour_get_hue(chosen), colour_get_saturation(chosen),
                          clamp(colour_get_value(chosen), darkest, brightest));

  steer();
  hold_tool();
  keep_surfaces();
  preview();
  paint();
  for (auto& car : all<ob_car>()) car.wear(temp_sprite);
  if (key_on(*this, vk_enter)) export_drawing();
}

void obj_surface_main::game_end() {
  if (told_to_end() && unsaved()) store();  // nobody could be asked
}

// ---- the cursor

constexpr int side_buttons = 44;  // their lower edge

// A low screen has larger pixels.
int obj_surface_main::canvas_scale() { return view_hview < side_buttons + 3 * height + bar_height ? 2 : 3; }

// Negative where the drawing is wider than the view: at 640 and scale 3 it is ceil(-3.33) * 3 =
// -9, and canvas() cuts off what sticks out.
real obj_surface_main::canvas_left() { return canvas_scale() * ceil((view_wview / canvas_scale() - width) / 2); }
real obj_surface_main::canvas_top() {
  const real room_above = (view_hview - canvas_scale() * height - bar_height + side_buttons - 8) / 2;
  return max(side_buttons, canvas_scale() * floor(room_above / canvas_scale()));
}
box obj_surface_main::canvas() {
  constexpr int edge = 9;
  const real left = canvas_left(), top = canvas_top();
  return {max(left, edge), top, min(left + width * canvas_scale(), view_wview - edge + 2),
          top + height * canvas_scale()};
}

void obj_surface_main::steer() {
  constexpr double speeds[] = {1, 0.5, 0.25};
  const box seen = canvas();
  const bool mouse = !device_is_finger(0);

  hand.step(*this, {0, side_buttons, view_wview, view_hview - bar_height - 1});
  if (hand.began) {
    hand_x = mouse_x_pos;
    hand_y = mouse_y_pos;
    // Decided once, when the press begins: one that starts above or below the canvas never turns
    // into a stroke by being dragged there.
    mouse_paints = mouse && hand.finger == 0 && mouse_y() >= seen.top && mouse_y() < seen.bottom;
  }
  if (hand.finger < 0) mouse_paints = false;
  if (window_w != window_get_width() || window_h != window_get_height()) {  // the canvas moves away under the pointer
    window_w = window_get_width();
    window_h = window_get_height();
    mouse_paints = tool_held = false;
  }

  if (mouse) {
    mouse_x_pos = mouse_x();
    mouse_y_pos = mouse_y();
  } else if (hand.finger >= 0) {
    // Counted from where the cursor was when the finger came down, so a new touch doesn't make it
    // jump. At a quarter of the speed, 10 across move it by floor(2.5) = 2.
    mouse_x_pos = hand_x + floor(hand.across * speeds[int(sensitivity)]);
    mouse_y_pos = hand_y + floor(hand.down * speeds[int(sensitivity)]);
  }
  if (!mouse_paints) {  // a mouse may lead a stroke over the edge
    mouse_x_pos = clamp(mouse_x_pos, seen.left, seen.right - 1);
    mouse_y_pos = clamp(mouse_y_pos, seen.top, seen.bottom - 1);
  }
  // From the view to the drawing: with the left edge at -9 and scale 3, x = 30 is pixel 39 / 3 =
  // 13.
  cursor_x = floor((mouse_x_pos - canvas_left()) / canvas_scale());
  cursor_y = floor((mouse_y_pos - canvas_top()) / canvas_scale());
}

void obj_surface_main::hold_tool() {
  thumb = press_on(*this, {0, view_hview - bar_height, 80, view_hview});
  const bool held = !info && ((mouse_paints && !hand.let_go) || (thumb.down && device_is_finger(thumb.finger)) ||
                              (keyboard_check('X') && !covered(*this)));
  // Both compare with the last step's tool_held, so they must come before it is overwritten.
  tool_pressed = held && !tool_held;
  tool_released = !held && tool_held;
  tool_held = held;
  if (!info && thumb.chosen && !device_is_finger(thumb.finger)) {  // a mouse can't be in two places
    click();
    open_help(tool_type + 1);
  }
  if (!tool_pressed) return;
  line_start_x = cursor_x;
  line_start_y = cursor_y;
  click(snd_tick);
}

// ---- the drawing

void obj_surface_main::keep_surfaces() {
  if (!surface_exists(surface_overlay)) surface_overlay = surface_create(width, height);
  // An existing surface is left alone, as it may hold strokes that temp_sprite doesn't have yet.
  if (surface_exists(surface_gore)) return;
  surface_gore = surface_create(width, height);
  surface_set_target(surface_gore);
  draw_clear_alpha(c_white, 0);
  // Copies colour and alpha as they are. Normal blending would weigh the sprite by its own alpha,
  // and half-clear pixels would get thinner with each rebuild.
  draw_set_blend_mode_ext(bm_one, bm_zero);
  draw_sprite_ext(temp_sprite, 0, decal_xoffset, decal_yoffset, 1, 1, 0, c_white, 1);
  draw_set_blend_mode(bm_normal);
  surface_reset_target();
}

// The next step makes them anew, from what the car wears.
void obj_surface_main::refresh() {
  surface_free(surface_gore);
  surface_free(surface_overlay);
}

void obj_surface_main::record() {
  painted = false;
  // Painting after going back drops the states ahead: at position 6 of ten, seven remain and the
  // new one becomes position 7. An eleventh state pushes out the oldest.
  undo.resize(undo_pos + 1);
  undo.push_back(temp_sprite);
  if (undo.size() > most_states) undo.erase(undo.begin());
  undo_pos = undo.size() - 1;
}

void obj_surface_main::turn_back(int steps) {
  // A negative count goes forward again. The range isn't checked here, so the caller must keep
  // undo_pos within undo.
  undo_pos -= steps;
  temp_sprite = undo[undo_pos];
  refresh();
}

// States are compared, not counted, so going back to the stored one makes the drawing saved again.
bool obj_surface_main::unsaved() const { return painted || !(undo[undo_pos] == stored); }

bool obj_surface_main::store() {
  if (decal_save(global.decal_selected, temp_sprite)) {
    // Moves on only after a successful write; a failed one leaves the old stored state to compare
    // with.
    stored = undo[undo_pos];
    show_banner(banner::livery_saved);
    return true;
  }
  show_message_async("The livery could not be saved.");
  return false;
}

void ask_to_save_livery() {
  if (!first<obj_surface_main>().unsaved()) return show_banner(banner::livery_saved);
  ask({.text_i = 20, .text = "ATTENTION###Do you want to Save the decal?", .yes = [] {
         first<obj_surface_main>().store();
       }});
}
// True means that the question is open and leave will be called by an answer, so the caller must
// not leave by itself.
bool ask_about_drawing(const std::function<void()>& leave) {
  if (!first<obj_surface_main>().unsaved()) return false;
  ask({.text_i = 20,
       .text = "ATTENTION##Do you want to Save the decal?##With NO, your changes are lost.",
       .yes =
           [leave] {
             // If saving fails, the player stays in the editor with the drawing.
             if (first<obj_surface_main>().store()) leave();
           },
       .no = leave});
  return true;
}
void ask_to_clear_livery() {
  ask({.text_i = 21, .text = "ATTENTION###Do you want to Clear the decal?", .yes = [] {
         first<obj_surface_main>().tool_trash = 1;
       }});
}

void obj_surface_main::export_drawing() const {
  const std::string file = get_save_filename("Custom Brimvale Wrap(*.png)|*.png", "");
  // No name was chosen, as when the dialog is cancelled.
  if (file.empty()) return;
  const bool written = sprite_save(temp_sprite, 0, file);
  show_message_async((written ? "Your drawing lies in\n" : "Your drawing could not be written to\n") + file, true);
}
