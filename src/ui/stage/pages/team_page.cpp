/*
 * Shows the team battle's slots as they are recorded in TeamBattleManager and writes each choice
 * back to it. The list of slot views is kept by place, with the front of a side at an even index
 * and its back just after, while records are found by a view's uiPlayerIndex. A swap therefore
 * reorders the views and leaves their slot numbers alone. After a change of place or player type,
 * UpdateSkinUIActive has to run, because buttons and key hints depend on both.
 */
#include "ui/stage/pages/team_page.h"

#include "battle/modes/team_battle_manager.h"
#include "platform/analytics/business_track_event.h"
#include "ui/common.h"
#include "ui/stage/map/map_picker.h"
#include "ui/stage/openers.h"
#include "ui/stage/pages/team_player.h"
#include "ui/stage/preview/player_spine.h"

void UIHandler::ShowTeamBattlePage() { ui::openPage<TolvanerUI::MainUI::TeamBattlePage>("UI/TeamBattlePage")->show(); }

namespace TolvanerUI::MainUI {
namespace {

const engine::Registered<TeamBattlePage> registered;

constexpr int leftSide = 0, rightSide = 1;
constexpr float swapSeconds = 0.25f;

TeamBattleManager& manager() { return TeamBattleManager::GetInstance(); }
TeamPlayerData& recordOf(int slot) { return manager().uiTeamPlayerDatas.at(std::size_t(slot)); }
// Left gives 0 and right gives 2; the slot behind is one further, at 1 or 3.
std::size_t frontPlace(int side) { return 2 * std::size_t(side); }

}  // namespace

void TeamBattlePage::show() {
    Open(Duel::DuelType::TeamBattle, manager().teamBattleDuelData, GameManager::PageType::FUN_PATTERN_PAGE);
    mapPickerCtrl->onChanged = [](int mapId) { manager().SelectMap(mapId); };
    initUI();
    Showed();
}

// SetData comes first, since the later steps read the slot number and player type that it puts
// into each view.
void TeamBattlePage::initUI() {
    const auto slots = manager().teamBattleDuelData.GetUIIndexList();
    for (std::size_t place = 0; place < slots.size(); ++place) {
        TeamBattlePlayerUI& player = *_teamBattlePlayerUIs.at(place);
        player.SetData(recordOf(slots[place]));
        player.OnPlayerTypeChanged = std::bind_front(&TeamBattlePage::OnPlayerTyoeChange, this);
    }
    for (const int side : {leftSide, rightSide}) SetPlayerStateByIndex(side, 0);
    ShowFrontOnly(false);
    ResetMapData();
    UpdateSkinUIActive();
}

// SetGrayState must run before MoveTo, which takes scale and sideways shift from the grey flag.
// With 0 seconds the slots stand in place at once.
void TeamBattlePage::SetPlayerStateByIndex(int index, float seconds) {
    for (const bool isBehind : {false, true}) {
        const std::size_t place = frontPlace(index) + isBehind;
        TeamBattlePlayerUI& player = *_teamBattlePlayerUIs.at(place);
        player.SetGrayState(isBehind);
        player.MoveTo(_playerUIPositions.at(place), seconds);
        if (isBehind) player.object->setIndex(0);
    }
}

void TeamBattlePage::OnPlayerToggleClick(int index) {
    // The positions stay and the views move: for side 1 the views at 2 and 3 trade entries, and
    // each then walks to the position of its new place.
    std::swap(_teamBattlePlayerUIs.at(frontPlace(index)), _teamBattlePlayerUIs.at(frontPlace(index) + 1));
    manager().ChangeDuelDataPlayerIndex(index == leftSide);
    SetPlayerStateByIndex(index, swapSeconds);
    // Visibility belongs to the place, not to the view. Without this a slot that was hidden at the
    // back would stay hidden after coming to the front.
    ShowFrontOnly(_frontOnly);
    UpdateSkinUIActive();
    ReportTeamEdit("team_move", std::to_string(index));
}

void TeamBattlePage::ShowFrontOnly(bool frontOnly) {
    _frontOnly = frontOnly;
    for (std::size_t place = 0; place < _teamBattlePlayerUIs.size(); ++place) {
        const bool isFront = place % 2 == 0;
        _teamBattlePlayerUIs[place]->object->setActive(isFront || !frontOnly);
        _teamBattlePlayerUIs[place]->plate->setActive(!frontOnly);
    }
}

// Takes the new type from the manager's record, which must have been changed by then. With -1 no
// slot matches, and just the buttons and key hints are refreshed.
void TeamBattlePage::OnPlayerTyoeChange(int passiveUiPlayerIndex) {
    for (const engine::Ref<TeamBattlePlayerUI>& player : _teamBattlePlayerUIs)
        if (player->uiPlayerIndex == passiveUiPlayerIndex)
            player->ChangePlayerType(int(recordOf(passiveUiPlayerIndex).playerType));
    UpdateSkinUIActive();
}

// A front slot that nobody plays has nothing to dress, so its side loses both buttons.
void TeamBattlePage::UpdateSkinUIActive() {
    const auto isPlayed = [this](bool isLeft) {
        return recordOf(Front(isLeft).uiPlayerIndex).playerType != TeamBattlePlayerType::None;
    };
    for (const auto& button : {_objLeftSkinButton, _objLeftWeaponButton}) button->setActive(isPlayed(true));
    for (const auto& button : {_objRightSkinButton, _objRightWeaponButton}) button->setActive(isPlayed(false));
    for (TeamBattlePlayerUI* const player : _teamBattlePlayerUIs) player->ShowKeys(!manager().OnlyOnePlayer());
}

void TeamBattlePage::chooseWeaponEvent(bool isLeft, int index) {
    Front(isLeft)._playerSpine->TakeWeapon(index);
    manager().SetWeaponByUIPlayerIndex(Front(isLeft).uiPlayerIndex, index);
}

void TeamBattlePage::chooseSkinEvent(bool isLeft, int index) {
    const int slot = Front(isLeft).uiPlayerIndex;
    // The figure changes the suit inside the manager's own record, so saving has to come after it.
    Front(isLeft)._playerSpine->ChooseSuit(recordOf(slot).suitData, index);
    manager().SavePlayerData(slot);
}

void TeamBattlePage::ResetMapData() { mapPickerCtrl->updateMapImage(manager().teamBattleDuelData.map); }

void TeamBattlePage::go() {
    // When the check fails nothing has been reported or reset yet, and the page stays as it is.
    if (!manager().CheckGameStart()) return;
    BusinessTrackEvent::instance().OnEventFirstTeamBattle();
    manager().ResetVictoryData();
    ModePage::go();
}

TeamBattlePlayerUI& TeamBattlePage::Front(bool isLeft) const {
    return *_teamBattlePlayerUIs.at(frontPlace(isLeft ? leftSide : rightSide));
}

}  // namespace TolvanerUI::MainUI
