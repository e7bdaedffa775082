/*
 * Checks that host and guest see the same room: choices, names, colours, switches, readiness and
 * ping. A change made on one phone travels to the other, so the tests act on one and look at both.
 * What the guest sends is checked at the host, and the room's switches come from the host and are
 * given back when the guest leaves. The last tests look at the sounds, the colour of the ping and
 * the layout in ten languages.
 */
#include "battle/settings/game_setting_helper.h"
#include "engine/services/language.h"
#include "engine/sound/sound.h"
#include "engine/visual/figure.h"
#include "support/look_checks.h"
#include "support/two_phones.h"
#include "ui/stage/map/map_picker.h"
#include "ui/stage/preview/player_spine.h"

using namespace testing;

namespace {

struct Room : TwoPhones {
    static PlayerSpine& figure(std::string_view path) { return *object(path).below<PlayerSpine>(); }
    // Reads the setting that the battle uses, not the switch on the page, so the two can be
    // compared.
    static bool floats() {
        return GameSettingHelper::Instance().TryGetGameSetting(GameSettingType::NetworkGravity)->IsOpen();
    }
    void pick(std::string_view picker, std::string_view card) {
        for (const std::string_view target : {picker, card, std::string_view("Sheet/Close")}) tap(target);
    }
    void leave() {
        tap("Home");
        // The question offers to stay, so No is the answer that leaves.
        tap("No");
    }
};

TEST_F(Room, EachSeesTheOthersChoicesAlsoAfterAMatch) {
    openRoom();
    EXPECT_TRUE(shown("Right/Empty") && !shown("Right/Player"));
    // Chosen before anybody has joined, so the guest has to be told of it on arrival. The later
    // choices reach a phone that is already in the room.
    pick("LeftPickers/Skins", "Skin1");
    join();
    EXPECT_FALSE(shown("LeftPickers") || reachable("Left/Player/Figure/Tap") || reachable("Gravity"));
    pick("RightPickers/Weapons", "Weapon8");
    tap("Right/Player/Figure/Tap");
    // Whatever colour the tap has led to is what both phones must show from now on.
    const int colour = figure("Right/Player").colorIndex;
    write("Right/Player/Plate/Name", "Cy");
    at(host);
    for (const char* const target : {"Gravity", "MapPicker", "Map4", "Panel/Main"}) tap(target);

    // The second pass looks at the room after a duel that the host has left, which brings both
    // back with their choices intact.
    for (const bool hasFought : {false, true}) {
        if (hasFought) {
            startMatch();
            room().OnRoomBackHome();
            both(1);
        }
        for (Player* const player : {&guest, &host}) {
            at(*player);
            EXPECT_THAT(figure("Left/Player")._skeletonGraphic->worn, Contains("Hero/Hero1"));
            EXPECT_THAT(figure("Right/Player")._skeletonGraphic->worn, Contains("weapon/weapon8"));
            EXPECT_EQ(figure("Right/Player").colorIndex, colour);
            EXPECT_EQ(text("Left/Player/Plate") + text("Right/Player/Plate"), "AdaCy");
            EXPECT_EQ(component<TolvanerUI::MainUI::VyrMapPickerCtrl>("MapPicker").mapID(), 4);
            EXPECT_TRUE(shown("Gravity/On") && shown("Hurt/Off") && floats());
            EXPECT_FALSE(shown("HomePage") || shown("Right/Ready"));
        }
    }
}

TEST_F(Room, TheMatchStartsOnlyWithAGuestWhoIsReady) {
    meet();
    tap("Safe/Start");
    EXPECT_EQ(text("Safe/Start"), "Cancel");
    // Whoever is ready cannot change his choice any more; the picker answers with a hint.
    tap("RightPickers/Weapons");
    EXPECT_THAT(toast(), StartsWith("You are ready."));
    at(host);
    EXPECT_TRUE(shown("Right/Ready") && !shown("GrayStart"));
    // Being ready also hands the host the guest's pool of weapons, from which he draws.
    EXPECT_THAT(lan::duelData().player2WeaponRandomList, Not(IsEmpty()));

    // A second tap takes the readiness back, and the host's grey button then merely explains why
    // nothing starts.
    at(guest);
    tap("Safe/Start");
    at(host);
    tap("GrayStart");
    EXPECT_EQ(toast(), "Not everybody is ready yet.");

    startMatch();
    EXPECT_EQ(scene(), "NetworkDuel");
    at(guest);
    EXPECT_EQ(scene(), "NetworkDuel");
}

TEST_F(Room, OfTwoEqualColoursTheNewcomersGivesWay) {
    meet();
    // The guest returns wishing for the colour that the host already has. At 4 he gets 5, at 5 he
    // gets 4, and at 9 he gets 4 as well; the host keeps his.
    for (const auto& [wanted, given] : {std::pair{4, 5}, {5, 4}, {9, 4}}) {
        leave();
        // Set while he is outside, because he brings the wish along when he joins.
        user().networkDuelData.PlayerSuit()._skinIndex = wanted;
        at(host);
        room().selfRoomPlayer().CmdChangeColorIndex(wanted);
        join();
        for (Player* const player : {&host, &guest}) {
            at(*player);
            EXPECT_EQ(figure("Left/Player").colorIndex, wanted);
            EXPECT_EQ(figure("Right/Player").colorIndex, given);
        }
    }
}

TEST_F(Room, WhatAGuestSendsIsCheckedAndOnlyAboutHimself) {
    meet();
    // Both are taken from the guest's copy of the room, so he sends commands for his own player
    // and for the host's.
    NetworkDuelRoomPlayer &own = room().selfRoomPlayer(), &hosts = *room().roomSlots[0];
    own.CmdChangeWeaponID(999);
    own.CmdChangeSkinID(-3, 5000);
    own.CmdChangeColorIndex(77);
    own.CmdChangePlayerName("<color=#FF0000>B\no</color>");
    hosts.CmdChangeWeaponID(8);
    hosts.CmdPlayerData();
    both();
    at(host);
    // Numbers out of range end as 0. Bo is his name from before and also what remains of the sent
    // one without its tags and line break.
    EXPECT_THAT(room().roomSlots[1]->data(), FieldsAre(1, 0, 0, 0, 0, "Bo"));
    // The commands sent in the host's name have changed nothing.
    EXPECT_EQ(lan::duelData()._player1Weapon, 0);
    EXPECT_EQ(lan::duelData().playerName[0], "Ada");
}

TEST_F(Room, AGuestGetsHisOwnSwitchesBack) {
    openRoom();
    tap("Gravity");
    join();
    // The guest plays by the host's switch while he is in the room, though his own is off.
    EXPECT_TRUE(floats());
    leave();
    openList(guest);
    tap("Panel/Main");
    EXPECT_TRUE(shown("Gravity/Off") && !floats());
}

TEST_F(Room, TheHostHearsWhoComesAndGoes) {
    openRoom();
    engine::Sound& heard = host.device.the<engine::Sound>();
    EXPECT_EQ(heard.timesPlayed("friend_in"), 0);
    join();
    EXPECT_EQ(heard.timesPlayed("friend_in"), 1);
    leave();
    both();
    // Neither opening the room nor the guest's leaving may count as an arrival.
    EXPECT_EQ(heard.timesPlayed("friend_in"), 1);
    EXPECT_EQ(heard.timesPlayed("friend_out"), 1);
}

TEST_F(Room, ThePingTurnsFromGreenToRedWithTheLine) {
    meet();
    startMatch();
    // The ping is the way there and back in milliseconds: 0.05 seconds of delay give 100. The
    // cases sit on the limits, so 200 is still yellow and 202 already red.
    const std::tuple<float, const char*, const char*> cases[] = {
        {0.05f, "100", "green"}, {0.1f, "200", "yellow"}, {0.101f, "202", "red"}};
    for (const auto& [delay, number, colour] : cases) {
        guest.machine.setConditions({.delay = delay});
        both(1.1f);
        const engine::Colour seen = component<engine::Label>("Ping/Label").colour;
        EXPECT_EQ(text("Ping"), number);
        // Little red in the colour means green; with red present, the green part tells yellow from
        // red.
        EXPECT_STREQ(seen.r < 0.5f ? "green" : seen.g > 0.5f ? "yellow" : "red", colour);
    }
}

TEST_F(Room, KeepsTheLookInEveryLanguage) {
    meet();
    tap("Safe/Start");
    for (const char* const language : {"English", "Chinese", "Traditional", "Japanese", "Korean", "Malaysian",
                                       "Indonesian", "Portuguese", "Russian", "Vietnamese"}) {
        engine::the<engine::Language>().set(language);
        EXPECT_THAT(look::problems(object("NetworkPatternPage")), IsEmpty());
    }
}

}  // namespace
