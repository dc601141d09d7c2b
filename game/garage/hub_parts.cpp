// The parts screens: a row of icons, in levels, and the list of parts that one of them opens.
#include "content/frames/garage.h"
#include "content/frames/menu.h"
#include "content/part_types.h"
#include "game/garage/hub_board.h"
#include "game/garage/ob_parts.h"
#include "game/garage/ob_title_menu.h"
#include "game/global.h"
#include "game/ui/press.h"

namespace {
struct icon {
  int frame;                  // at rest; the next one is pressed
  const char *parts, *level;  // what it lists, or where it leads
};

// Each row has the icons of the part types that belong there, and these ways to other rows.
struct way {
  int place, frame;  // counted from the right
  const char* level;
};
const struct {
  const char* level;
  bool looks;
  icon_row row;
  std::vector<way> ways;
} levels[] = {
    {"main", false, icon_row::power, {{0, garage_icons::engine, "engine"}, {1, garage_icons::chassis, "suspension"}}},
    {"engine", false, icon_row::engine, {{0, garage_icons::main_row, "main"}}},
    {"suspension", false, icon_row::chassis, {{0, garage_icons::main_row, "main"}}},
    {"main", true, icon_row::looks, {{1, garage_icons::bodykit, "bodykit"}}},
    {"bodykit", true, icon_row::bodykit, {{0, garage_icons::main_row, "main"}}},
};

std::vector<icon> icons_of(const std::string& level) {
  auto* open = &levels[0];
  for (auto& l : levels)
    if (l.level == level && l.looks == bool(global.custimize)) open = &l;
  std::vector<icon> icons;
  for (auto& type : part_types)
    if (type.icon.row == open->row) icons.push_back({type.icon.frame, type.list_name(), nullptr});
  for (auto& [place, frame, to] : open->ways) icons.insert(icons.begin() + place, {frame, nullptr, to});
  return icons;
}

constexpr int apart = 70, icon_size = 60, icons_end = 12;  // from the right and the lower edge
constexpr int risen = 45;                                  // `z` when the icons have arrived
}  // namespace

void ob_title_menu::part_icons() {
  if (z > risen) z -= 5;
  if (global.tune_edit || global.dyno || tuning_fine) return;
  tune_menu = -1;
  const icon* chosen = nullptr;
  const auto icons = icons_of(part_menu);
  for (int n = 0; n < int(icons.size()); n++) {
    const real right = board_width - icons_end - apart * n, bottom = board_bottom() - icons_end;
    const press p = press_on(*this, touched_at({right - icon_size, bottom - icon_size, right, bottom}));
    if (p.down) tune_menu = n;
    if (p.chosen) chosen = &icons[n];
  }
  if (!chosen) return;
  if (chosen->parts) return open_list(chosen->parts);
  part_menu = chosen->level;
  click(snd_toggle);
}

void ob_title_menu::open_list(const std::string& key) {
  shop_items_make("i" + key);
  global.tune_edit = 1;
  click();
}

// Who comes back from the shop or from painting finds the list that led there.
void ob_title_menu::open_again(const std::string& list) {
  for (auto& type : part_types)
    for (auto& level : levels) {
      if (level.row != type.icon.row || list != type.list_name()) continue;
      open_parts(level.looks, false);
      part_menu = level.level;
      open_list(list);
    }
}

void ob_title_menu::close_list() {
  global.tune_edit = 0;
  shop_items_make("free");
}

// Out of the list, and out of the screen.
void ob_title_menu::parts_arrows() {
  if (global.tune_edit) {
    const real bottom = board_bottom();
    const press back = press_on(*this, touched_at({572, bottom - 138, 626, bottom - 98}));
    back_button_down = back.down;
    if (back.chosen) {
      click(snd_back);
      close_list();
    }
  }
  const press out = press_on(*this, touched_at({565, 105, 615, 169}));
  go_back = out.down;
  if (out.chosen) leave_parts();
}

void ob_title_menu::leave_parts() {
  click(snd_back);
  instance_create<ob_fade>(0, 0);
  close_list();
  global.tuning = global.custimize = global.dyno = global.dyno_start = dyno_start_end = 0;
  tuning_fine = tuning_reset = tuning_help = 0;
  part_menu = "main";
  global.save = global.dbsave = 1;
  instance_destroy_all<ob_flame>();
  instance_destroy_all<ob_graph>();
}

void ob_title_menu::draw_part_icons() {
  const auto icons = icons_of(part_menu);
  const real bottom = board_bottom() - 75;
  draw_sprite(sp_start, start::icon_bar, board_width - (icons.size() > 4 ? 450 : 310), bottom - 300 + s);
  for (int n = 0; n < int(icons.size()); n++) {
    const bool down = tune_menu == n;
    draw_sprite(sp_garage_icons, icons[n].frame + down, board_width - 40 - apart * n, bottom + 16 - 2 * down + z);
  }
}

void ob_title_menu::draw_parts_frame() {
  const real bottom = board_bottom() - 75;
  draw_sprite(sp_start, start::parts_panel, -40, bottom - 300 - s);
  draw_sprite(sp_start, start::lower_edge, -40, bottom - 300 + s);
  if (!global.tune_edit) {
    if (global.dyno) draw_dyno();
    else if (!tuning_fine) draw_part_icons();
  }
  draw_sprite(sp_garage_icons, garage_icons::back + go_back, 590, 210 - z);
  if (global.tune_edit) {
    draw_sprite(sp_tune_shop, tune_shop::pegboard, board_width / 2, bottom + 61);
    draw_sprite(sp_start, start::back_button + back_button_down, -80, bottom - 300 - s);
  }
  if (!global.custimize) draw_bar_options();
}
