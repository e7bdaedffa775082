// Suits, frames, pendants and maps, and the request for a rating that follows a new one.
#include "data/duel/game_manager.h"
#include "data/red_dot_manager.h"
#include "meta/maps/map_select_manager.h"
#include "meta/progress_test.h"

using namespace meta;
using namespace testing;
using Duel::DuelType;
using Skin::RandomSkinType;

namespace {

// 1 and 2 are owned from the start, 2 unfit for LAN duels; 3 is for two videos, 4 for gold.
struct Skins : ProgressTest {
    Skins() {
        Edit<AvatarConfig>([](AvatarConfig& table) {
            using enum UnlockItemSource;
            table.avatars.clear();
            for (const auto source : {DEFAULT, DEFAULT, DEFAULT, VIDEO, GOLD}) {
                auto& row = table.avatars.emplace_back();
                // The row is already in the list when its number is taken, so the ids run from 0
                // to 4 in the order of the sources above.
                row.id = row.index = static_cast<int>(table.avatars.size()) - 1;
                row.source = source;
                row.pos = row.id == 0 ? 0 : 3;
                row.vTimes = 2;
                row.isWifi = row.id != 2;
            }
        });
    }
};

TEST_F(Skins, VideosUnlockASuitOnceAndItJoinsThePools) {
    // The first of two videos is saved, so after the restart one more is enough.
    EXPECT_FALSE(skins().OnVedioUnlockSkin(3, 1));
    Restart();
    Ids told;
    skins().skinUnlockEvent.add(nullptr, [&](int id) { told.push_back(id); });
    EXPECT_TRUE(skins().OnVedioUnlockSkin(3, 1));
    // Unlocking a suit that is already owned must not tell the listeners again, so 3 is heard
    // once.
    skins().unlockNewSkin(3);
    EXPECT_THAT(told, ElementsAre(3));
    Restart();
    EXPECT_THAT(skins().getUnlockSkinList(), ElementsAre(1, 2, 3));
    EXPECT_THAT(skins().getLockSkinList(), ElementsAre(4));
    // Suit 2 is missing because it is unfit for LAN duels, while 3 has joined the network pool by
    // being unlocked.
    EXPECT_EQ(preferences().getString("BanSkinKeyNetwork"), "1,3");
    EXPECT_TRUE(skins().newHeroSkin());
    EXPECT_TRUE(RedDotManager::Instance().GetRedDotState(RedDotType::changeSkin));
}

// Suits 3 and 4 start out locked. With 3 won the offer can only be 4, and with both won it draws
// from all owned suits, though not from the placeholder 0.
TEST_F(Skins, TheOffersTurnToOwnedSuitsWhenNoneIsLeft) {
    const auto offer = [] { return skins().GetRandomUnlockHeroSkin(); };
    skins().unlockNewSkin(3);
    EXPECT_THAT(Outcomes(offer), ElementsAre(4));
    skins().unlockNewSkin(4);
    EXPECT_TRUE(skins().isUnlockAllHeroSkin);
    EXPECT_THAT(Outcomes(offer), ElementsAre(1, 2, 3, 4));
}

TEST_F(Skins, AnEmptiedPoolGivesWhatItsModeAllowsAndIsFullAfterARestart) {
    // Suit 1 is the only one in the network pool, so taking it out leaves the pool empty. A draw
    // then falls back to the owned suits the mode permits: 1 for the network, 1 and 2 without a
    // role.
    EXPECT_TRUE(skins().SetRandomSkin(RandomSkinType::Network, 1, false));
    EXPECT_FALSE(skins().CanRandomSkin(RandomSkinType::Network, 1));
    EXPECT_FALSE(skins().SetRandomSkin(RandomSkinType::Fusion, 1, true));
    const auto draw = [](RandomSkinType role) {
        Suit suit;
        suit.RandomSuitInUnlock(role, nullptr);
        return suit._avatarIndex;
    };
    EXPECT_THAT(Outcomes([&] { return draw(RandomSkinType::Network); }), ElementsAre(1));
    EXPECT_THAT(Outcomes([&] { return draw(RandomSkinType::None); }), ElementsAre(1, 2));
    Restart();
    // The emptied pool is not carried over: the restart fills it again with what fits.
    EXPECT_TRUE(skins().CanRandomSkin(RandomSkinType::Network, 1));
}

TEST_F(Skins, OrnamentsAreOwnedForGoodAndUnknownOnesShowAsNone) {
    Edit<FrameConfig>([](FrameConfig& table) {
        // Cutting the table to three rows makes frame 4 unknown, so its sprite falls back to frame
        // 0. Of the three, frame 2 with ip 1 is not listed as locked and frame 3 is won, which
        // leaves 1.
        table.frameInfos.resize(3);
        table.frameInfos[0].ip = 0;
        table.frameInfos[1].ip = 1;
        table.frameInfos[2].ip = 0;
    });
    skins().UnlockFrame(3);
    skins().UnlockPendant(2);
    Restart();
    EXPECT_THAT(skins().getLockframeList(), ElementsAre(1));
    EXPECT_TRUE(skins().checkPendantIsUnlock(2));
    EXPECT_EQ(skins().getSkinFrameSprite(3), "frame/frame3");
    EXPECT_EQ(skins().getSkinFrameSprite(4), "frame/frame0");
    EXPECT_EQ(skins().getSkinIconSprite(77), "");
}

TEST_F(Skins, SomethingNewAsksForOneRatingButNotAPendantNorOnTheFirstLaunch) {
    engine::Device& device = engine::device();
    // With the game's time standing still, the request must run on real time to appear at all.
    device.timeScale = 0;
    skins().UnlockFrame(5);
    device.run(1);
    EXPECT_EQ(screens().ratingDialogs, 0) << "without a shop there is nothing to ask for";
    Phone::openShop();

    skins().UnlockPendant(1);
    GameManager::Instance().isFirstLaunch = true;
    skins().UnlockFrame(1);
    device.run(1);
    EXPECT_EQ(screens().ratingDialogs, 0);

    GameManager::Instance().isFirstLaunch = false;
    // Two new things in a row share one request. It is still absent after 0.4 seconds and present
    // after 0.6, so the wait lies between the two.
    skins().unlockNewSkin(4);
    skins().UnlockFrame(2);
    device.run(0.4f);
    EXPECT_EQ(screens().ratingDialogs, 0);
    device.run(0.2f);
    EXPECT_EQ(screens().ratingDialogs, 1);

    // Once the player has rated, a new frame no longer brings up the dialog.
    user().settingSaveData.hasCommented = true;
    skins().UnlockFrame(3);
    device.run(1);
    EXPECT_EQ(screens().ratingDialogs, 1);
}

// 1 to 3 are open, 3 is switched off; 4 is unfit for online duels.
struct Maps : ProgressTest {
    Maps() {
        Edit<MapConfig>([](MapConfig& table) {
            // The table is cut to its first five rows, which keep their ids 1 to 5. Map 5 is
            // locked like 4 but fit for online duels.
            table.maps.resize(5);
            for (auto& row : table.maps) {
                row.source = row.id <= 3 ? UnlockItemSource::DEFAULT : UnlockItemSource::LEVEL_PASS;
                row.isFirstRandom = row.id <= 3;
                row.isDisable = row.id == 3;
                row.isOnline = row.id != 4;
            }
        });
    }
    // The draws pass false, unlike those for the first fights, and the distinct maps they give are
    // collected.
    static std::set<int> Drawn(DuelType mode) {
        return Outcomes([&] { return MapSelectManager::GetInstance().GetRandomMap(mode, false); });
    }
};

TEST_F(Maps, AnUnlockedMapIsDrawnWhereItFits) {
    Ids told;
    maps().mapUnlockEvent.add(nullptr, [&](int id) { told.push_back(id); });
    // Map 0, the owned map 1, the second 4 and the unknown 99 all pass without an event, so 4 is
    // heard once.
    for (const int id : {0, 1, 4, 4, 99}) maps().unlock(id);
    EXPECT_THAT(told, ElementsAre(4));
    Restart();
    EXPECT_FALSE(maps().isUnlock(5));
    // The new map 4 joins the team battles but not the fusion duels, which need a map fit for
    // online play. Map 3 appears in neither because it is switched off.
    EXPECT_THAT(Drawn(DuelType::TeamBattle), ElementsAre(1, 2, 4));
    EXPECT_THAT(Drawn(DuelType::Fusion), ElementsAre(1, 2));

    // The saved choice holds map 2 alone. Winning map 5 adds it to that choice without bringing
    // map 1 back.
    preferences().setString("OnlineMapRandomKey", "2");
    maps().unlock(5);
    EXPECT_THAT(MapSelectManager::GetInstance().OnlineMapRandomList(), ElementsAre(2, 5));
}

TEST_F(Maps, TheFirstTwoFightsShowBothFirstMaps) {
    maps().UnlockAll();
    const int first = MapSelectManager::GetInstance().GetRandomMap(DuelType::One, true);
    // Ordinary draws in between must not use up the second of the first maps, and the restart must
    // not forget which one was shown. The two fights are also in different modes, so the sequence
    // is shared between them.
    Drawn(DuelType::One);
    Restart();
    const int second = MapSelectManager::GetInstance().GetRandomMap(DuelType::Two, true);
    EXPECT_THAT((Ids{first, second}), UnorderedElementsAre(1, 2));
}

}  // namespace
