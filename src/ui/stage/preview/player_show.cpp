/*
 * Switches a player's place between name field, computer strength and network name, and carries
 * edits of these to the page. The player type decides which of the three is visible and which
 * edits count. Names live outside this class and are read back after each change, whereas the
 * computer's level is kept here.
 */
#include "ui/stage/preview/player_show.h"

#include "engine/services/random.h"
#include "framework/audio/audio_manager.h"
#include "ui/common.h"
#include "ui/profile/player_names.h"
#include "ui/stage/preview/player_spine.h"

namespace TolvanerUI::MainUI {

static const engine::Registered<VyrPlayerShowCtrl> registered;

void VyrPlayerShowCtrl::setPlayerType(PlayerType type) {
    playerName->stopEditing();  // what is being typed belongs to the one who leaves
    // Changed only after editing has stopped, because inputNameEnd goes by the type to choose
    // whose name is stored.
    playerType = type;
    changePlayerType();
}

void VyrPlayerShowCtrl::changePlayerType() {
    playerName->object->setActive(IsPerson());
    dropdownAI->object->setActive(playerType == PlayerType::AI);
    _objNetworkName->setActive(playerType == PlayerType::NetworkOther);
    refreshPlayerName();
}

void VyrPlayerShowCtrl::updateAiLevel(int level) {
    // For other player types the stored level stays untouched.
    if (playerType != PlayerType::AI) return;
    aiLevel = level;
    dropdownAI->setQuietly(int(Game::AILevelUtil::GetAILevelType(level)));
}

void VyrPlayerShowCtrl::changeAiLevel() {
    aiLevel = GetAILevel(dropdownAI->value);
    Audio::AudioManager::Instance().PlayAudioEffect("click");
    _playerSpine->Hop();
    ui::run(onAiLevelChanged, aiLevel);
}

// The list offers bands, not levels. The start of the band is lowestLevel plus the band's number
// times its width, and a random offset is added, so choosing the same band twice can give
// different levels.
int VyrPlayerShowCtrl::GetAILevel(int aiLevelType) {
    constexpr int perBand = Game::AILevelUtil::levelsPerBand;
    return Game::AILevelUtil::lowestLevel + aiLevelType * perBand + engine::the<engine::Random>().range(0, perBand);
}

void VyrPlayerShowCtrl::refreshPlayerName() {
    if (IsPerson()) playerName->setQuietly(ui::playerName(playerType == PlayerType::Player1));
}

void VyrPlayerShowCtrl::inputNameEnd() {
    if (!IsPerson()) return;
    ui::renamePlayer(playerType == PlayerType::Player1, playerName->text);
    // Reads the stored name back into the field, so that the callback reports that one and not the
    // raw input.
    refreshPlayerName();
    ui::run(OnNameChanged, playerName->text);
}

void VyrPlayerShowCtrl::SetNetworkName(const std::string& name) { _txtNetworkName->setText(name); }

void VyrPlayerShowCtrl::setSkinColorChanged(std::function<void(int)> callback) {
    _playerSpine->onColorChanged = std::move(callback);
}

}  // namespace TolvanerUI::MainUI
