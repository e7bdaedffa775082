// A child with the phone in its hands: touches anything with several fingers, while handlers hide and destroy things.
#include <random>

#include "engine/draw/canvas.h"
#include "engine/interface/touches.h"
#include "engine/window/snapshot.h"
#include "support/page_test.h"

using namespace engine;

TEST_F(PageTest, AStormOfTouchesLeavesNothingHeld) {
    // A fixed seed gives the same sequence of deeds on each run, so a failure can be repeated.
    std::mt19937 random(1);
    const auto upTo = [&](std::size_t end) { return int(random() % end); };
    Ref<Object> page;
    int mischiefs = 0;
    // Runs inside the handler of the control being touched, which may itself be the victim. One
    // time in eight the whole page goes; the Ref then turns empty and the loop builds a new page
    // before the next deed.
    const auto mischief = [&] {
        ++mischiefs;
        const std::vector<Control*> controls = page->allBelow<Control>();
        if (upTo(8) == 0) page->destroy();
        else controls[std::size_t(upTo(controls.size()))]->object->restart();
    };
    const auto rebuild = [&] {
        page = &addGallery();
        for (Button* const button : page->allBelow<Button>()) button->onClick.add(nullptr, mischief);
        for (Toggle* const toggle : page->allBelow<Toggle>()) toggle->onChange.add(nullptr, mischief);
        page->below<Slider>()->onChange.add(nullptr, mischief);
        page->below<TextField>()->onEnd.add(nullptr, mischief);
        page->below<DropDown>()->onChange.add(nullptr, mischief);
    };

    draw::Canvas canvas;
    for (int i = 0; i < 6000; ++i) {
        if (!page) rebuild();
        const Vec2 place{float(upTo(700)), float(upTo(720))};
        const int finger = upTo(3), deed = upTo(10);
        // The ranges overlap on purpose: 0 to 2 press and hold, 3 and 4 press and lift at once as
        // a tap, 5 moves, 6 and 7 lift a finger that may not be down.
        if (deed < 5) hand::press(place, finger);
        if (deed == 5) hand::move(place, finger);
        if (deed >= 3 && deed < 8 && deed != 5) hand::lift(place, finger);
        // Letters of two, three and one bytes in UTF-8, so editing cannot take a byte for a
        // character.
        if (deed == 8 && TextField::edited()) TextField::edited()->type("я日a");
        if (deed == 9 && upTo(40) == 0) the<Sheet>().resize(upTo(2) ? 1280 : 1024, 720);
        device.frame(stepSeconds);
        if (i % 10 == 0) composeFrame(canvas);
    }
    // Guards the test itself: if the touches seldom reached a handler, the checks below would
    // prove little.
    EXPECT_GT(mischiefs, 100);

    // Fingers may still be down when the loop ends, so they are let go first; a pressed picture
    // after that is one that was forgotten.
    the<Touches>().cancelAll();
    for (const Image* const image : the<Scenes>().findAll<Image>())
        EXPECT_FALSE(image->picture.starts_with("pieces/") && image->picture.ends_with("_down"))
            << image->object->path();
    for (const ToggleGroup* const group : the<Scenes>().findAll<ToggleGroup>())
        EXPECT_EQ(std::ranges::count_if(group->members, [](const Toggle* member) { return member->value; }), 1);
}
