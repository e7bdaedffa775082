/*
 * Checks the team page, where four slots each hold a person, a computer player or nobody. Slots 0
 * and 1 share the left side and 2 and 3 the right, one in front of the other; a swap button
 * changes which one is in front, and the pickers of a side act on that one. Tests change types,
 * teams and clothes and compare the slot on screen with the stored record.
 */
#include "battle/modes/team_battle_manager.h"
#include "framework/global.h"
#include "stage_test.h"
#include "support/look_checks.h"
#include "ui/stage/openers.h"
#include "ui/stage/pages/team_player.h"

using namespace testing;
using Type = TeamBattlePlayerType;

namespace {

struct TeamPage : StageTest {
    TeamPage() { open(UIHandler::ShowTeamBattlePage); }

    // Loads the record anew on each call, and throws if there is no such slot.
    static TeamPlayerData stored(int slot) { return TeamDuelData::load().players.at(std::size_t(slot)); }
    // Throws instead of returning null, so a missing slot fails with a clear message.
    static TeamBattlePlayerUI& shownSlot(int slot) {
        for (auto* const player : object("TeamBattlePage").allBelow<TeamBattlePlayerUI>())
            if (player->uiPlayerIndex == slot) return *player;
        throw std::runtime_error("the slot is not shown");
    }
    // The list follows the order of the enum, so a type's number is also its option.
    static void setType(int slot, Type type) { pickFromList(shownSlot(slot)._typeDropdown->object->path(), int(type)); }
    static void nextTeam(int slot) { tap(*shownSlot(slot)._imgTeam->object); }
};

TEST_F(TeamPage, APersonWhoMovesToAnotherSlotLeavesThatSlotsTypeBehind) {
    // The first person starts in slot 0. Moving to slot 2 swaps the types, so slot 0 takes over
    // the easy computer player that was there.
    setType(2, Type::Player1);
    EXPECT_EQ(stored(2).playerType, Type::Player1);
    EXPECT_EQ(stored(0).playerType, Type::AI_Easy);
    EXPECT_EQ(shownSlot(0)._typeDropdown->caption->shown(), "CPU Easy");
    EXPECT_THAT(phone.events(), Contains(AllOf(StartsWith("team_edit2 level_id=4p_0"), EndsWith("enter_type=e_1_1"))));
}

TEST_F(TeamPage, ASecondPersonIsAnnouncedAndBothAreToldTheirKeys) {
    // Joins the key labels in order, so four single letters read as "WASD".
    const auto keysOver = [](int slot) {
        std::string keys;
        for (const engine::Label* const key : shownSlot(slot).keys->allBelow<engine::Label>()) keys += key->shown();
        return keys;
    };
    EXPECT_EQ(shownSlot(1)._txtType->shown(), "Second person");
    EXPECT_TRUE(shownSlot(1).keysOfSecond->active());
    EXPECT_EQ(keysOver(0), "WASD");
    EXPECT_THAT(look::problems(object("TeamBattlePage")), IsEmpty());

    // Slot 1 starts behind, and only the slot in front shows its type list, so it has to come
    // forward first.
    tap("LeftSwap", 0.5f);
    setType(1, Type::AI_Easy);
    // With one person left there is nobody to tell apart, so neither slot shows its keys.
    EXPECT_FALSE(shownSlot(1).keysOfSecond->active() || shownSlot(0).keysOfFirst->active());
}

TEST_F(TeamPage, TheSlotLeftForAnEmptyOneIsDrawnEmpty) {
    // Emptying the front slot also takes away its pickers. The person who then moves in brings
    // them back and leaves the emptiness behind in slot 0.
    setType(2, Type::None);
    EXPECT_FALSE(shown("RightPickers/Weapons") || shown("RightPickers/Skins"));
    setType(2, Type::Player1);
    EXPECT_FALSE(stored(0).isActive);
    EXPECT_EQ(shownSlot(0)._playerSpine->_skeletonGraphic->tint, Global::ColorConfig::teamBattleNoneColor);
    EXPECT_FALSE(shownSlot(0)._imgTeam->object->active() || shown("LeftPickers/Weapons"));
    EXPECT_TRUE(shown("RightPickers/Weapons"));

    // Slot 1 is still filled, so the left pickers return when it comes to the front.
    tap("LeftSwap");
    EXPECT_TRUE(shown("LeftPickers/Weapons"));
}

TEST_F(TeamPage, PicksDressTheSlotInFrontAndTheOrderIsKept) {
    tap("LeftSwap");
    pickFromBoard("LeftPickers/Weapons", "Weapon8");
    pickFromBoard("RightPickers/Skins", "Skin1");
    // The weapon went to slot 1, now in front, and not to slot 0 behind it.
    EXPECT_EQ(stored(0).weaponID, 0);
    EXPECT_EQ(stored(1).weaponID, 8);
    EXPECT_EQ(stored(2).suitData._dressIndex, 1);

    open(UIHandler::ShowTeamBattlePage);
    EXPECT_FALSE(shownSlot(0)._typeDropdown->object->active());
    EXPECT_TRUE(shownSlot(1)._typeDropdown->object->active());
    // The slot in front comes later among its siblings, and this order must survive reopening.
    EXPECT_GT(shownSlot(1).object->index(), shownSlot(0).object->index());
    EXPECT_THAT(shownSlot(1)._playerSpine->_skeletonGraphic->worn, Contains("weapon/weapon8"));
    EXPECT_THAT(look::problems(object("TeamBattlePage")), IsEmpty());
}

TEST_F(TeamPage, TheTeamButtonGoesRoundTheFourTeamsAlsoBehind) {
    // Slot 3 starts in team 1, so four taps pass through 2 and 3, wrap to 0 and end where they
    // began. No swap is made, as the team button also works on the slot behind.
    for (const int team : {2, 3, 0, 1}) {
        nextTeam(3);
        EXPECT_EQ(stored(3).teamID, team);
    }
}

TEST_F(TeamPage, AFightNeedsTwoTeams) {
    // Empties the right side, slot 3 after a swap, which leaves slots 0 and 1 in the same team.
    setType(2, Type::None);
    tap("RightSwap");
    setType(3, Type::None);
    tap("Start");
    EXPECT_EQ(toast(), "Make at least two teams first.");
    EXPECT_FALSE(reachesFight());

    // Moves slot 1 to another team, which is enough to allow the start.
    nextTeam(1);
    // Scores from earlier rounds, which a new fight has to set back to 0 for every team.
    TeamBattleManager::GetInstance().victories = {2, 1, 0, 0};
    tap("Start", 0);
    ASSERT_TRUE(reachesFight());
    EXPECT_EQ(GameManager::Instance().duelType, Duel::DuelType::TeamBattle);
    EXPECT_THAT(TeamBattleManager::GetInstance().victories, Each(0));
}

}  // namespace
