/*
 * Lets a street be built from layers and driven through, with step choosing between edit, which
 * clears away the car and moves the view by the arrow keys, and drive, which creates a car if
 * there is none. create must come first, as it gives both tables their 500 rows; those from 0 to
 * layers_activated are in use. Keys, dragging and menu act on the row from edited().chosen().
 * end_step then moves the view after the car, and the clouds with the view.
 */
#include "game/editors/ob_level_maker.h"

#include <algorithm>

#include "game/car/ob_car.h"
#include "game/global.h"
#include "game/ui/ob_message.h"
#include "runner/files.h"
#include "runner/services.h"

OBJECT(ob_level_maker);

namespace {
constexpr int most_layers = 500, largest_image = 1024;
constexpr int scroll_step = 50, start_xview = -120;
constexpr int middle_lane = 308;
constexpr int look_ahead = 170, look_up = 20, dashboard = 128;
constexpr int all_boxes = 308;  // pixels that they need to be open together

const std::vector<std::vector<background>> catalogue = {
    {BG_COPY, BG_COPY_tg, bg_guard, bg_guard_tg, bg_guard_c, bg_road_colo, bg_road_colo_tg, bg_night_guard,
     bg_night_guard_tg, bg_street_battle},
    {bg_roadside, bg_side, bg_side_end},
    {bg_woodfence_1, bg_woodfence_2, bg_gasstation},
    {bg_tunnel_entrance, bg_tunnel, bg_tunnel_end, bg_tunnel_details},
    {bg_land, bg_grass_colo, bg_grass_end, bg_lake, bg_grass_start, bg_treeline},
    {bg_mountain_start, bg_mountain_1, bg_mountain_2, bg_mountain_end}};
// A row's type picks a list above and its image the place in it, so a list put in before this one
// would change its number.
constexpr int mountains = 5;
}  // namespace

void ob_level_maker::create() {
  level_background = catalogue;
  level_layer.unused = {.x = 0, .y = 15};
  level_bg_layer.unused = {.x = 0, .y = 40, .type = mountains};
  // unused is filled in before this, since built() takes a row as touched once it differs from
  // unused in any field.
  for (auto* table : {&level_layer, &level_bg_layer}) table->rows.assign(most_layers, table->unused);
  for (int& percent : level_bg_parralax) percent = 99;
  for (real& x : cloud_x) x = irandom(1024);
  view_xview_prev = view_xview;
  global.zoom = 1;
  rim_blur = global.rim_blur;
}

bool level_table::built() const {
  return std::ranges::any_of(rows, [&](const level_row& row) { return !(row == unused); });
}

// True means that the question was asked and leaving is up to the callback; on false leave isn't
// called, and the caller goes on by itself.
bool ask_about_street(const std::function<void()>& leave) {
  const auto& editor = first<ob_level_maker>();
  if (!editor.level_layer.built() && !editor.level_bg_layer.built()) return false;
  ask({.text = "ATTENTION##Do you want to leave the editor?##Your street will be lost.", .yes = leave});
  return true;
}

void ob_level_maker::destroy() { global.rim_blur = rim_blur; }

// Progress is saved before anybody's Step: the option is the player's own then.
void ob_level_maker::begin_step() { global.rim_blur = rim_blur; }

void ob_level_maker::step() {
  global.rim_blur = global.isShaderEnabled = !disable_car;
  scale = global.zoom;
  view_xview = round(view_xview);
  view_yview = round(view_yview);

  const real mx = mouse_x(), my = mouse_y();
  mouse_in_box = editing() && point_in_rectangle(mx, my, view_xview + 6 * scale, view_yview + 6 * scale,
                                                 view_xview + boxes_right * scale, view_yview + boxes_bottom * scale);
  if (mouse_check_button_pressed(mb_right) && disable_car && !mouse_in_box && !covered(*this))
    instance_create<ob_level_rightclick>(mx, my);
  // An open menu counts as a box, which stops drag_layer from moving the layer behind it.
  if (instance_exists<ob_level_rightclick>()) mouse_in_box = true;

  if (editing()) edit();
  else drive();
}

void ob_level_maker::edit() {
  instance_destroy_all<ob_car>();
  instance_destroy_all<ob_flame>();
  instance_destroy_all<obj_lighting>();
  // A HUD still there shows that a drive has just ended, so the boxes open once and not on each
  // step. The info box stays shut on views lower than 308.
  if (instance_exists<ob_hud>()) {
    instance_destroy_all<ob_hud>();
    info_open = view_hview >= all_boxes;
    layer_open = true;
  }
  view_xview += (keyboard_check(vk_right) - keyboard_check(vk_left)) * scroll_step;
  view_yview += (keyboard_check(vk_down) - keyboard_check(vk_up)) * scroll_step;
}

void ob_level_maker::drive() {
  if (!instance_exists<ob_car>()) {
    auto& car = instance_create<ob_car>(0, 0);
    car.stand_at(0, middle_lane);
    car.start_up();
    instance_create<ob_flame>(0, 0);
    instance_create<obj_lighting>(0, 0);
    info_open = layer_open = false;
  }
  if (!instance_exists<ob_hud>()) instance_create<ob_hud>(0, 0);
}

void ob_level_maker::end_step() {
  if (instance_exists<ob_car>() && !disable_car) follow_car();
  const real middle = view_xview + floor((view_wview - global.base_w) * 0.5);
  for (int slot : {1, 2, 3}) {
    cloud_x[slot] -= 0.2 + 0.05 * slot;
    background_x[slot] = middle + cloud_x[slot];
  }
}

void ob_level_maker::follow_car() {
  const auto& car = first<ob_car>();
  const real x = car.x + look_ahead - view_wview / 2;
  // Below a view height of 296 the second value wins and keeps the car's y 128 pixels above the
  // lower edge: at 240 it gives -112 instead of -140.
  const real y = car.y + max(-look_up - view_hview / 2, dashboard - view_hview);
  // Goes half of the way on each step, but is held to within 80 behind and 120 ahead: from 0
  // towards 1000 it lands on 920, not 500.
  view_xview = floor(clamp(lerp(view_xview, x, 0.5), x - 80, x + 120));
  view_yview = floor(clamp(lerp(view_yview, y, 0.25), y - 20, y + 20));
}

void ob_level_maker::key_pressed(int key) {
  level_row& row = edited().chosen();
  if (key == 'V') row.image = std::max(row.image - 1, 0);
  if (key == 'C') row.image = std::min(row.image + 1, int(level_background[size_t(row.type)].size()) - 1);
  if (key == 'I') level_debug_mode = !level_debug_mode;
  if (key == 'A' && instance_exists<ob_car>()) {
    view_xview = row.x;
    first<ob_car>().stop_at(row.x);
  }
  if (key == vk_space) {
    disable_car = !disable_car;
    if (disable_car) view_xview = start_xview;
  }
}

// Wherever the mouse takes hold of the street, the chosen layer follows it.
void ob_level_maker::drag_layer() {
  hand.step(*this, {view_xview, view_yview, view_xview + view_wview, view_yview + view_hview});
  level_row& row = edited().chosen();
  if (hand.began) {
    _scrolling = !mouse_in_box;
    // The layer's place on the screen is kept, not that in the street, so it stays with the mouse
    // while the arrow keys move the view. A hold that begins in a box drags nothing until the next
    // one.
    _scroll_x_prev = row.x - view_xview;
    _scroll_y_prev = row.y - view_yview;
  }
  if (hand.finger < 0 || !_scrolling || mouse_in_box) return;
  row.x = view_xview + _scroll_x_prev + hand.across;
  row.y = view_yview + _scroll_y_prev + hand.down;
}

// ---- what the menu offers

void ob_level_maker::scr_level_snap(bool right, bool ask) {
  level_table& table = edited();
  level_row& row = table.chosen();
  int beside = table.current_layer - 1;
  if (ask) {
    const auto answer = get_integer("Which Layer Group # to snap to?", std::max(beside, 0));
    if (!answer) return;
    beside = int(clamp(*answer, 0, table.layers_activated));
  }
  if (table.current_layer == 0 && beside <= 0) {
    row.x = right ? real(0) : -width_of(row);
  } else if (const level_row& other = table.rows[size_t(beside)]; other.repeat > 0) {
    // An endless neighbour has no side to snap to and is passed over. One at 200, 256 wide and
    // repeated twice, puts this row at 712 on its right.
    row.x = other.x + (right ? width_of(other) : -width_of(row));
    row.y = other.y;
  }
  if (ask && auto_view_move_on) view_xview = view_beside_boxes();
}

void ob_level_maker::scr_level_viewsnap() {
  view_xview = view_beside_boxes();
  view_yview = edited().chosen().y - 75 * scale;
}

void ob_level_maker::scr_level_select(int layer) {
  if (layer >= 0) edited().current_layer = layer;
}

void ob_level_maker::scr_level_delete() {
  level_table& table = edited();
  if (table.layers_activated == 0) return;
  const auto gap = table.rows.begin() + table.current_layer;
  // Rows behind the gap move down by one: when 1 goes out of 0 to 3, 2 and 3 become 1 and 2. A
  // sole layer is never deleted.
  std::copy(gap + 1, table.rows.begin() + table.layers_activated + 1, gap);
  table.layers_activated--;
  table.current_layer = std::min(table.current_layer, table.layers_activated);
}

// ---- what the boxes do

// The last one's picture, right after it.
void ob_level_maker::add_layer() {
  level_table& table = edited();
  const int added = std::min(table.layers_activated + 1, most_layers - 1);
  const level_row& before = table.rows[size_t(added - 1)];
  table.current_layer = table.layers_activated = added;
  level_row& row = table.chosen();
  row.type = before.type, row.image = before.image, row.depth = before.depth;
  if (auto_place_on) scr_level_snap(true, false);
}

void ob_level_maker::scr_level_load_bg(int type) {
  const std::string file = get_open_filename_ext("background(*.png)|*.png", "", working_directory,
                                                 "Upload a Background ex.(bg_street_city) - Max(1024 x 1024)");
  const background image = background_add(file, false, false);
  // Existence is tested first, as a missing image has no size. An accepted one goes to the end of
  // its list, so the image numbers that rows already hold stay right.
  if (!background_exists(image)) show_message_async("No Background was imported.", true);
  else if (background_get_width(image) > largest_image || background_get_height(image) > largest_image)
    show_message_async(file + "is not within a multiple of 1024x1024.", true);
  else level_background[size_t(type)].push_back(image);
}
