// One of the four slots of the team page: its figure, who plays it, and for which team.
#pragma once

#include "engine/core/colour.h"
#include "engine/core/object.h"

class PlayerSpine;
struct TeamPlayerData;

namespace engine {
struct DropDown;
struct Image;
struct Label;
struct Rect;
}  // namespace engine

class TeamBattlePlayerUI : public engine::Behaviour {
public:
    engine::Ref<PlayerSpine> _playerSpine;
    engine::Ref<engine::Image> _imgTeam;
    engine::Ref<engine::Label> txtTeam;
    engine::Ref<engine::DropDown> _typeDropdown;      // its options are in the order of `TeamBattlePlayerType`
    engine::Ref<engine::Label> _txtType;              // in the list's place while the slot stands behind
    engine::Ref<engine::Object> plate;                // holds badge, list and caption ...
    engine::Ref<engine::Object> overhead, underfoot;  // ... here in front, and there behind
    engine::Ref<engine::Rect> stand;                  // steps back and to the side, by `behindShift`
    float behindShift = 0;
    engine::Ref<engine::Object> keys, keysOfFirst, keysOfSecond;
    int uiPlayerIndex = 0;
    /// With the slot that has changed along with this one, or -1.
    std::function<void(int)> OnPlayerTypeChanged;

    /// Shows a slot as it is stored.
    void SetData(const TeamPlayerData& slot);
    void ChangePlayerType(int playerType);
    /// A grey slot stands behind its neighbour.
    void SetGrayState(bool gray);
    /// With a second person on the page, both are told their keys.
    void ShowKeys(bool isSharedKeyboard);
    /// Walks to its place in the pair.
    void MoveTo(engine::Vec2 place, float seconds);

    void OnTeamButtonClick();
    void OnPlayerTypeClick();
    void OnPointerDown();

private:
    void ShowColors();

    static constexpr float behindScale = 0.74f;

    bool isGray = false, isNone = false;
    int cacheTeamID = 0;
};
BOOST_DESCRIBE_STRUCT(TeamBattlePlayerUI, (),
                      (_playerSpine, _imgTeam, txtTeam, _typeDropdown, _txtType, plate, overhead, underfoot, stand,
                       behindShift, keys, keysOfFirst, keysOfSecond, OnTeamButtonClick, OnPlayerTypeClick,
                       OnPointerDown))

/// The analytics event of an edit on the team page.
void ReportTeamEdit(const std::string& eventName, const std::string& enterType);
