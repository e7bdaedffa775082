/*
 * Finds the placement id for a scene's name by looking it up in two fixed lists, the rewarded
 * scenes first and then the interstitial ones.
 */
#include "platform/ads/ad_config.h"

#include <algorithm>

namespace Ad::AdConfig {
namespace {

constexpr std::string_view rewardScenes[] = {
    "summary_reward_dialog",
    "card_master_act_page",
    "new_skin_dialog",
    "new_weapon_dialog",
    "gold_video_getter",
    "chapter_reward_dialog",
    "level_failed_dialog",
    "level_success_result_page",
    "buy_gold",
    "treasure_box_page",
    "rank_buff_reward",
    "sp_buy",
    "rv_weapon_Firelance",
    "rv_level_revival",
    "rv_level_doublereward",
    "rv_level_finishreward",
    "rv_buff1",
    "rv_buff2",
    "rv_rank_doublereward",
    "rv_chest_silverfree",
    "rv_chest_goldenfree",
    "rv_chest_freecoin",
    "rv_task_unlock",
    "rv_skin_unlock",
};

constexpr std::string_view interstitialScenes[] = {
    "int_main_show",    "int_main_entertainment", "int_main_chest", "int_1player_over",
    "int_2player_over", "int_level_over",         "int_rank_over",
};

}  // namespace

// The whole name must match, letter case included: "rv_buff1" gives "rv_02", "int_main_show" gives
// "cp_001", and "rv_buff" gives an empty view. The ids are constants, so the returned view stays
// valid after the call.
std::string_view AdSceneId(std::string_view scene) {
    if (std::ranges::count(rewardScenes, scene) > 0) return AD_ID_REWARD;
    if (std::ranges::count(interstitialScenes, scene) > 0) return AD_ID_FULL_SCREEN;
    return {};
}

}  // namespace Ad::AdConfig
