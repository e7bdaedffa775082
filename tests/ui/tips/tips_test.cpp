/*
 * Tests the weapon recommendation, the tip for two players and the control chooser through the
 * buttons a player would tap. Recommendation puts two weapons on offer and counts in closed how
 * often the view reports its end; RecommendedPurchase runs one purchase through several modes and
 * answers. The Tips tests watch the time scale, which must be 0 while a tip or chooser is open and
 * 1 after the choice. Settings, weapons and the running fight are reached through shared
 * singletons.
 */
#include "battle/controls/control_mode_manger.h"
#include "battle/controls/two_hand_controller.h"
#include "support/look_checks.h"
#include "support/shop_test.h"
#include "ui/tips/control_mode.h"
#include "ui/tips/openers.h"

using namespace engine;
using namespace testing;
using Duel::DuelType;

namespace {

struct Recommendation : ShopTest {
    Recommendation() {
        // Each weapon costs 30 and the player owns 100, so the balance tells how many were sold:
        // 70 after one, 40 after two.
        for (const int weapon : {5, lockedWeapon}) offerWeapon(weapon, UnlockItemSource::GOLD, 30);
        user().gold = 100;
    }

    void open() {
        UIHandler::ShowRecommendWeapon({5, lockedWeapon}, [this] { ++closed; });
        wait();
    }

    int closed = 0;
};

struct Purchase {
    DuelType mode;
    int chosenBefore;
    std::string answer;
    int chosenAfter, nextFightOnly;
};

struct RecommendedPurchase : Recommendation, WithParamInterface<Purchase> {};

// Stands in for a fight and counts how often a new control choice makes it lay out its sticks
// again.
struct RunningFight : IGameBegin {
    void SetJoystick() override { ++rearranged; }
    void ReEnter() override {}
    int rearranged = 0;
};

using Tips = ShopTest;

}  // namespace

TEST_P(RecommendedPurchase, ReachesThePlayersHandOnlyIfAcceptedInTheOnePlayerMode) {
    const Purchase& purchase = GetParam();
    GameManager::Instance().duelType = purchase.mode;
    // A reference, so the check after the purchase reads the live setting.
    int& chosen = user().settingSaveData.funDuelData.player1Weapon;
    chosen = purchase.chosenBefore;
    open();
    tap("Weapon10/Buy");
    EXPECT_EQ(closed, 0);
    tap("GetItemDialog/Panel/" + purchase.answer);
    EXPECT_TRUE(weapons().IsUnlock(lockedWeapon));
    EXPECT_EQ(chosen, purchase.chosenAfter);
    EXPECT_EQ(weapons().tempRandomID, purchase.nextFightOnly);
    EXPECT_EQ(closed, 1);
    EXPECT_THAT(ui::pageLayer()->children(), IsEmpty());
}

// In the one-player mode an accepted weapon replaces choice 8 with 10. A previous choice of 0
// stays 0 and the weapon goes to tempRandomID instead. Declining, or playing in the two-player
// mode, leaves both as they were.
INSTANTIATE_TEST_SUITE_P(, RecommendedPurchase,
                         Values(Purchase{DuelType::One, 8, "Main", 10, 0}, Purchase{DuelType::One, 0, "Main", 0, 10},
                                Purchase{DuelType::One, 8, "Close", 8, 0}, Purchase{DuelType::Two, 8, "Main", 8, 0}));

TEST_F(Recommendation, OneViewSellsOneWeaponAndItsLockDiesWithIt) {
    open();
    EXPECT_THAT(look::problems(object("WeaponRecommendView")), IsEmpty());
    // The second tap follows after 0.02 seconds, while the first purchase is still unanswered, and
    // must neither charge nor unlock.
    tap("Weapon10/Buy", 0.02f);
    tap("Weapon5/Buy");
    EXPECT_EQ(gold(), 70);
    EXPECT_TRUE(weapons().isLocked(5));

    ui::loadEmptyMenus();  // the scene changes before the purchase is answered
    open();
    tap("Weapon5/Buy");
    EXPECT_EQ(gold(), 40);
}

TEST_F(Recommendation, SellsNothingThatThePlayerCanNoLongerPayAndGoesOnOnce) {
    open();
    EXPECT_THAT(event("recommend_show"), HasSubstr("5_10_"));
    // One less than the price, lowered after the view has opened, so the check has to happen at
    // the tap.
    user().gold = 29;
    tap("Weapon10/Buy");
    EXPECT_TRUE(weapons().isLocked(lockedWeapon));
    // Both buttons are hit in quick succession, yet the callback may run once only.
    tap("Panel/Main", 0.02f);
    tap("Panel/Close");
    EXPECT_EQ(closed, 1);
}

TEST_F(Tips, TheGameWaitsUntilTwoPlayersHaveReadTheirTip) {
    int told = 0;
    UIHandler::ShowTwoPlayerControllerView([&](int) { ++told; });
    wait();
    EXPECT_EQ(device.timeScale, 0);
    tap("Main");
    EXPECT_EQ(device.timeScale, 1);
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(shown("TwoPlayerControllerView"));
}

TEST_F(Tips, AChosenControlIsSavedAndReachesTheRunningFight) {
    RunningFight fight;
    TwoHandController::GetInstance().gameBegin = &fight;
    const std::pair<std::string, ControllerType> choices[] = {
        {"Left", ControllerType::LeftHand}, {"Right", ControllerType::RightHand}, {"Both", ControllerType::TwoHand}};
    for (const auto& [tile, type] : choices) {
        const engine::Ref<Object> chooser = ui::openUnder(ui::pageLayer(), "UI/ControlMode");
        wait();
        EXPECT_EQ(device.timeScale, 0);
        tap(tile, 1);
        EXPECT_EQ(device.timeScale, 1);
        EXPECT_EQ(user().settingSaveData.controllerType, type);
        // Choosing both hands counts as a left user too; the right hand alone clears the flag.
        EXPECT_EQ(GameManager::Instance().LeftUser, type != ControllerType::RightHand);
        EXPECT_THAT(event("control_click"), EndsWith(format("G_1 control_mode=C_{0}", int(type) + 1)));
        EXPECT_TRUE(shown("SoftTip"));
        EXPECT_EQ(the<Interface>().hit({200, 500}), nullptr) << "the sticks must be free";
        wait(6);
        EXPECT_FALSE(chooser);
    }
    EXPECT_EQ(fight.rearranged, 3);
    // The singleton outlives this test, so it must not keep a pointer to the local fight.
    TwoHandController::GetInstance().gameBegin = nullptr;
}

TEST_F(Tips, ThePauseButtonsCallbackClosesTheControlChooser) {
    const engine::Ref<Object> chooser = ui::openUnder(ui::pageLayer(), "UI/ControlMode");
    // The callback has to clear itself as well as close the view, or a later pause would call it
    // for a chooser that is gone.
    ui::run(Game::ControlModeManger::mgr().closeViewCallback);
    wait();
    EXPECT_FALSE(chooser);
    EXPECT_FALSE(Game::ControlModeManger::mgr().closeViewCallback);
}
