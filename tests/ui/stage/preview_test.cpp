/*
 * Checks how a dressed figure picks its colour, clothes and pose. Living figures share a set of
 * claimed colours: cycling passes over what others hold, and destroying a figure frees its claim.
 * Tests therefore create extra figures just to occupy colours, then read the colour index, the
 * body's sprite and the list of worn parts.
 */
#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "engine/visual/clips.h"
#include "engine/visual/sprite.h"
#include "stage_test.h"

using namespace testing;

namespace {

struct Preview : StageTest {
    // The new figure stays on the page layer and holds its colour until it is destroyed, so a call
    // is useful even when its result is ignored.
    static PlayerSpine& dressed(int colour, int suit = 1, int weapon = PlayerSpine::noWeapon) {
        PlayerSpine& spine = *ui::openPage<PlayerSpine>("UI/Stage/PlayerSpine");
        spine.Dress(Suit(suit, suit, colour), weapon);
        return spine;
    }
    static engine::Colour bodyColour(const PlayerSpine& spine) {
        return spine._skeletonGraphic->object->find("Hips/Waist/man-body")->need<engine::Sprite>().colour;
    }
};

TEST_F(Preview, CyclingSkipsTheColoursOfOtherFiguresAndWraps) {
    // From 16 the next colour, 17, is taken; the count wraps to 0, which is taken too, and ends at
    // 1.
    dressed(17);
    dressed(0);
    PlayerSpine& spine = dressed(16);
    spine.changeColor();
    EXPECT_EQ(spine.colorIndex, 1);
    EXPECT_EQ(bodyColour(spine), Suit::GetSkinColor(1));
}

TEST_F(Preview, AFigureGivesBackOnlyItsOwnClaim) {
    PlayerSpine &first = dressed(5), &second = dressed(5);
    // Cycles a new figure on from 4 to probe whether 5 is free. It gives 6 while the second figure
    // still holds 5, and 5 once both have gone.
    const auto afterFour = [] {
        PlayerSpine& spine = dressed(4);
        spine.changeColor();
        spine.object->destroy();
        return spine.colorIndex;
    };
    first.object->destroy();
    EXPECT_EQ(afterFour(), 6);
    second.object->destroy();
    EXPECT_EQ(afterFour(), 5);
}

TEST_F(Preview, WithEveryColourTakenAFigureKeepsItsOwn) {
    // Colours 0 to 17 are all held, so the figure shares 3 with another one and cycling finds
    // nothing. The callback must then stay silent.
    for (int colour = 0; colour < 18; ++colour) dressed(colour);
    PlayerSpine& spine = dressed(3);
    spine.onColorChanged = [](int) { ADD_FAILURE(); };
    spine.changeColor();
    EXPECT_EQ(spine.colorIndex, 3);
}

TEST_F(Preview, AStoredFirstColourIsShownButSetColorBelowOneKeepsTheColour) {
    EXPECT_EQ(bodyColour(dressed(0)), Suit::GetSkinColor(0));
    PlayerSpine& spine = dressed(7);
    // Dressing accepts 0 as a real colour, but here any value below 1 means keeping the present
    // one, 7.
    for (const int keep : {0, -1}) {
        spine.SetSkinData(2, 8, keep);
        EXPECT_EQ(bodyColour(spine), Suit::GetSkinColor(7));
    }
}

TEST_F(Preview, AFullCostumeHidesTheBodyAndCannotBeRecoloured) {
    // Turns the basic body off for this costume, so it is the only part worn and there is no skin
    // to recolour.
    ConfigsManager::getInstance().table<AvatarConfig>().avatars[2].useBasics = false;
    PlayerSpine& spine = dressed(7, 2);
    spine.changeColor();
    EXPECT_THAT(spine._skeletonGraphic->worn, ElementsAre("Hero/Hero2"));
    EXPECT_EQ(spine.colorIndex, 7);

    // A normal suit brings skin and head back, and cycling works again, from 7 to 8.
    spine.TakeSuit(1);
    spine.changeColor();
    EXPECT_THAT(spine._skeletonGraphic->worn, IsSupersetOf({"Hero/Tolvaner-skin", "Head/Tolvaner-head", "Hero/Hero1"}));
    EXPECT_EQ(spine.colorIndex, 8);
}

TEST_F(Preview, AWeaponBringsItsPoseOrElseTheIdleOne) {
    auto& weapons = ConfigsManager::getInstance().table<WeaponConfig>().weapons;
    // Set before the figure is dressed; weapon 9 gets no pose of its own to force the fallback to
    // idle.
    weapons[8].SpineAnimation = "hold_two";
    weapons[9].SpineAnimation = "";
    PlayerSpine& spine = dressed(1, 1, 8);
    const engine::Clips& clips = spine._skeletonGraphic->object->need<engine::Clips>();
    wait();
    EXPECT_EQ(clips.current(), "hold_two");
    spine.TakeWeapon(9);
    EXPECT_EQ(clips.current(), "idle");
}

}  // namespace
