#include "ui/toolbar/way_home.h"

#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/services/language.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/common/interstitial.h"
#include "ui/common/lan_hooks.h"
#include "ui/common/progress_report.h"

using Duel::DuelType;
using engine::format;
using engine::Scenes;
using engine::the;

namespace way_home {
namespace {

constexpr int levelPage = 2, rankPage = 3;

UserDataManager& user() { return UserDataManager::GetInstance(); }

std::string enterType() { return inMenus() ? "E_1" : "E_2"; }

void reportRank() {
    ui::reportWithProgress("rank_backtomain",
                           {{"level_id", format("R_{0}", user().RankGameCount.get())}, {"enter_type", enterType()}});
}

void reportLevel() {
    const int chapter = user().settingSaveData.levelDuelData.chapterId;
    ui::reportWithProgress("level_backtomain",
                           {{"level_id", format("lv_{0}", user().LevelGameCount.get())},
                            {"enter_type", enterType()},
                            {"chapter_id", format("C_{0}_{1}", chapter, GameManager::Instance().round)}});
}

void reportDuel(const std::string& event, const std::string& levelId) {
    const GameManager& game = GameManager::Instance();
    ui::reportWithProgress(event, {{"level_id", levelId},
                                   {"game_score", format("G_{0}_{1}", game.GaucheVictory, game.DroiteVictory)},
                                   {"enter_type", enterType()}});
}

/// A game that was paused before stays so when the player stays.
void ask(const std::string& title, const std::string& text, const std::string& stay, std::function<void()> leave) {
    const bool wasPaused = engine::device().timeScale == 0;
    const auto& texts = the<engine::Language>();
    const auto dialog = VyrAlertDialog::Load();
    dialog->init(texts.text(title), texts.text(text), texts.text(stay), texts.text("UI/Quit"));
    dialog->changeTimeScale = inMenus() || !wasPaused;
    dialog->alertEvent.add(nullptr, [leave = std::move(leave)](VyrAlertDialog::AlertSelect answer) {
        if (answer == VyrAlertDialog::AlertSelect::No) leave();
    });
}

void loadMenus() {
    engine::device().timeScale = 1;
    the<Scenes>().load("Main");
}

}  // namespace

bool inMenus() { return the<Scenes>().name() == "Main"; }

void leaveFight() {
    GameManager& game = GameManager::Instance();
    game.backPageType = GameManager::PageType::FUN_PATTERN_PAGE;
    const DuelType type = game.duelType;
    if (type != DuelType::One && type != DuelType::Two && type != DuelType::Rank && type != DuelType::Level)
        return loadMenus();

    ask("UI/QuitOrNot", type == DuelType::Level ? "UI/NotSave" : "UI/NotSave1", "UI/Cancel", [type] {
        if (type == DuelType::Rank) reportRank();
        if (type == DuelType::Level) reportLevel();
        loadMenus();
    });
}

void askToLeaveRoom() {
    ask("UI/Tips", "Wifi/Tips/Quit", "Wifi/Cancel", [] { the<ui::LanHooks>().OnRoomBackHome(); });
}

void reportPage(int scenceType) {
    if (scenceType == rankPage) reportRank();
    if (scenceType == levelPage) reportLevel();
}

void reportMode() {
    const GameManager& game = GameManager::Instance();
    if (game.duelType == DuelType::One) reportDuel("solo_backtomain", format("1p_{0}", user().SoloGameCount.get()));
    if (game.duelType == DuelType::Two) reportDuel("pk_backtomain", format("2p_{0}", user().PkGameCount.get()));
    if (game.duelType == DuelType::TeamBattle)
        ui::reportWithProgress("team_backtomain", {{"level_id", format("4p_{0}", user().TeamGameCount.get())},
                                                   {"game_score", format("G_{0}", inMenus() ? 0 : game.round)}});
}

void showAd() {
    ui::offerInterstitial("int_main_show", [] { return "main_show"; });
}

}  // namespace way_home
