// The team battle's saved set-up, and the game's start-up and match counters.
#include "data/duel/battle_hooks.h"
#include "data/duel/game_manager.h"
#include "data/duel/team_duel_data.h"
#include "data/player/user_data_manager.h"
#include "engine/services/language.h"
#include "engine/storage/preferences.h"
#include "support/device_test.h"
#include "support/temporary_folder.h"

namespace {

using testing::ElementsAre;

using Duels = DeviceTest;

TEST_F(Duels, ATeamSlotIsChangedThroughTheSideThatShowsIt) {
    TeamDuelData team = TeamDuelData::load();
    // After the swap, side 2 shows slot 3 and hides slot 2. getPlayer2Suit() follows the shown
    // index, so the suit set next lands in players[3] and not in players[2].
    std::swap(team.skinPlayer2UIIndex, team.skinPlayer2HideUIIndex);
    team.getPlayer2Suit() = Suit(3, 3, 1);
    team.players[3].weaponID = 26;
    team.save();
    // The set-up and each player have records of their own, so the changed player is saved besides
    // the team.
    team.players[3].save();

    const TeamDuelData restarted = TeamDuelData::load();
    EXPECT_THAT(restarted.GetUIIndexList(), ElementsAre(0, 1, 3, 2));
    EXPECT_EQ(restarted.getPlayer2Weapon(), 26);
    EXPECT_EQ(restarted.players[3].suitData, Suit(3, 3, 1));
    // The slot that is now hidden keeps its defaults, which shows that the changes did not reach
    // it.
    EXPECT_EQ(restarted.players[2].playerType, TeamBattlePlayerType::AI_Easy);
    EXPECT_EQ(restarted.players[2].teamID, 1);
}

TEST_F(Duels, ADamagedTeamSetUpIsMadePlayable) {
    auto& store = engine::the<engine::Preferences>();
    // Only the bad index is replaced. The map is within range and survives, so one damaged field
    // does not cost the player the whole set-up.
    store.setString("TeamBattleDuelData", R"({"skinPlayer1UIIndex": 7, "map": 4})");
    store.setString("TeamPlayerData1", R"({"uiPlayerIndex": 9, "playerType": 12, "teamID": 4, "weaponID": -1})");

    const TeamDuelData team = TeamDuelData::load();
    EXPECT_THAT(team.GetUIIndexList(), ElementsAre(0, 1, 2, 3));
    EXPECT_EQ(team.map, 4);
    // Not one of the four planted values is left: the slot index is 1 again, the type 12 has
    // become None, and the suit missing from the text has its default.
    EXPECT_THAT(team.players[1], testing::FieldsAre(1, false, TeamBattlePlayerType::None, 0, 0, Suit(46, 46, 5), 1));
}

TEST_F(Duels, AMatchBeginsWithClearedCounters) {
    // Notes the round at the moment the battle is told to start, which proves that the counters
    // are cleared before that call and not after it.
    struct Battle : BattleHooks {
        int roundAtStart = -1;
        void startDuel() override { roundAtStart = GameManager::Instance().round; }
    };
    const Battle& battle = device.provide<BattleHooks, Battle>();
    GameManager& game = GameManager::Instance();
    game.round = game.GaucheVictory = game.DroiteVictory = 3;
    // Time that passes before the match. It must not show up in the game time read at the end,
    // which is 2 after a run of 1.6.
    device.run(5);

    game.startDuel();
    device.run(1.6f);
    EXPECT_EQ(battle.roundAtStart, 0);
    EXPECT_EQ(game.GaucheVictory + game.DroiteVictory, 0);
    EXPECT_EQ(game.GetGameTime(), 2);
}

// A plain TEST without the fixture, since it makes its own devices. The folder is declared outside
// the loop and so outlasts each launch, which ends with its pass.
TEST(StartUp, TheNextLaunchSpeaksTheChosenLanguage) {
    const TemporaryFolder saves;
    for (bool first : {true, false}) {
        TestDevice launch({.assets = {}, .dataFolder = saves.path});
        GameManager::Instance().OnInit();
        EXPECT_EQ(GameManager::Instance().isFirstLaunch, first);
        // The first launch finds no choice and speaks English. Korean is saved only after OnInit
        // has run, so it is the second launch that picks it up.
        EXPECT_EQ(engine::the<engine::Language>().name(), first ? "English" : "Korean");

        UserDataManager::GetInstance().settingSaveData.language = "Korean";
        UserDataManager::GetInstance().SaveSettingSaveData();
    }
}

}  // namespace
