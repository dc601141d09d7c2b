// Every object by name, under its folder: enough to create, count or destroy one, and to hold a ref to it.
// Who reads an object's variables includes its header.
#pragma once
#include "content/assets.h"
#include "runner/runner.h"

// startup
DECLARE_OBJECT(ob_settings);
DECLARE_OBJECT(ob_loading);
DECLARE_OBJECT(ob_fade);
DECLARE_OBJECT(ob_title);
DECLARE_OBJECT(ob_start);

// menu
DECLARE_OBJECT(ob_blossom);
DECLARE_OBJECT(ob_start_menu);
// Its methods are spread over several sources: the dealer's and the livery editor's parts of the
// row have files of their own.
DECLARE_OBJECT(ob_sidebuttons);
DECLARE_OBJECT(ob_options);
DECLARE_OBJECT(ob_profile);
DECLARE_OBJECT(ob_tutorial_log);
DECLARE_OBJECT(o_dailyInit);
DECLARE_OBJECT(o_dailyReward);
DECLARE_OBJECT(o_dailyRewardItem);
// objLeaderboard and its loader read its place and size in each step, so it has to exist for as
// long as they do.
DECLARE_OBJECT(ob_leaderboards);
DECLARE_OBJECT(objLeaderboard);
// Its mere existence tells objLeaderboard that a page is on its way: the list stays hidden until
// the last one is destroyed. A new one destroys the others.
DECLARE_OBJECT(objLeaderboardLoader);

// race
DECLARE_OBJECT(obj_lighting);
DECLARE_OBJECT(ob_stage);
DECLARE_OBJECT(ob_hud);
DECLARE_OBJECT(ob_shifter);
DECLARE_OBJECT(ob_complete);
DECLARE_OBJECT(obj_controller);
DECLARE_OBJECT(ob_background);
DECLARE_OBJECT(ob_trackbanner);
DECLARE_OBJECT(ob_rain);
DECLARE_OBJECT(ob_camera);
DECLARE_OBJECT(ob_tune_buttons);
DECLARE_OBJECT(ob_tournament);
DECLARE_OBJECT(ob_tournament_fade);
DECLARE_OBJECT(ob_story_map);
DECLARE_OBJECT(ob_ticker);

// garage
DECLARE_OBJECT(ob_title_menu);
DECLARE_OBJECT(ob_displaycar);
DECLARE_OBJECT(ob_parts);
DECLARE_OBJECT(ob_part_panel);
DECLARE_OBJECT(ob_partshop);
DECLARE_OBJECT(ob_partshop_button);
DECLARE_OBJECT(ob_graph);
DECLARE_OBJECT(oStatBar);
DECLARE_OBJECT(ob_garage_area);
DECLARE_OBJECT(ob_garage_signs);
DECLARE_OBJECT(ob_crate);
DECLARE_OBJECT(ob_person);

// town
DECLARE_OBJECT(ob_ai_people);
DECLARE_OBJECT(ob_town_area);
DECLARE_OBJECT(oControl);
DECLARE_OBJECT(oDialogue);

// editors
DECLARE_OBJECT(obj_surface_main);
DECLARE_OBJECT(ob_edit_wrap_area);
DECLARE_OBJECT(ob_pointer);
DECLARE_OBJECT(ob_color_slider);
DECLARE_OBJECT(ob_level_maker);
DECLARE_OBJECT(ob_level_rightclick);

// store
DECLARE_OBJECT(ob_inappstore);
DECLARE_OBJECT(objIAPController);

// online
DECLARE_OBJECT(ob_request);
DECLARE_OBJECT(orws_control);
// Holds the page_arrived callback, which a new objLeaderboardLoader sets again, and gives the
// player's id by which a leaderboard finds his own row.
DECLARE_OBJECT(objFlox);
DECLARE_OBJECT(ob_interstitial);
DECLARE_OBJECT(ob_reward_video);

// car
DECLARE_OBJECT(ob_car);
DECLARE_OBJECT(ob_flame);
DECLARE_OBJECT(obj_palette_manager);
DECLARE_OBJECT(ob_smoke);
DECLARE_OBJECT(ob_ai_car);
DECLARE_OBJECT(ob_lift);

// ui
DECLARE_OBJECT(ob_badge_award);
DECLARE_OBJECT(ob_banner);
DECLARE_OBJECT(ob_confetti);
// A successful load from the cloud destroys all that are open, so nothing should count on a box
// outliving it.
DECLARE_OBJECT(ob_message);
DECLARE_OBJECT(ob_keyboard);
DECLARE_OBJECT(obj_dialogue);
DECLARE_OBJECT(o_loadingBar);

// data
DECLARE_OBJECT(ob_database);

// spare
DECLARE_OBJECT(o_dalyButton);
DECLARE_OBJECT(objAllTime);
DECLARE_OBJECT(objToday);
DECLARE_OBJECT(objWeek);
DECLARE_OBJECT(objPostScore);
