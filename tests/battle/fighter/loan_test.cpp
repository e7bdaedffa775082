/*
 * Tests loans, by which several borrowers change the same field of a fighter at once and give it
 * back in any order. A loan puts in claims (fixed values, factors, freezes, layers), and the field
 * shows what the live claims add up to. Most tests compare the result with the state before, as a
 * fingerprint or as a plain number.
 */
#include "support/fighter_test.h"

using namespace engine;

namespace {

class Loans : public FighterTest {
protected:
    Loans() { hall(); }

    PlayerRoot& fighter = fighterAt({0, 0});
    Body& hand = fighter.part(BodyPart::HandLeft);
    Hinge& elbow = fighter.hinge(BodyPart::HandLeft);
};

TEST_F(Loans, ReturnedInAnyOrderTheyLeaveNoTrace) {
    const std::string before = fingerprint(fighter);
    // Starts sorted, so that next_permutation goes through all six orders before it reports the
    // end.
    std::array order{0, 1, 2};
    do {
        // The three overlap on purpose: mass, speed, scale, elbow limits and layer are each
        // claimed by two of them, so returning one must leave the other's claim standing.
        std::array<Loan, 3> loans;
        loans[0]
            .set(hand, &Body::mass, 5)
            .freeze(hand, Freeze::rotation)
            .limits(elbow, -1, 1)
            .scale(*hand.object, 0.7f);
        loans[0].multiply(*fighter.playerDirection, &PlayerDirection::speed, 0.3f).kind(hand, BodyKind::Static);
        loans[1].multiply(hand, &Body::mass, 1.7f).noLimits(elbow).on(hand.object->need<Collider>(), false);
        loans[1].partner(fighter.hinge(BodyPart::End), &fighter.part(BodyPart::Trunk)).scale(*hand.object, 1.3f);
        fighter.lendLayer(loans[1], layers::invincible);
        fighter.lendLayer(loans[2], layers::nothing);
        fighter.lendFreeze(loans[2], Freeze::all);
        loans[2].set(*fighter.playerDirection, &PlayerDirection::speed, 40).set(hand, &Body::drag, 100);
        for (const int i : order) {
            // Whatever has been returned so far, at least one loan is still out and must show.
            EXPECT_NE(fingerprint(fighter), before);
            steps(2);
            loans[i].release();
        }
        EXPECT_EQ(fingerprint(fighter), before);
    } while (std::ranges::next_permutation(order).found);
    steps(150);
    EXPECT_TRUE(upright(fighter));
    // The fingerprint could miss a joint left displaced, so the place in the hand is measured too.
    EXPECT_THAT(fighter.transBout->position(), IsNear(hand.object->pose().toWorld({0, -0.49f}), 0.05f));
}

TEST_F(Loans, TheLatestValueHoldsAndFactorsAndFreezesComeOnTop) {
    Loan factor, first, second;
    factor.multiply(hand, &Body::mass, 2).freeze(hand, Freeze::rotation);
    first.set(hand, &Body::mass, 3).freeze(hand, Freeze::position);
    second.set(hand, &Body::mass, 5);
    // The later value 5 beats 3, and the factor 2 applies to it although it was lent first.
    EXPECT_EQ(hand.mass, 10);
    EXPECT_EQ(hand.frozen, Freeze::all);
    second.release();
    // A second factor from the same loan replaces its first: 3 * 4 = 12, not 24.
    factor.multiply(hand, &Body::mass, 4);
    EXPECT_EQ(hand.mass, 12);
    first.release();
    // With no set value left, the factor works on the hand's own mass of 0.6.
    EXPECT_FLOAT_EQ(hand.mass, 2.4f);
    EXPECT_EQ(hand.frozen, Freeze::rotation);
}

TEST_F(Loans, ASleepingLoanKeepsItsClaimsButDoesNotCount) {
    Loan loan;
    loan.set(hand, &Body::drag, 7).sleep(true);
    // Claimed while asleep, so it must be remembered and take effect on waking: 7 + 3 = 10.
    loan.set(hand, &Body::gravityScale, 3);
    EXPECT_EQ(hand.drag + hand.gravityScale, 0);
    loan.sleep(false);
    EXPECT_EQ(hand.drag + hand.gravityScale, 10);
}

TEST_F(Loans, WhatTheOwnerWritesMeanwhileIsWhatComesBack) {
    {
        Loan shrunk;
        shrunk.scale(*hand.object, 0.5f);
        // Written while the loan is out. The end of the block returns the loan, and this value
        // must survive, neither halved nor replaced by the earlier scale.
        hand.object->setScale({3, 3});
    }
    EXPECT_EQ(hand.object->scale(), (Vec2{3, 3}));
}

TEST_F(Loans, TheyOutliveWhatTheyWereLentTo) {
    Loan old, fresh;
    old.set(hand, &Body::mass, 50).layer(*hand.object, layers::nothing);
    // From here on the fixture's references point to a fighter that is gone.
    fighter.object->destroy();
    steps(1);
    Body& newHand = fighterAt({0, 0}).part(BodyPart::HandLeft);
    fresh.multiply(newHand, &Body::mass, 2);
    old.release();
    // 0.6 * 2: the late return of the old loan has not touched the new hand.
    EXPECT_FLOAT_EQ(newHand.mass, 1.2f);
}

}  // namespace
