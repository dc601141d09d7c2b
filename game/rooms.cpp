/*
 * Turns the rows of rooms.inc into the plans by which rooms are built and the facts that `about`
 * hands out. A room's number is the index of its row, as the enum in rooms.h is made from the same
 * list in the same order. The ways out pass through `leave`, which sets their flag in `global`
 * only when nothing is at stake or the room's question lets them.
 */
#include "game/rooms.h"

#include "content/frames/menu.h"
#include "game/car/ob_ai_car.h"
#include "game/car/ob_car.h"
#include "game/car/ob_flame.h"
#include "game/car/ob_lift.h"
#include "game/car/ob_smoke.h"
#include "game/car/obj_palette_manager.h"
#include "game/data/ob_database.h"
#include "game/editors/ob_edit_wrap_area.h"
#include "game/editors/ob_level_maker.h"
#include "game/editors/ob_pointer.h"
#include "game/editors/obj_surface_main.h"
#include "game/garage/ob_garage_area.h"
#include "game/garage/ob_partshop.h"
#include "game/garage/ob_partshop_button.h"
#include "game/garage/ob_person.h"
#include "game/garage/ob_title_menu.h"
#include "game/menu/o_dailyInit.h"
#include "game/menu/ob_blossom.h"
#include "game/menu/ob_sidebuttons.h"
#include "game/menu/ob_start_menu.h"
#include "game/race/ob_background.h"
#include "game/race/ob_camera.h"
#include "game/race/ob_finish.h"
#include "game/race/ob_hud.h"
#include "game/race/ob_rain.h"
#include "game/race/ob_shifter.h"
#include "game/race/ob_stage.h"
#include "game/race/ob_story_map.h"
#include "game/race/ob_tournament.h"
#include "game/race/ob_tournament_fade.h"
#include "game/race/ob_tune_buttons.h"
#include "game/race/obj_controller.h"
#include "game/race/obj_lighting.h"
#include "game/startup/ob_fade.h"
#include "game/startup/ob_loading.h"
#include "game/startup/ob_settings.h"
#include "game/startup/ob_start.h"
#include "game/startup/ob_title.h"
#include "game/store/objIAPController.h"
#include "game/town/oControl.h"
#include "game/town/oDialogue.h"
#include "game/town/ob_ai_people.h"
#include "game/town/ob_town_area.h"

constexpr bool tiled = true, once = false, on = true, off = false;
constexpr background_asset no_image;

static void no_smoothing() { texture_set_interpolation(false); }

static std::vector<placed> town_people() {
  std::vector<placed> people;
  // Seventeen people, 57 apart, from 336 to 336 + 57 * 16 = 1248.
  for (int k = 0; k < 17; k++) people.push_back(place<ob_ai_people>(336 + 57 * k, 360));
  return people;
}
static std::vector<placed> with(std::vector<placed> a, const std::vector<placed>& b, const std::vector<placed>& c) {
  a.insert(a.end(), b.begin(), b.end());
  a.insert(a.end(), c.begin(), c.end());
  return a;
}

struct room_row {
  room_definition plan;
  room_facts facts;
};
static room_row row(const char* name, real width, real height, real view_x, real view_y, colour clear,
                    std::vector<slot_definition> slots, std::vector<placed> instances, room_facts facts = {},
                    void (*creation_code)() = nullptr) {
  return {{name, width, height, view_x, view_y, clear, std::move(slots), std::move(instances), creation_code}, facts};
}
static const room_row rows[] = {
#define ROOM(name, ...) row(#name, __VA_ARGS__),
#include "game/rooms.inc"
#undef ROOM
};

const room_facts& about(room_id r) {
  static const room_facts nowhere;
  // A number outside the table gets facts that are all at their defaults, so `here()` can be asked
  // without a check.
  return r.number >= 0 && size_t(r.number) < std::size(rows) ? rows[r.number].facts : nowhere;
}

// `way` runs at once if going back is already under way, if the room has no question, or if the
// question returns false. On true the room has taken `way` and runs it itself once the player
// agrees.
static void leave(const std::function<void()>& way) {
  if (global.back || !here().asks_first || !here().asks_first(way)) way();
}
void leave_room() {
  leave([] { global.back = 1; });
}
void leave_game() {
  leave([] { global.game_close = 1; });
}

std::span<const room_definition> all_rooms() {
  // Copied at the first call and kept until the program ends, so the span stays valid. `rows` must
  // be filled by then: do not call this while another file's statics are being set up.
  static const auto plans = [] {
    std::vector<room_definition> found;
    for (auto& row : rows) found.push_back(row.plan);
    return found;
  }();
  return plans;
}
