/*
 * Checks how a map is chosen, from the small picker on a mode page to the full view with its cards
 * and back. A pick must reach the record of the page it was made on, except in a LAN room, where
 * it goes to a callback instead. Locks, texts and the changing pictures of a random map are tested
 * by calling the picker directly as well as by taps. Map 4 serves as the locked map throughout.
 */
#include "battle/modes/team_battle_manager.h"
#include "meta/maps/map_manager.h"
#include "stage_test.h"
#include "support/all_maps.h"
#include "support/look_checks.h"
#include "ui/stage/map/map_picker.h"
#include "ui/stage/openers.h"

using namespace std::string_literals;
using namespace testing;
using Duel::DuelType;
using TolvanerUI::MainUI::VyrMapPickerCtrl;

namespace {

struct Maps : StageTest {
    static constexpr int ofChapterOne = 4;  // locked for a new player

    static VyrMapPickerCtrl& picker() { return component<VyrMapPickerCtrl>("MapPicker"); }
    // Looks once a second and collects the different pictures seen, so a result of one element
    // means that the picture never changed at those moments.
    std::set<std::string> picturesIn(int seconds) {
        std::set<std::string> pictures;
        for (int second = 0; second < seconds; ++second) {
            wait(1);
            pictures.insert(picker().mapImage->picture);
        }
        return pictures;
    }
};

TEST_F(Maps, APickGoesToTheSetUpOfThePageByEitherWayOut) {
    // Each row names a page, a card and a way out; Close keeps the pick just as Main does.
    const std::tuple<void (*)(), const char*, const char*> picks[] = {
        {UIHandler::ShowFunPatternPage, "Map2", "Panel/Main"},
        {UIHandler::ShowFunTwoPlayerPage, "Map5", "Panel/Close"},
        {UIHandler::ShowTeamBattlePage, "Map25", "Panel/Main"}};
    for (const auto& [opener, card, wayOut] : picks) {
        open(opener);
        tap("MapPicker");
        tap(card);
        // Read now, because the card is gone once the view is left.
        const std::string name = text(card);
        tap(wayOut);
        EXPECT_FALSE(shown("MapSelectView"));
        EXPECT_EQ(text("MapPicker/Title"), name);
    }
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("map_close"), EndsWith("enter_type=e_5"))));
    EXPECT_EQ(saved().funDuelData.map, 2);
    EXPECT_EQ(saved().twoPlayerFunDuelData.map, 5);
    EXPECT_EQ(TeamDuelData::load().map, 25);
}

TEST_F(Maps, ALockedMapLeadsToThePassAndCanBePickedOnceItIsWon) {
    open(UIHandler::ShowFunPatternPage);
    tap("MapPicker");
    tap("Map4");
    EXPECT_EQ(settings().funDuelData.map, 0);
    // Removes the pass by hand to get back to the cards beneath it.
    object("LevelPassView").destroy();

    // Unlocked while the view is open: the lock must vanish from the card without reopening.
    Map::MapManager::GetInstance().unlock(ofChapterOne);
    EXPECT_FALSE(shown("Map4/Lock"));
    tap("Map4");
    EXPECT_EQ(settings().funDuelData.map, ofChapterOne);
}

TEST_F(Maps, EveryNameAndDescriptionFitsInEveryLanguage) {
    // Otherwise a tap on a locked map would lead to the pass instead of picking it.
    Map::MapManager::GetInstance().UnlockAll();
    open(UIHandler::ShowFunPatternPage);
    tap("MapPicker");
    look::Problems problems;
    for (const int map : allMapIds()) {
        tap(engine::format("Map{0}", map));
        // Updates the page's own picker directly, since the view stays open for the whole loop.
        picker().updateMapImage(map);
        for (const auto& language : engine::Language::names) {
            engine::the<engine::Language>().set(std::string(language));
            // The suffixes give the literals the same type as the formatted name, which a braced
            // list in a loop requires.
            for (const std::string& part : {engine::format("Map{0}", map), "Contents/Chosen"s, "MapPicker"s})
                look::checkTexts(object(part), problems);
        }
    }
    EXPECT_THAT(problems, IsEmpty());
}

TEST_F(Maps, ALockedMapShowsItsChapterExceptInRooms) {
    open(UIHandler::ShowFunPatternPage);
    picker().updateMapImage(ofChapterOne);
    EXPECT_TRUE(shown("Window/Lock"));
    EXPECT_EQ(text("LockTip"), "Clear chapter 1");
    for (const DuelType room : {DuelType::NetworkTwo, DuelType::Fusion}) {
        GameManager::Instance().duelType = room;
        // Called again because the lock is decided when the picture is updated, not when the duel
        // type changes.
        picker().updateMapImage(ofChapterOne);
        EXPECT_FALSE(shown("Window/Lock") || shown("LockTip"));
    }
}

TEST_F(Maps, RandomLeafsThroughMapsAlsoAfterABoardUntilOneIsChosen) {
    open(UIHandler::ShowFunPatternPage);
    pickFromBoard("LeftPickers/Weapons", "Weapon8");
    EXPECT_THAT(picturesIn(12), SizeIs(Gt(1)));
    // Choosing map 2 ends the leafing: five looks in a row find the same picture, and it must be
    // fully opaque.
    picker().updateMapImage(2);
    EXPECT_THAT(picturesIn(5), ElementsAre("MapIcon/map_icon_2"));
    EXPECT_EQ(picker().mapImage->colour.a, 1);
}

TEST_F(Maps, InALanRoomOnlyTheHostChoosesAndThePageIsTold) {
    open(UIHandler::ShowFunPatternPage);
    GameManager::Instance().duelType = DuelType::NetworkTwo;
    // No map has this number, so any call of the callback would show.
    int told = -1;
    picker().onChanged = [&](int map) { told = map; };
    picker().SetNetworkClickState(false);
    // Pressed directly; a guest's press must open nothing.
    component<engine::Button>("MapPicker").press();
    wait();
    EXPECT_FALSE(shown("MapSelectView"));

    picker().SetNetworkClickState(true);
    tap("MapPicker");
    tap("Map4");
    tap("Panel/Main");
    // Map 4 is locked for a new player, yet in a room it can be picked.
    EXPECT_EQ(told, ofChapterOne);
    // The stored two-player record stays at 0: in a room the pick is only passed on to the page.
    EXPECT_EQ(settings().twoPlayerFunDuelData.map, 0);
}

}  // namespace
