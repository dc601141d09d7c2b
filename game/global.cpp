#include "game/global.h"

#include "content/assets.h"

globals global;

entrant::entrant() : head_sprite(sp_head) {}

globals::globals() : profile_pic(sp_profile) {
  for (int i = 0; i < 8; i++) tournament_player[i] = {};
  tournament_player[0].head = 0;
}

// clang-format off
#define C(name) {#name, &car_record::name}
static constexpr struct {
  const char* name;
  real car_record::*cell;
} car_columns[car_record::columns] = {
    C(car), C(paint), C(ecu), C(rim), C(tires), C(boost), C(drop), C(rim_style), C(turbo_hp), C(intercooler_hp),
    C(intake_hp), C(ecu_hp), C(pistons_hp), C(engine_hp), C(tires_hp), C(nos_hp), C(exhaust_hp), C(turbo_weight),
    C(intercooler_weight), C(intake_weight), C(pistons_weight), C(spare), C(nos_weight), C(exhaust_weight),
    C(exhaust), C(spoiler), C(brakes), C(decals), C(seats), C(intercooler), C(tintlight), C(tinttail), C(bulbs),
    C(roofrack), C(towhook), C(lugs), C(rim_front), C(tires_weight), C(launch_rpm), C(suspension), {"name", nullptr},
    C(bodykit_rear), C(bodykit_side), C(bodykit_front), C(drop_max), C(gear_1), C(gear_2), C(gear_3), C(gear_4),
    C(gear_5), C(gear_6), C(final_drive),
};
#undef C
// clang-format on

real& car_record::column(real n) {
  int i = int(n);
  if (i >= 0 && i < columns && car_columns[i].cell) return this->*car_columns[i].cell;
  static real nothing;
  return nothing = 0;
}

using field = std::variant<real globals::*, whole globals::*, std::string globals::*, arr<real> globals::*,
                           arr<std::string> globals::*>;
// clang-format off
#define G(name) {#name, &globals::name}
static const struct {
  const char* name;
  field at;
} fields[] = {
    G(name), G(player), G(language), G(player_skin), G(player_outfit), G(level), G(lvlexp), G(points), G(money_lvl),
    G(exp_lvl), G(exp_bank), G(money), G(moneyprevious), G(crates), G(cratesprevious), G(crate_cap), G(crate_tier),
    G(diamonds), G(diamondsprevious), G(highscore), G(newuser), G(tutorial), G(tutorial_state), G(story_progress),
    G(story_map_pos), G(story_truck), G(story_truck_mode), G(premium_garage),

    G(sound_v), G(music), G(blur), G(rim_blur), G(kmh), G(tilt), G(paddle_shift), G(shifter_pos),

    G(saving), G(start_game), G(save), G(dbsave), G(refresh_player), G(login), G(flox_initialized), G(flox_try_login),
    G(flox_tryLoad), G(facebook_did_init), G(facebook_did_login), G(facebook_try_login), G(cloud_enable),
    G(cloud_save_timer), G(cloud_auto_load), G(cloud_did_load), G(betamode), G(adsEnabled), G(ads_counter),
    G(ads_counter_c), G(reward_video_timer), G(purchase_timer), G(numIAPs), G(coins), G(showDebug), G(noAdsName),

    G(car_slot_own), G(car_sel), G(car_slot), G(garage_set), G(car), G(hp), G(grip), G(topspeed), G(wieght),
    G(stock_hp), G(stock_weight), G(current_hp), G(current_grip), G(current_wieght), {"class", &globals::class_},
    G(shp), G(sgrip), G(stopspeed), G(swieght), G(stat_turbohp), G(stat_rimhp), G(stat_rimweight),
    G(stat_intercoolerhp), G(stat_intercoolerweight), G(stat_intakeweight), G(cheight), G(car_liter), G(car_color),
    G(car_rim), G(spoke_count), G(rim_spoke), G(engine_on), G(engine_temp), G(engine_dmg), G(check_engine),
    G(update_car), G(decals_loaded), G(decal_selected), G(decal_won), G(decal_name_bank), G(decal_equipped),

    G(shop_partname), G(shop_parttype), G(shop_installed), G(partshop_type), G(shop_partid), G(shop_partfloat),
    G(shop_partweight), G(shop_partgrip), G(shop_parthp), G(shop_partvalue), G(shop_partequip), G(shop_partlock),
    G(shop_cpart), G(shop_cheight), G(shop_selected), G(shop_selected_value), G(shop_selected_num),
    G(shopb_partweight), G(shopb_parthp), G(shopb_partgrip), G(equip), G(equiprefresh), G(rim_setup),
    G(rim_back_find), G(rim_front_find), G(goto_iapstore),

    G(gamestart), G(title), G(title2), G(main_menu), G(game_menu), G(carshop), G(go_carshop), G(go_garage),
    G(custimize), G(tuning), G(tune_edit), G(dyno), G(dyno_start), G(settings), G(begginer), G(profile), G(profile2),
    G(daily_message), G(found_player), G(search_player), G(back), G(si), G(keyboardString), G(zoom), G(isWidescreen),
    G(isTallscreen), G(view_scale_set), G(isShaderEnabled),

    G(drag_track), G(race_l), G(difficulty), G(ctf), G(streetbattle), G(streetrace), G(mountains),
    G(rivalry_mode), G(rain), G(rain_set), G(snow), G(snow_set), G(night), G(night_set), G(tunnel),
    G(tunnel_fade), G(tv), G(name_bank), G(pre_drag), G(pre_drag2), G(pre_drag3), G(start_drag), G(start_drag_ai),
    G(go), G(falsestart), G(finish), G(ai_finish), G(win), G(timer), G(timer2), G(rtimer), G(stop_pedal),
    G(press_gas), G(press_brake), G(shiftup), G(shiftdown), G(horn),

    G(tournament_status), G(tournament_type), G(tournament_mode), G(tournament_time_best), G(tournament_positions),
};
#undef G
// clang-format on

static global_ref car_cell(car_record& car, const std::string& name) {
  if (name == "name") return &car.name;
  for (auto& c : car_columns)
    if (name == c.name) return &(car.*c.cell);
  return {};
}

global_ref global_by_name(const std::string& name) {
  size_t bracket = name.find('[');
  std::string head = name.substr(0, bracket);
  int index = bracket == name.npos ? -1 : atoi(name.c_str() + bracket + 1);
  if (head == "car_s") {
    size_t dot = name.find("].");
    if (index < 0 || index > 6 || dot == name.npos) return {};
    return car_cell(global.car_s[index], name.substr(dot + 2));
  }
  for (auto& f : fields)
    if (head == f.name)
      return std::visit(
          [&](auto at) -> global_ref {
            auto& found = global.*at;
            if constexpr (requires { found.cells; }) {
              if (index < 0 || index >= int(found.cells.size())) return {};
              return &found[index];
            } else {
              if (bracket != name.npos) return {};
              return &found;
            }
          },
          f.at);
  return {};
}

std::vector<std::string> global_names() {
  std::vector<std::string> names;
  for (auto& f : fields) names.push_back(f.name);
  for (int slot = 0; slot < 7; slot++) {
    std::string record = "car_s[" + std::to_string(slot) + "].";
    for (auto& c : car_columns) names.push_back(record + c.name);
  }
  return names;
}
