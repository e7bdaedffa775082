/*
 * Shows grade, experience and waiting rewards on the toolbar, and opens the level pass on a click.
 * A change in what can be claimed makes it read all three values again and hand them to SetData,
 * which a host can also call directly.
 */
#include "ui/pass/level_pass_exp.h"

#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/pass/openers.h"

static const engine::Registered<LevelPassExp> registered;

void LevelPassExp::created() {
    LevelPassManager::GetInstance().canReceiveChangeEvent.add(this, &LevelPassExp::OnReceiveStateChangeEvent);
}

void LevelPassExp::OnReceiveStateChangeEvent() {
    const auto& grade = Game::PlayerGradeManager::GetInstance();
    SetData(grade.Level(), grade.GetExpPercentage(), LevelPassManager::GetInstance().CanReceive);
}

void LevelPassExp::SetData(int level, float expProgress, bool canReceive) {
    _objPassBG->setActive(canReceive);
    _objPassReddot->setActive(canReceive);
    _objPassBG2->setActive(!canReceive);
    _txtLevel->setKey("Label/Level", {std::to_string(level)});
    // The progress goes to the image unscaled, so it has to be in the range that the image fills
    // by.
    _imgExp->filled = expProgress;
}

void LevelPassExp::OnLevelPassClick() {
    if (!LevelPassManager::GetInstance().isActive) return;
    ui::rebound(object, [this] {
        if (!object->activeInScene()) return;  // the next round has begun during the bounce
        // Asked after the bounce and not at the click, so it goes by the state at the moment of
        // opening.
        if (engine::the<ui::LanHooks>().NetworkPlayerIsReady(true)) return;
        StatUtilEvent::OnLevelPassShowEvent("pass_show", isMainView ? "2_1" : "2_2", 0, 0, 0);
        UIHandler::OpenLevelPassView(0, 0, {});
    });
}
