/*
 * Stores the chosen stick layout and, while a fight is on, applies it there too.
 */
#include "ui/settings/control_choice.h"

#include "battle/controls/two_hand_controller.h"
#include "battle/modes/team_battle_manager.h"
#include "battle/settings/mode_traits.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"

void ui::chooseControls(ControllerType type) {
    UserDataManager& user = UserDataManager::GetInstance();
    user.settingSaveData.controllerType = type;
    // Both hands count as left here: LeftHand and TwoHand give true.
    user.settingSaveData.isLeftCtrl = type != ControllerType::RightHand;
    user.SaveSettingSaveData();

    TwoHandController& controller = TwoHandController::GetInstance();
    controller.ReSet();
    // The reset above happens even outside a fight; what follows needs a running one.
    if (!controller.gameBegin) return;

    GameManager& game = GameManager::Instance();
    game.LeftUser = user.settingSaveData.isLeftCtrl;
    game.controllerType = type;
    // Asked only in team modes, as && stops first elsewhere.
    const bool onlyWatching = ModeTraits::current().inTeams && TeamBattleManager::isOnePlayerDie();
    if (!onlyWatching) controller.gameBegin->SetJoystick();
}
