/*
 * Leaving a fight or a room goes through one shared question, and only the answer to quit runs the
 * action that was handed in with it. For a fight that action sends the report of the mode and then
 * loads the menus; modes without a warning in their traits load them at once. The reports take
 * their values from the player's data, the running game and the current scene, so they go out
 * before the scene changes.
 */
#include "ui/toolbar/way_home.h"

#include "battle/settings/mode_traits.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/network/link.h"
#include "engine/services/language.h"
#include "platform/analytics/event_builder.h"
#include "platform/game/fight.h"
#include "ui/ads/interstitial.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/common/networks/lan_hooks.h"

using Duel::DuelType;
using engine::format;
using engine::Scenes;
using engine::the;
using platform::EventBuilder;

namespace way_home {
namespace {

constexpr int levelPage = 2, rankPage = 3;

UserDataManager& user() { return UserDataManager::GetInstance(); }

// Tells the reports where the player went home from: 1 for the menus, 2 for any other scene.
int enterType() { return inMenus() ? 1 : 2; }

void reportRank() {
    EventBuilder()
        .add("level_id", "R_", user().RankGameCount)
        .ownedWeapons()
        .add("enter_type", "E_", enterType())
        .gradeExperienceAndGold()
        .send("rank_backtomain");
}

// The chapter and the round are sent as one value: chapter 3 in round 5 is formatted as "3_5".
void reportLevel() {
    const int chapter = user().settingSaveData.levelDuelData.chapterId;
    EventBuilder()
        .level(DuelType::Level)
        .ownedWeapons()
        .gradeExperienceAndGold()
        .add("enter_type", "E_", enterType())
        .add("chapter_id", "C_", format("{0}_{1}", chapter, GameManager::Instance().round))
        .send("level_backtomain");
}

/// A game that was paused before stays so when the player stays.
void ask(const std::string& title, const std::string& text, const std::string& stay, std::function<void()> leave) {
    // Read before the dialog is loaded, so that it holds the state the player was in and not one
    // that the dialog brings about.
    const bool wasPaused = engine::device().timeScale == 0;
    const auto& texts = the<engine::Language>();
    const auto dialog = VyrAlertDialog::Load();
    dialog->init(texts.text(title), texts.text(text), texts.text(stay), texts.text("UI/Quit"));
    // False only in a fight whose time already stood still; in the menus it is true even at a time
    // scale of 0.
    dialog->changeTimeScale = inMenus() || !wasPaused;
    // The answer No stands for leaving here, and any other answer runs nothing.
    dialog->alertEvent.add(nullptr, [leave = std::move(leave)](VyrAlertDialog::AlertSelect answer) {
        if (answer == VyrAlertDialog::AlertSelect::No) leave();
    });
}

// A fight can be left while it is paused, so the time scale goes back to 1 first, or the menus
// would start with time standing still.
void loadMenus() {
    engine::device().timeScale = 1;
    the<Scenes>().load("Main");
}

}  // namespace

bool inMenus() { return the<Scenes>().name() == "Main"; }

void leaveFight() {
    GameManager& game = GameManager::Instance();
    game.backPageType = GameManager::PageType::FUN_PATTERN_PAGE;
    const char* const warning = ModeTraits::current().leaveWarning;
    if (!warning) return loadMenus();

    // The mode is copied when the question is asked, so the report matches the fight that the
    // question was about.
    ask("UI/QuitOrNot", warning, "UI/Cancel", [type = game.duelType] {
        if (type == DuelType::Rank) reportRank();
        if (type == DuelType::Level) reportLevel();
        loadMenus();
    });
}

void askToLeaveRoom() {
    // An open link counts as a guest only for the host. In the menus a host with a guest is warned
    // of disbanding, while a host alone and a guest both read the text for an exit; in a fight the
    // host and the guest have a text each.
    const bool isHost = the<platform::LanRole>().isHost(), hasGuest = isHost && the<engine::Link>().isOpen();
    const char* const warning = inMenus() ? (hasGuest ? "UI/ONLINE/ROOMACT/Disband" : "UI/ONLINE/ROOMACT/Exit")
                                          : (isHost ? "Wifi/Tips/QuitMatch" : "Wifi/Tips/Quit");
    ask("UI/Tips", warning, "Wifi/Cancel", [] { the<ui::LanHooks>().OnRoomBackHome(); });
}

void reportPage(int scenceType) {
    if (scenceType == rankPage) reportRank();
    if (scenceType == levelPage) reportLevel();
}

// Modes other than these three send nothing. Team battle sends its round, or 0 from the menus; the
// other two send both sides' victories as one value, such as "2_1".
void reportMode() {
    const GameManager& game = GameManager::Instance();
    const DuelType type = game.duelType;
    if (type != DuelType::One && type != DuelType::Two && type != DuelType::TeamBattle) return;

    EventBuilder event;
    event.level(type).gradeExperienceAndGold().ownedWeapons();
    if (type == DuelType::TeamBattle)
        return event.add("game_score", "G_", inMenus() ? 0 : game.round).send("team_backtomain");
    event.add("game_score", "G_", format("{0}_{1}", game.GaucheVictory, game.DroiteVictory))
        .add("enter_type", "E_", enterType())
        .send(type == DuelType::One ? "solo_backtomain" : "pk_backtomain");
}

void showAd() {
    ui::offerInterstitial("int_main_show", [] { return "main_show"; });
}

}  // namespace way_home
