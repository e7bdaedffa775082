/*
 * Draws one team slot and passes its edits on to TeamBattleManager. The look follows from three
 * stored values: the team, whether the slot is empty, and whether it stands behind. Whatever
 * changes one of them ends in ShowColors, which paints badge, figure and list labels anew. Edits
 * are written to the manager under uiPlayerIndex, so SetData has to come before the first tap.
 */
#include "ui/stage/pages/team_player.h"

#include "battle/modes/team_battle_manager.h"
#include "framework/global.h"
#include "platform/analytics/event_builder.h"
#include "ui/common.h"
#include "ui/stage/preview/player_spine.h"

static const engine::Registered<TeamBattlePlayerUI> registered;

void ReportTeamEdit(const std::string& eventName, const std::string& enterType) {
    platform::EventBuilder event;
    event.level(Duel::DuelType::TeamBattle).gradeExperienceAndGold().ownedWeapons().enter(enterType).send(eventName);
}

void TeamBattlePlayerUI::SetData(const TeamPlayerData& slot) {
    uiPlayerIndex = slot.uiPlayerIndex;
    // Must be set before ChangePlayerType, which already paints in the team's colour.
    cacheTeamID = slot.teamID;
    _playerSpine->Wear(slot.suitData, slot.weaponID);
    ChangePlayerType(int(slot.playerType));
}

// The type serves as index into the list's options, so a number outside them makes at() throw.
void TeamBattlePlayerUI::ChangePlayerType(int playerType) {
    _typeDropdown->setQuietly(playerType);
    _txtType->setKey(_typeDropdown->options.at(std::size_t(playerType)));
    isNone = TeamBattlePlayerType(playerType) == TeamBattlePlayerType::None;
    _imgTeam->object->setActive(!isNone);
    ShowColors();
}

void TeamBattlePlayerUI::SetGrayState(bool gray) {
    isGray = gray;
    _txtType->object->setActive(gray);
    _typeDropdown->object->setActive(!gray);
    plate->setParent(gray ? underfoot : overhead, false);
    // Undoes the shrinking that MoveTo gives the stand: 1 / 0.74 is about 1.35, and 0.74 times
    // that is 1 again.
    keys->setScale(engine::Vec2{1, 1} / (gray ? behindScale : 1));
    ShowColors();
}

// Reads the type from the list, so it has to be called again after each change of type.
void TeamBattlePlayerUI::ShowKeys(bool isSharedKeyboard) {
    const auto type = TeamBattlePlayerType(_typeDropdown->value);
    keysOfFirst->setActive(isSharedKeyboard && type == TeamBattlePlayerType::Player1);
    keysOfSecond->setActive(isSharedKeyboard && type == TeamBattlePlayerType::Player2);
}

void TeamBattlePlayerUI::MoveTo(engine::Vec2 place, float seconds) {
    const engine::Vec2 scale = engine::Vec2{1, 1} * (isGray ? behindScale : 1);
    const engine::Vec2 shift{isGray ? behindShift : 0, 0};
    // A second swap may come while the first is still running; the old movement must not pull
    // against the new one.
    cancelTweens();
    for (engine::Tween tween : {engine::tween::value(object->need<engine::Rect>(), &engine::Rect::at, place, seconds),
                                engine::tween::value(*stand, &engine::Rect::at, shift, seconds),
                                engine::tween::scale(*stand->object, scale, seconds)}) {
        if (seconds > 0) play(std::move(tween).eased(engine::Ease::outCubic).realTime());
        else tween.show(1);
    }
}

void TeamBattlePlayerUI::ShowColors() {
    using namespace Global::ColorConfig;
    const auto team = std::size_t(cacheTeamID);
    // The grey palette colours badge and figure. The list's labels below keep the full team colour
    // even behind.
    const engine::Colour own = (isGray ? teamBattleGrayColors : teamBattleColors).at(team);
    _imgTeam->colour = own;
    txtTeam->setText(std::to_string(cacheTeamID + 1));
    // Has to be set before UpdateDefaultColor, which decides by it between tinting the whole
    // figure and its body alone.
    _playerSpine->isAllSpineColor = isGray || isNone;
    _playerSpine->UpdateDefaultColor(isNone ? teamBattleNoneColor : own);
    for (engine::Label* const label : _typeDropdown->object->allBelow<engine::Label>(engine::Among::all)) {
        // Only the caption of an empty slot is grey: grey choices would look as if they could not be taken.
        const bool isEmptyCaption = isNone && label->object->parent() == _typeDropdown->object;
        label->colour = isEmptyCaption ? teamBattleNoneColor : teamBattleColors.at(team);
        label->outlineColour = isEmptyCaption ? engine::Colour::hex(0) : teamBattleOutlineColors.at(team);
    }
}

void TeamBattlePlayerUI::OnTeamButtonClick() {
    // After the last team comes 0 again. The badge shows one more than this number, the analytics
    // event the number itself.
    cacheTeamID = (cacheTeamID + 1) % TeamBattleManager::teamCount;
    TeamBattleManager::GetInstance().SetPlayerTeam(uiPlayerIndex, cacheTeamID);
    ShowColors();
    ui::rebound(_imgTeam);
    _playerSpine->Hop();
    ReportTeamEdit("team_change", std::to_string(cacheTeamID));
}

void TeamBattlePlayerUI::OnPlayerTypeClick() {
    const int type = _typeDropdown->value;
    // The manager may change a second slot along with this one. Its number goes to the page, which
    // then redraws that slot.
    const int other = TeamBattleManager::GetInstance().SetPlayerType(uiPlayerIndex, TeamBattlePlayerType(type));
    ChangePlayerType(type);
    ui::run(OnPlayerTypeChanged, other);
    // Type 2 is reported as "2_2".
    ReportTeamEdit("team_edit2", engine::format("{0}_{0}", type));
}

void TeamBattlePlayerUI::OnPointerDown() { ReportTeamEdit("team_edit", std::to_string(_typeDropdown->value)); }
