/*
 * Runs the Playground scene on its own, without a session: the figure has to stand up, follow a
 * held stick to the right and stand again, while its hat falls off.
 */
#include "battle/fighter/fighter.h"
#include "engine/physics.h"
#include "support/screen_test.h"

namespace {
using namespace engine;

TEST_F(ScreenTest, ThePlaygroundsFigureGetsUpIsDraggedToTheWallAndLosesItsHat) {
    Scenes& scenes = the<Scenes>();
    scenes.loadNow("Playground");
    const Fighter& figure = scenes.find("Figure")->need<Fighter>();
    const Object& hat = *scenes.find("Figure/Hat");
    const auto headHeight = [&] { return figure.tranHead->position().y - scenes.find("Ground")->position().y; };
    device.run(4);
    EXPECT_GT(headHeight(), 2.6f);
    EXPECT_GT(hat.position().y, figure.tranHead->position().y);

    const Vec2 stick = middle("Stick");
    hand::press(stick);
    hand::move(stick + Vec2{80, 0});
    device.run(3);
    hand::lift(stick);
    device.run(4);
    // Both checks matter: dragged far enough, and upright again after the stick is let go.
    EXPECT_GT(figure.position().x, 6);
    EXPECT_GT(headHeight(), 2.6f);
    EXPECT_LT(hat.position().y, figure.position().y);
}

}  // namespace
