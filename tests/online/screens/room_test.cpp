/*
 * Puts a host and a guest in one room and checks on both devices that choices, rules, readiness,
 * emojis and departures arrive. The fixture opens Ada's room and lets Bo join before each test, so
 * a test begins with Bo in use and seated on the right as player 1. From there use() switches
 * devices: one acts, the other is read. The host owns the rules, and weapons are random at first,
 * so tests that need a chosen weapon call letPlayersChooseWeapons. The longest test goes on
 * through two fights and back to the room.
 */
#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "battle/round/game_begin.h"
#include "data/configs/weapon_config.h"
#include "engine/services/parse.h"
#include "engine/sound/sound.h"
#include "engine/visual/camera.h"
#include "engine/visual/clips.h"
#include "engine/visual/figure.h"
#include "meta/gold/gold_manager.h"
#include "meta/skins/skin_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "meta/weapons/weapon_rows.h"
#include "online/match/fusion_game_manager.h"
#include "online/session/fusion_user_data.h"
#include "online_screen_test.h"
#include "platform/bridge/handset.h"
#include "support/temporary_folder.h"
#include "ui/packs/pack_item.h"
#include "ui/stage/map/map_picker.h"
#include "ui/stage/preview/player_spine.h"

using namespace engine;
using namespace testing;

namespace {

// These are ids: 8 appears again in the tile Weapon8 and the picture weapon/weapon8, and 46 in the
// tile Skin46.
constexpr int bat = 8, someSuit = 46;
constexpr const char* roomPage = "FusionOnlinePatternPage";

struct Room : OnlineScreenTest {
    // The members declared at the end of the struct are complete before this body runs, so both
    // games exist here. joinFromList leaves Bo in use.
    Room() {
        openRoom(ada);
        station("room-alone", roomPage);
        joinFromList(*bo);
    }
    ~Room() override { endYoungestGame(); }  // before its folder goes

    // Left is the host's card and Right the guest's, on both devices. The list holds picture names
    // such as weapon/weapon8.
    static std::vector<std::string> wornOn(const std::string& side) {
        return component<PlayerSpine>(side + "/Card/Figure")._skeletonGraphic->worn;
    }
    static int colourOn(const std::string& side) { return component<PlayerSpine>(side + "/Card/Figure").colorIndex; }
    // The bubble is judged by its scale, because it can be in the tree without being visible. The
    // threshold lies a little below full size.
    static bool isSpeaking(const std::string& emojis) { return object(emojis + "/Bubble").scale().x > 0.9f; }
    // The rule is the host's, so Ada must tap it. The tap toggles: a second call would make
    // weapons random again. Bo is in use afterwards.
    void letPlayersChooseWeapons() {
        use(ada);
        tap("RandomWeapon", 1.2f);
        use(*bo);
    }

    // Members are built in this order: the folder must come before Bo, who stores his game in it.
    // The markup in his name must not reach the other player's screen.
    TemporaryFolder save;
    Game& ada = addPlayer("Ada");
    Game* bo = &addPlayer("<color=#FF0000>Bo", save.path);
};

}  // namespace

TEST_F(Room, TheOtherDeviceFollowsEveryChoiceAtOnceAndARestartKeepsIt) {
    letPlayersChooseWeapons();
    EXPECT_FALSE(shown("LeftPickers"));
    EXPECT_NE(colourOn("Left"), colourOn("Right")) << "though both are new";
    tap("Right/Card/Figure/Tap");
    // The colour is read after the tap on the figure, so that Ada's device and the restarted game
    // are compared with the final choice.
    const int colour = colourOn("Right");
    tap("RightPickers/Skins");
    tap(format("Skin{0}", someSuit));
    tap("RightPickers/Weapons", 3);
    tap("Weapon8", 0.2f);
    const std::vector<std::string> worn = wornOn("Right");
    EXPECT_THAT(worn, Contains("weapon/weapon8"));

    use(ada);
    EXPECT_EQ(wornOn("Right"), worn);
    EXPECT_EQ(colourOn("Right"), colour);
    EXPECT_NE(colourOn("Left"), colour);
    EXPECT_EQ(text("Right/Card/Plate/PlayerName"), "Bo");
    // Bo still has the weapon sheet open, and Ada sees that he is choosing until he closes it.
    EXPECT_TRUE(shown("Right/Card/Figure/Choosing"));
    station("room-host", roomPage);
    use(*bo);
    station("room-board", roomPage);
    tap("Sheet/Close");
    use(ada);
    EXPECT_FALSE(shown("Choosing"));

    endYoungestGame();
    // The old pointer died with its game. The fixture's destructor ends the youngest game, so the
    // restarted Bo must again be the last one added.
    bo = &addPlayer("Bo", save.path);
    // A full room offers no Join button, so Bo can return only after Ada's room has given up the
    // seat of the game that ended.
    wait(15);
    joinFromList(*bo);
    EXPECT_EQ(wornOn("Right"), worn);
    EXPECT_EQ(colourOn("Right"), colour);
}

TEST_F(Room, TheBoardOffersOnlyOnlineWeaponsAndOneThatIsBoughtIsWorn) {
    constexpr int forGold = 10;
    letPlayersChooseWeapons();
    // The gold goes to Bo, whom letPlayersChooseWeapons left in use.
    Gold::GoldManager::getInstance().addGold(1000);
    // The bat is withdrawn from online play before the sheet opens, so its tile must be missing.
    ConfigsManager::getInstance().table<WeaponConfig>().weapons[bat].isOnline = false;
    tap("RightPickers/Weapons", 3);
    EXPECT_FALSE(shown("Weapon8"));
    tap(format("Weapon{0}", forGold));
    tap("Ways/Buy");
    tap("GetItemDialog/Panel/Main");
    // Looking on Ada's device proves two things at once: the purchase was put on without another
    // tap, and the choice was sent.
    use(ada);
    EXPECT_THAT(wornOn("Right"), Contains("weapon/weapon10"));
}

TEST_F(Room, TheRulesAreTheHostsAndLeaveTheGuestsOwnChoicesAlone) {
    // This is Bo's own map choice, which must outlast whatever the host decides for the room.
    FusionUserData::GetInstance().Mapindex = 3;
    tap("RightPickers/Weapons", 3);
    // With random weapons the sheet may still be opened; the notice comes when a weapon is tapped.
    EXPECT_THAT(toasts(), IsEmpty());
    tap("Weapon8");
    EXPECT_THAT(toasts(), ElementsAre(said("UI/ONLINE/ROOM/ACTWEAPON")));
    letPlayersChooseWeapons();
    tap("Weapon8");
    tap("Sheet/Close");
    // As a guest Bo can neither switch the rule nor open the map view, so RandomMap stays true.
    tap("RandomMap");
    tap("MapPicker");
    EXPECT_TRUE(FusionGameManager::Instance()->RandomMap);
    EXPECT_FALSE(shown("MapSelectView"));

    use(ada);
    tap("MapPicker");
    tap("Map5");
    tap("MapSelectView/Panel/Main", 1.2f);
    use(*bo);
    // Ada's choice has reached Bo's picker. Her tap on RandomMap in the loop below brings it back
    // to 0.
    EXPECT_EQ(component<TolvanerUI::MainUI::VyrMapPickerCtrl>("MapPicker").mapID(), 5);
    station("room-guest", roomPage);

    // Ada switches both rules back to random, one after the other, and both players must be told
    // once for each.
    for (const auto& [rule, notice] : {std::pair{"RandomWeapon", "ACTWEAPON"}, {"RandomMap", "ACTMAP"}}) {
        use(ada);
        tap(rule);
        for (Game* const game : {&ada, bo}) {
            use(*game);
            EXPECT_THAT(toasts(), ElementsAre(said(std::string("UI/ONLINE/ROOM/") + notice)));
        }
        // Without this pause the first notice could still be on screen and ElementsAre would find
        // two.
        wait(1);
    }
    EXPECT_EQ(component<TolvanerUI::MainUI::VyrMapPickerCtrl>("MapPicker").mapID(), 0);
    EXPECT_THAT(wornOn("Right"), Not(Contains("weapon/weapon8")));
    // The room now shows neither the bat nor map 3, but Bo's stored choices are still 8 and 3.
    EXPECT_EQ(FusionUserData::GetInstance().Weaponindex.get(), bat);
    EXPECT_EQ(FusionUserData::GetInstance().Mapindex.get(), 3);
}

TEST_F(Room, NobodyStartsWithoutAGuestWhoIsStillReady) {
    use(ada);
    EXPECT_FALSE(reachable("Safe/Start"));
    use(*bo);
    tap("Safe/Ready", 0.2f);
    EXPECT_EQ(text("Safe/Ready"), said("Wifi/Cancel"));
    use(ada);
    EXPECT_TRUE(shown("IsReady"));
    station("room-ready", roomPage);
    // No time passes between Ada's start and Bo's tap, which now means cancel. The start must lose
    // this race and leave the state at Room.
    tap("Safe/Start", 0);
    use(*bo);
    tap("Safe/Ready", 2);
    EXPECT_EQ(FusionGameManager::State().Current, GameState::EGameState::Room);
}

TEST_F(Room, BothFightTalkComeBackAndFightAgainWithOtherChoices) {
    constexpr int shovel = 11, pointsToWin = 5;
    // Seat 0 is the host and 1 the guest. The pointer is not checked, so call this during a fight.
    const auto fighter = [](int seat) -> Fighter& { return *Fighters::Instance().withIndex(seat); };
    // False after 20 seconds without a running round. The existence of GameBegin is tested first,
    // as there is none in the room.
    const auto awaitFight = [] {
        return waitUntil([] { return GameBegin::GetInstance() && Fighters::roundRuns(); }, 20);
    };
    // Leaves Ada in use, so the checks after a call look at the receiving device.
    const auto sendEmoji = [this] {
        use(*bo);
        tap("GuestEmojis/Safe/Button");
        look::keepPictures("match-picker");
        tap("Emoji10");
        use(ada);
        EXPECT_TRUE(isSpeaking("GuestEmojis"));
    };
    letPlayersChooseWeapons();
    // The second pass fights with the shovel, which shows that a rematch takes the new choice and
    // not the line-up of the first fight.
    for (const int weapon : {bat, shovel}) {
        use(*bo);
        tap("RightPickers/Weapons", 3);
        tap(format("Weapon{0}", weapon));
        tap("Sheet/Close");
        tap("Safe/Ready");
        use(ada);
        tap("Safe/Start");
        ASSERT_TRUE(awaitFight());
        EXPECT_EQ(GameBegin::lineup().entrants.at(1).weapon, weapon);

        sendEmoji();
        const Area view = Camera::view();
        // Turns the head's place in the world into one on the sheet: its share of the camera's
        // view times the sheet's width. With a view from -10 to 10, a head at 5 and a sheet 1000
        // wide, that is 15 / 20 * 1000 = 750.
        const float headAcross = (fighter(1).tranHead->position().x - view.min.x) / view.size().x * the<Sheet>().size.x;
        EXPECT_NEAR(middle("GuestEmojis/Bubble").x, headAcross, 60);
        look::keepPictures("match-bubble");

        use(*bo);
        // Bo's fighter dies until the host has five points. The score is tested first, so that
        // after the last point nobody waits 20 seconds for a round that does not come; awaitFight
        // also ends the loop if the next round fails to start.
        while (PlayerRegistry::GetPlayer(0)->playerScore < pointsToWin && awaitFight()) {
            fighter(1).die();
            wait(1);
        }
        ASSERT_TRUE(waitUntil([] { return shown("Center/Result"); }));
        sendEmoji();
        EXPECT_LT(distance(middle("GuestEmojis/Bubble"), middle("Result/Guest")), 300);
        look::keepPictures("match-result");

        // An invitation waits for the menus.
        the<platform::Handset>().launchLink = "tolvaner://platformapi/startapp?";
        engine::device().pause(false);
        EXPECT_FALSE(shown("FusionInviteView"));
        await("FusionInviteView/Panel/Close");
        wait();
        tap("FusionInviteView/Panel/Close");
        // Readiness does not carry over from the last fight: Start is grey for Ada, and Bo's
        // button offers Ready again.
        EXPECT_TRUE(shown("GreyStart"));
        EXPECT_GT(parseInt(text("Left/Card/Plate/Medals")), 0);
        use(*bo);
        await("Safe/Ready");
        EXPECT_EQ(text("Safe/Ready"), said("Wifi/Ready"));
    }
}

TEST_F(Room, AnEmojiShowsOverItsSenderOnBothDevicesForTwoSeconds) {
    // An emoji that is a plain picture, in contrast to the animated number 10.
    constexpr int still = 2;
    tap("GuestEmojis/Safe/Button");
    // Bo has only the guest's emoji button; the host's must be hidden on his device.
    EXPECT_FALSE(shown(roomPage + std::string("/Emojis/Safe/Button")));
    tap("Tab2");
    station("room-emojis", "GuestEmojis");
    tap("Emoji10");
    EXPECT_FALSE(shown("GuestEmojis/Safe/Picker"));
    EXPECT_TRUE(isSpeaking("GuestEmojis"));
    use(ada);
    EXPECT_TRUE(isSpeaking("GuestEmojis"));
    EXPECT_FALSE(isSpeaking("Emojis"));
    // Null if the bubble holds no animation, hence the ASSERT before it is used.
    const Clips* const clips = object("GuestEmojis/Bubble").below<Clips>();
    ASSERT_TRUE(clips);
    EXPECT_TRUE(clips->isPlaying());
    EXPECT_THAT(clips->object->need<Figure>().worn, ElementsAre("laugh"));
    EXPECT_LT(distance(middle("GuestEmojis/Bubble"), middle("Right/Card/Figure")), 240);
    look::keepPictures("room-bubble");
    // Just past the two seconds, so the bubble must have shrunk again.
    wait(2.1f);
    EXPECT_FALSE(isSpeaking("GuestEmojis"));

    // Sent as player 1 on Ada's device, without the picker. The still picture must replace the
    // laugh, whose Clips would otherwise remain in the same bubble.
    PlayerRegistry::GetPlayer(1)->OnSendEmoji(still);
    EXPECT_EQ(component<Image>("GuestEmojis/Bubble/Picture").picture, "EmojiSprite/emoji_thumb_up");
    EXPECT_FALSE(object("GuestEmojis/Bubble").below<Clips>());
}

TEST_F(Room, AGuestWhoIsSentOutFindsAClearHomePageAndTheHostWaitsAgain) {
    // Bo is in the shop when he is sent out, so both that page and the room must go for HomePage
    // to be the sole page left.
    tap("Right/Shop");
    use(ada);
    // Sounds are counted on Ada's device: one for Bo's arrival and, after the kick, one for his
    // departure.
    EXPECT_EQ(the<Sound>().timesPlayed("friend_in"), 1);
    tap("Kick");
    EXPECT_THAT(text("AlertDialog/Panel/Contents"), HasSubstr("Bo"));
    tap("Answers/Yes", 1);
    EXPECT_TRUE(shown("Nobody"));
    EXPECT_FALSE(shown("Kick"));
    EXPECT_EQ(the<Sound>().timesPlayed("friend_out"), 1);
    use(*bo);
    EXPECT_TRUE(shown("OnlineErrorView"));
    EXPECT_THAT(ui::pageLayer()->children(), ElementsAre(testing::Field(&Object::name, "HomePage")));
}

TEST_F(Room, ClosesForBothWhenTheHostGoesHomeOrNobodyHasFoughtForTenMinutes) {
    use(ada);
    hand::key("Escape", 0.5f);
    // With a guest present the question is about disbanding the room; alone, further below, Ada is
    // asked about a mere exit.
    EXPECT_EQ(text("AlertView/Panel/Contents"), said("UI/ONLINE/ROOMACT/Disband"));
    tap("Answers/Yes", 1);
    EXPECT_TRUE(reachable("Modes/Fight"));
    use(*bo);
    EXPECT_FALSE(shown(roomPage));

    openRoom(ada);
    hand::key("Escape", 0.5f);
    EXPECT_EQ(text("AlertView/Panel/Contents"), said("UI/ONLINE/ROOMACT/Exit")) << "there is no guest yet";
    tap("Answers/No", 1);
    // Ten minutes in seconds. The answer No kept the room open, so it is this wait that closes it.
    wait(600);
    EXPECT_EQ(text("AlertDialog/Panel/Contents"), said("UI/ONLINE/LOBBY/DESTROYROOM"));
    EXPECT_FALSE(matchmaker().isInRoom());
}
