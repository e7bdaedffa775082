// A player's place on a mode page: the figure, and over its head the name or the computer's strength.
#pragma once

#include "engine/core/object.h"

class PlayerSpine;

namespace engine {
struct DropDown;
struct Label;
struct TextField;
}  // namespace engine

namespace TolvanerUI::MainUI {

BOOST_DEFINE_ENUM_CLASS(PlayerType, Player1, Player2, AI, NetworkOther)

class VyrPlayerShowCtrl : public engine::Behaviour {
public:
    PlayerType playerType = PlayerType::Player1;
    engine::Ref<PlayerSpine> _playerSpine;
    engine::Ref<engine::TextField> playerName;
    engine::Ref<engine::DropDown> dropdownAI;
    engine::Ref<engine::Object> _objNetworkName;
    engine::Ref<engine::Label> _txtNetworkName;
    std::function<void(int)> onAiLevelChanged;
    std::function<void(std::string)> OnNameChanged;

    void setPlayerType(PlayerType type);
    void changePlayerType();

    /// Shows a stored level; only a computer player has one.
    void updateAiLevel(int level);
    void changeAiLevel();
    /// Any level of the band.
    static int GetAILevel(int aiLevelType);
    int getAiLevel() const { return aiLevel; }

    void refreshPlayerName();
    void inputNameEnd();
    void SetNetworkName(const std::string& name);
    void setSkinColorChanged(std::function<void(int)> callback);

    void enabled() override { changePlayerType(); }

private:
    bool IsPerson() const { return playerType == PlayerType::Player1 || playerType == PlayerType::Player2; }

    int aiLevel = 4;
};
BOOST_DESCRIBE_STRUCT(VyrPlayerShowCtrl, (),
                      (playerType, _playerSpine, playerName, dropdownAI, _objNetworkName, _txtNetworkName,
                       changeAiLevel, inputNameEnd))

}  // namespace TolvanerUI::MainUI
