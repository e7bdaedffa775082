/*
 * Adds the player's progress to an event and sends it. The figures are read during the call, so a
 * change that should count must come before it. Each value gets a prefix: 3 weapons go out as
 * "W_3".
 */
#include "ui/common/progress_report.h"

#include "engine/services/format.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "platform/analytics/stat_util.h"

using engine::format;

void ui::reportWithProgress(const std::string& event, Common::AnalysisParams params) {
    const auto& grade = Game::PlayerGradeManager::GetInstance();
    params.Set("weapon_num", format("W_{0}", Weapon::WeaponManager::weaponMgr().countOwned()));
    params.Set("grade_num", format("l_{0}", grade.Level()));
    params.Set("exp_num", format("exp_{0}", grade.Exp()));
    params.Set("gold_num", format("g_{0}", Gold::GoldManager::getInstance().getGold()));
    Common::StatUtil::onEvent(event, std::move(params));
}
