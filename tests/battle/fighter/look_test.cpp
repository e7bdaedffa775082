/*
 * Tests how a fighter's look is dressed. SetSuit fills the picture slots from a suit folder, and a
 * borrowed head or a flash covers part of that for a while. Each test checks that the suit's own
 * pictures or colour come back and that nothing of an earlier state stays.
 */
#include "battle/fighter/look/fighter_look.h"
#include "data/duel/suit.h"
#include "engine/visual/particles.h"
#include "engine/visual/sprite.h"
#include "support/fighter_test.h"

using namespace engine;

namespace {

class Looks : public FighterTest {
protected:
    // Slot 10 holds the head, which follows the second argument of SetSuit.
    const std::string& head() const { return look.parts[10]->picture; }

    FighterLook& look = device.copy("Fighter/Look")->need<FighterLook>();
};

TEST_F(Looks, EverySuitIsWholeAndLeavesNothingToTheNext) {
    int withEffects = 0;
    for (int suit = 72; suit >= 0; --suit) {
        look.SetSuit(suit, suit, suit % 18);
        const std::string folder = "Suit/hero" + std::to_string(suit) + "/";
        EXPECT_THAT(head(), testing::StartsWith(folder));
        // An empty slot is allowed, a picture from another folder is not: that would be left over
        // from the suit before.
        for (std::size_t slot = 2; slot < look.parts.size(); ++slot)
            EXPECT_THAT(look.parts[slot]->picture, testing::AnyOf("", testing::StartsWith(folder)));
        std::vector<std::string> problems;
        for (const Visual* const visual : look.object->allBelow<Visual>()) visual->check(problems);
        EXPECT_THAT(problems, testing::IsEmpty());
        withEffects += look.object->below<Particles>() != nullptr;
    }
    // Effects left behind by an earlier suit would push this count up.
    EXPECT_EQ(withEffects, 14);
}

TEST_F(Looks, ABorrowedHeadGivesWayToTheSuitsOwn) {
    look.SetSuit(1, 2, 0);
    look.SetTempHeadSprite("Effect/skull");
    // Borrowed over another borrowed head, so giving it back must lead to the suit's head and not
    // to the skull.
    look.SetTempHeadSprite("Effect/star");
    EXPECT_EQ(head(), "Effect/star");
    look.SetTempHeadSprite({});
    EXPECT_EQ(head(), "Suit/hero2/head_2");
    // Numbers outside the range, above or below, fall back to suit 0.
    look.SetSuit(999, -4, 0);
    EXPECT_EQ(head(), "Suit/hero0/head_0");
}

TEST_F(Looks, TheColourComesBackAfterAFlash) {
    look.SetSuit(1, 1, 6);
    const Sprite& skin = *look.changeColorSprite[0];
    look.flash();
    // The second flash starts while the first still shows. If it took the flash colour for the
    // skin's own, the skin would never get its colour back.
    look.flash();
    EXPECT_EQ(skin.colour, Colour{});
    device.run(0.2f);
    EXPECT_EQ(skin.colour, Suit::GetSkinColor(6));
}

}  // namespace
