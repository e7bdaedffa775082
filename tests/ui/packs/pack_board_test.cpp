/*
 * Opens the board on which both sides choose weapons and suits before a duel, and checks its
 * lists, purchases, random pools, red dots and the way it hides its surroundings. A test prepares
 * the duel record, prices or ownership, calls open with a mode and then taps pickers and cards by
 * name. What the board announces arrives in picks through two listeners, while cards and chosen
 * read the open list back from the screen. The board only announces a choice and does not always
 * write it to the record, so the two are checked separately.
 */
#include "data/duel/team_duel_data.h"
#include "engine/storage/preferences.h"
#include "support/look_checks.h"
#include "support/shop_test.h"
#include "ui/common/networks/lan_hooks.h"
#include "ui/packs/weapon_and_skin_pack.h"
#include "ui/stage/preview/player_spine.h"

using namespace engine;
using namespace testing;
using Duel::DuelType;
using Weapon::RandomWeaponType;

namespace {

struct PackBoard : ShopTest {
    // Marks the weapon list as already introduced. Otherwise its first opening would start the
    // gliding tour, which one test below brings back by removing this entry.
    PackBoard() { the<Preferences>().setInt("FIRST_SHOW_WEAPON", 1); }

    // Replaces any earlier board, so that names looked up on the screen belong to one board only.
    // The mode is stored in the GameManager and in the board before init reads the data. The
    // listeners join after init and belong to this board alone, so every call has to add them
    // again.
    void open(DuelType mode, Duel::IDuelData* data = nullptr) {
        if (board) board->object->destroy();
        GameManager::Instance().duelType = mode;
        board = ui::openPage<Pack::WeaponAndSkinPack>("UI/Pack/WeaponAndSkinPack");
        board->duelType = mode;
        board->init(data ? data : &record);
        board->onWeaponChosen.add(nullptr, [this](bool left, int id) { note("weapon", left, id); });
        board->onSkinChosen.add(nullptr, [this](bool left, int id) { note("suit", left, id); });
    }

    // Gives one line for each announcement, such as "right weapon 8", so that a test can compare
    // side, kind, id and order in a single list.
    void note(const std::string& what, bool left, int id) {
        picks.push_back(format("{0} {1} {2}", left ? "left" : "right", what, id));
    }

    /// The ids on the open panel's cards, in their order.
    static std::vector<int> cards(bool onlyChosen = false) {
        // Reads the cards as they lie under Cards, with 0 for the random one. With onlyChosen set,
        // a card counts only while its selection mark is active.
        std::vector<int> ids;
        for (const Pack::PackItem* const cell : object("Cards").allBelow<Pack::PackItem>())
            if (!onlyChosen || cell->selected->active()) ids.push_back(cell->index);
        return ids;
    }
    static std::vector<int> chosen() { return cards(true); }

    Duel::FunPatternDuelData record;
    engine::Ref<Pack::WeaponAndSkinPack> board;
    // Not emptied by open: a test that opens several boards finds the announcements of all of them
    // here.
    std::vector<std::string> picks;
};

// Reports readiness for either value of its argument, so the test needs no second machine.
struct ReadyGuest : ui::LanHooks {
    bool NetworkPlayerIsReady(bool) override { return true; }
};

}  // namespace

TEST_F(PackBoard, OpensOnTheStoredChoiceAndTellsOnlyOfTaps) {
    // Neither in the first rows nor the default, so the list must both mark this weapon and scroll
    // to it, which reachable checks.
    record.player2Weapon = 73;
    open(DuelType::One);
    tap("RightPickers/Weapons");
    EXPECT_THAT(chosen(), ElementsAre(73));
    EXPECT_TRUE(reachable("Weapon73"));
    EXPECT_THAT(picks, IsEmpty());

    tap("Weapon8");
    // Tapping the chosen card again changes nothing: picks holds "right weapon 8" only once.
    tap("Weapon8");
    EXPECT_THAT(chosen(), ElementsAre(8));
    // The right side reports e_2; the left one reports e_1, as the purchase test below shows.
    EXPECT_THAT(event("weapon_click"), HasSubstr("weapon_num=w_8 enter_type=e_2 param1=p_1"));
    tap("RightBoard/Sheet/Close");
    tap("LeftPickers/Skins");
    // The suit that a fresh record wears, since this test sets only the weapon.
    EXPECT_THAT(chosen(), ElementsAre(46));
    tap("Skin2");
    tap("Skin0");
    EXPECT_THAT(chosen(), ElementsAre(0));
    EXPECT_THAT(picks, ElementsAre("right weapon 8", "left suit 2", "left suit 0"));
}

TEST_F(PackBoard, ListsRandomThenOwnedThenLockedAndLeavesOutWhatTheModeLacks) {
    weaponRow(1).isDisable = true;
    weaponRow(3).isSecret = true;
    // Without isWifi both weapons stay in the list for DuelType::One but drop out of NetworkTwo.
    // Rows 1 and 3 are left out already in the first mode, one as disabled and one as secret.
    weaponRow(ownedWeapon).isWifi = weaponRow(lockedWeapon).isWifi = false;
    open(DuelType::One);
    tap("LeftPickers/Weapons");
    const std::vector<int> ids = cards();
    EXPECT_EQ(ids.front(), 0);
    // True if no unlocked card comes after a locked one. The random card 0 stands first and so
    // must count as unlocked too.
    EXPECT_TRUE(std::ranges::is_partitioned(ids, [](int id) { return !weapons().isLocked(id); }));
    EXPECT_THAT(ids, AllOf(IsSupersetOf({ownedWeapon, lockedWeapon}), Each(Not(AnyOf(1, 3)))));

    open(DuelType::NetworkTwo);
    tap("LeftPickers/Weapons");
    EXPECT_THAT(cards(), Each(Not(AnyOf(ownedWeapon, lockedWeapon))));
}

TEST_F(PackBoard, InRanksAllOwnedWeaponsTakePartAndOnlyLockedCardsAct) {
    open(DuelType::Rank);
    EXPECT_FALSE(shown("RightPickers/Weapons"));
    tap("LeftPickers/Weapons");
    EXPECT_FALSE(shown("Weapon0"));
    EXPECT_FALSE(shown("Pool"));
    // An owned weapon cannot be picked or dropped in this mode, so the tap leaves picks empty.
    tap("Weapon8");
    user().gold = 1000;
    tap("Weapon10");
    tap("Ways/Buy");
    tap("GetItemDialog/Panel/Main");
    EXPECT_THAT(picks, IsEmpty());
    // Eq compares the order as well: the cards marked as chosen must be the owned weapons just as
    // the manager lists them, the newly bought one included.
    EXPECT_THAT(chosen(), AllOf(Contains(lockedWeapon), Eq(weapons().getUnlockedWeapoinList(false, false))));
}

TEST_F(PackBoard, ABoughtWeaponMovesAmongTheOwnedAndIsTakenIfAccepted) {
    offerWeapon(lockedWeapon, UnlockItemSource::GOLD, 30);
    offerWeapon(5, UnlockItemSource::GOLD, 40);
    user().gold = 100;
    record.player1Weapon = ownedWeapon;
    open(DuelType::One);
    tap("LeftPickers/Weapons");
    EXPECT_EQ(text("Weapon5/Price"), "40");
    tap("Weapon5");
    EXPECT_THAT(event("weapon_click"), HasSubstr("enter_type=e_1"));
    tap("Ways/Buy");
    // Closing the dialog refuses the new weapon: it is owned, sorted among the unlocked cards and
    // part of the pool, but the old choice remains. For weapon 10 the Main button accepts, and
    // only that is announced.
    tap("GetItemDialog/Panel/Close");
    EXPECT_THAT(chosen(), ElementsAre(ownedWeapon));
    EXPECT_TRUE(shown("Weapon5/Pool"));
    EXPECT_FALSE(shown("Weapon5/Lock") || shown("Weapon5/Price"));
    EXPECT_TRUE(std::ranges::is_partitioned(cards(), [](int id) { return !weapons().isLocked(id); }));

    tap("Weapon10");
    tap("Ways/Buy");
    tap("GetItemDialog/Panel/Main");
    EXPECT_THAT(picks, ElementsAre("left weapon 10"));
    EXPECT_THAT(chosen(), ElementsAre(lockedWeapon));
    // 100 - 40 for weapon 5 - 30 for weapon 10.
    EXPECT_EQ(gold(), 30);
    EXPECT_FALSE(shown("Dot")) << "the player has seen them arrive";
}

TEST_F(PackBoard, LookingAtALockedSuitLeavesAnOwnedOneOn) {
    constexpr int owned = 46;
    record._player1Suit.ResetSuit(owned, owned, 4);
    open(DuelType::One);
    tap("LeftPickers/Skins");
    tap("Skin7");
    EXPECT_TRUE(shown("UnlockDialog"));
    // The worn suit is owned, so opening the dialog for suit 7 neither changes the record nor
    // announces anything. With a worn suit that is not owned the outcome differs, as a later test
    // shows.
    EXPECT_EQ(record._player1Suit._avatarIndex, owned);
    EXPECT_THAT(picks, IsEmpty());
}

TEST_F(PackBoard, AHeadAndABodyAreWornTogetherUntilAWholeSuitIsPicked) {
    constexpr int head = 1, otherHead = 2, body = 3, whole = 46;
    // Slot 1 makes a suit a head and slot 2 a body. They are unlocked too, because tapping a
    // locked card would open a dialog instead of picking it.
    for (const auto& [id, slot] : {std::pair{head, 1}, {otherHead, 1}, {body, 2}}) {
        ConfigsManager::getInstance().table<AvatarConfig>().avatars[id].pos = slot;
        Skin::SkinManager::getInstance().unlockNewSkin(id);
    }
    const auto figure = ui::openPage<PlayerSpine>("UI/Stage/PlayerSpine");
    open(DuelType::One);
    Suit& suit = record._player1Suit;
    // The figure is what writes the choice into the record. It has to be connected after open,
    // which has just created the board.
    board->onSkinChosen.add(nullptr, [&](bool, int id) { figure->ChooseSuit(suit, id); });
    tap("LeftPickers/Skins");
    // Follows one outfit: head 1 alone, then with body 3, then head 2 in place of head 1 while the
    // body stays, and finally 46, which replaces both.
    for (const auto& [pick, worn] :
         {std::pair{head, std::set{head}}, {body, {head, body}}, {otherHead, {otherHead, body}}, {whole, {whole}}}) {
        tap(format("Skin{0}", pick));
        EXPECT_THAT(chosen(), UnorderedElementsAreArray(worn));
        // A suit worn alone stands in both fields, and the set folds them into one element: 1 and
        // 1 become {1}, while head 1 with body 3 stays {1, 3}.
        EXPECT_EQ((std::set{suit._avatarIndex, suit._dressIndex}), worn);
    }
}

TEST_F(PackBoard, AskingForALockedSuitTakesOffOneThatIsNotOwned) {
    offerSuit(lockedSuit, UnlockItemSource::VIDEO, 0, 2);
    // Starts with a suit on that the player does not own. Asking for it puts the random choice 0
    // in its place and announces that, before any video is watched.
    record._player1Suit.ResetSuit(lockedSuit, lockedSuit, 4);
    open(DuelType::One);
    tap("LeftPickers/Skins");
    tap("Skin7");
    EXPECT_EQ(record._player1Suit._avatarIndex, 0);
    EXPECT_THAT(picks, ElementsAre("left suit 0"));
    tap("Ways/Video");
    // One of the two videos has been watched; the second unlocks the suit.
    EXPECT_EQ(text("Skin7/Videos"), "<color=#FED336>1</color>/2");
    tap("Ways/Video");
    tap("GetSkinDialog/Panel/Main");
    EXPECT_FALSE(shown("Skin7/Lock"));
    // Unlike a weapon that is accepted, the suit just won is not put on: 0 stays chosen.
    EXPECT_THAT(chosen(), ElementsAre(0));
}

TEST_F(PackBoard, WhatThePassGivesLeadsToThePass) {
    offerWeapon(lockedWeapon, UnlockItemSource::ADVANCED_LEVEL_PASS);
    open(DuelType::One);
    tap("LeftPickers/Weapons");
    tap("Weapon10");
    // A weapon from the pass cannot be bought here, so the tap goes straight to the pass without
    // the dialog between.
    EXPECT_FALSE(shown("UnlockDialog"));
    EXPECT_THAT(event("pass_show"), HasSubstr("3_1"));
}

TEST_F(PackBoard, EachSideEditsThePoolOfItsOwnRole) {
    using Skin::RandomSkinType;
    TeamDuelData team;
    // Decides which team member the right side edits: index 3, counted from 0, goes with the
    // TeamPlayerFour pools in the TeamBattle case.
    team.skinPlayer2UIIndex = 3;
    const struct {
        DuelType mode;
        std::string side;
        RandomWeaponType weaponPool;
        RandomSkinType suitPool;
    } cases[] = {
        {DuelType::One, "Left", RandomWeaponType::PlayerOneSingle, RandomSkinType::PlayerOneSingle},
        {DuelType::One, "Right", RandomWeaponType::PlayerOneAI, RandomSkinType::PlayerOneAI},
        {DuelType::Two, "Right", RandomWeaponType::PlayerTwoDouble, RandomSkinType::PlayerTwoDouble},
        {DuelType::TeamBattle, "Right", RandomWeaponType::TeamPlayerFour, RandomSkinType::TeamPlayerFour},
        {DuelType::NetworkTwo, "Left", RandomWeaponType::Network, RandomSkinType::Network},
    };
    for (const auto& [mode, side, weaponPool, suitPool] : cases) {
        SCOPED_TRACE(format("mode {0}, {1}", int(mode), side));
        open(mode, &team);
        tap(side + "Pickers/Weapons");
        // Each case has pools of its own, so nothing may be left out yet, although earlier cases
        // have excluded the same weapon and suit elsewhere. The random card and locked weapons
        // carry no pool mark at all.
        EXPECT_FALSE(shown("Weapon0/Pool") || shown("Weapon10/Pool") || shown("LeftOut"));
        tap("Weapon8/Pool");
        EXPECT_TRUE(shown("Weapon8/Pool/LeftOut"));
        EXPECT_FALSE(weapons().CanRandomWeapon(weaponPool, ownedWeapon));
        tap(side + "Pickers/Skins");
        tap("Skin2/Pool");
        EXPECT_FALSE(skins().CanRandomSkin(suitPool, ownedSuit));
    }
    // Editing a pool is not a choice: it sends its own events but announces no weapon or suit.
    EXPECT_THAT(picks, IsEmpty());
    EXPECT_THAT(phone.eventNames(), IsSupersetOf({"weapon_ban", "skin_ban"}));
}

TEST_F(PackBoard, TheLastWeaponStaysInItsPool) {
    // Leaves weapon 8 as the only member, since a pool must not become empty.
    for (const int weapon : weapons().GetRandomList(RandomWeaponType::PlayerOneSingle))
        if (weapon != ownedWeapon) weapons().SetRandomWeapon(RandomWeaponType::PlayerOneSingle, weapon, false);
    open(DuelType::One);
    tap("LeftPickers/Weapons");
    tap("Weapon8/Pool");
    EXPECT_FALSE(shown("Weapon8/Pool/LeftOut"));
    EXPECT_EQ(toast(), the<Language>().text("UI/WeaponLimite"));
    // Weapon 2 was taken out above, so this tap puts it back. Neither this nor the refused removal
    // may send weapon_ban.
    tap("Weapon2/Pool");
    EXPECT_THAT(weapons().GetRandomList(RandomWeaponType::PlayerOneSingle), UnorderedElementsAre(2, ownedWeapon));
    EXPECT_THAT(phone.eventNames(), Not(Contains("weapon_ban")));
}

TEST_F(PackBoard, RedDotsLightForWhatIsWonElsewhereAndOnlyTheLeftSideClearsThem) {
    open(DuelType::One);
    weapons().unlock(lockedWeapon);
    skins().unlockNewSkin(lockedSuit);
    // Opening the right side's list leaves the dots on. The left weapons then clear their own dot
    // and the manager's flag, but the dot of the suits stays until that list is opened too.
    tap("RightPickers/Weapons");
    EXPECT_TRUE(shown("LeftPickers/Weapons/Dot"));
    tap("LeftPickers/Weapons");
    EXPECT_FALSE(shown("LeftPickers/Weapons/Dot") || weapons().newGoldWeapon());
    EXPECT_TRUE(shown("LeftPickers/Skins/Dot"));
    tap("LeftPickers/Skins");
    EXPECT_FALSE(shown("Dot"));

    board->object->destroy();
    weapons().unlock(5);
    EXPECT_TRUE(weapons().newGoldWeapon()) << "no panel is left to have shown it";
}

TEST_F(PackBoard, TheSurroundingsGiveWayWhileABoardIsOpen) {
    open(DuelType::Two);
    // Plain objects take the place of the players and the map; only whether they are active
    // matters.
    const auto thing = [this] { return device.build(R"({"name": "Thing"})"); };
    const engine::Ref<Object> left = thing(), right = thing(), map = thing();
    board->_objLeftPlayer = left;
    board->_objRightPlayer = right;
    board->_objMap = map;
    // The order is left player, map, right player.
    const auto seen = [&] { return std::array{left->active(), map->active(), right->active()}; };

    tap("LeftPickers/Weapons");
    tap("LeftPickers/Skins");
    // Moving from weapons to skins keeps the left board open, so the left player and the map stay
    // hidden while the right player is still seen.
    EXPECT_THAT(seen(), ElementsAre(false, false, true));
    tap("RightPickers/Skins");
    // The left skins are open already. Tapping their picker again leaves them open and sends no
    // event; only Close ends them.
    tap("LeftPickers/Skins");
    EXPECT_TRUE(shown("LeftBoard/Sheet"));
    tap("LeftBoard/Sheet/Close");
    // The left player is back, but the right board is still open and goes on hiding the map and
    // its own player.
    EXPECT_THAT(seen(), ElementsAre(true, false, false));
    EXPECT_FALSE(shown("LeftBoard/Sheet"));
    // Restarting the board closes what is still open, brings everything back and releases picker
    // 3, that of the right skins.
    board->object->restart();
    EXPECT_THAT(seen(), Each(true));
    EXPECT_FALSE(shown("Sheet") || board->pickers[3]->value);
    // The first skin_close comes from the Close button, the second from the restart.
    EXPECT_THAT(phone.eventNames(),
                ElementsAre("weapon_open", "skin_open", "weapon_close", "skin_open", "skin_close", "skin_close"));
}

TEST_F(PackBoard, AGuestWhoIsReadyCannotOpenTheirSide) {
    // Provided before the board opens, so that the guest counts as ready from the start.
    device.provide<ui::LanHooks, ReadyGuest>();
    open(DuelType::NetworkTwo);
    tap("RightPickers/Weapons");
    // The picker must not stay pressed either, or it would show a list as open that is not.
    EXPECT_FALSE(shown("Sheet") || board->pickers[2]->value);
}

TEST_F(PackBoard, TheFirstWeaponListEverGlidesFromItsEndUntilItIsTouched) {
    // A height of 0 is the end of the list and 1 its top, so the tour runs from 0 to 1.
    const auto height = [] { return component<ScrollView>("WeaponList").position().y; };
    for (const bool touched : {false, true}) {
        // Makes the next opening count as the first again, since the round before has used it up.
        the<Preferences>().remove("FIRST_SHOW_WEAPON");
        open(DuelType::One);
        tap("LeftPickers/Weapons");
        EXPECT_NEAR(height(), 0, 0.01);
        // A touch stops the tour where it is, so the height stays near 0. It must not reach a card
        // beneath either, which would open the UnlockDialog.
        if (touched) tap("WeaponList/Tour");
        wait(3);
        EXPECT_NEAR(height(), touched ? 0 : 1, 0.01);
        EXPECT_FALSE(shown("Tour") || shown("UnlockDialog"));
    }
    tap("RightPickers/Weapons");
    EXPECT_FALSE(shown("Tour"));
}

TEST_F(PackBoard, TheNamesOfAWeaponsInventorsRunOverItsCardWhileItIsChosen) {
    weaponRow(ownedWeapon).discordName = "Ann|Bo";
    open(DuelType::One);
    tap("LeftPickers/Weapons");
    tap("Weapon8");
    // The bar that separates the names in the table is shown with a space on each side.
    EXPECT_EQ(text("Weapon8/Names"), "Ann | Bo");
    tap("Weapon2");
    EXPECT_FALSE(shown("Names"));
}

TEST_F(PackBoard, EveryNameFitsItsCardInEveryLanguage) {
    open(DuelType::Two);
    tap("LeftPickers/Weapons");
    tap("RightPickers/Skins");
    EXPECT_THAT(look::problems(*board->object), IsEmpty());
    look::Problems problems;
    for (const std::string_view language : Language::names) {
        the<Language>().set(std::string(language));
        // Fills the same board again after each change of language, so the cards are measured with
        // their new names.
        board->init(&record);
        look::checkTexts(*board->object, problems);
    }
    EXPECT_THAT(problems, IsEmpty());
}
