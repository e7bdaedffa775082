// Buttons, toggles, sliders and drop-downs, as fingers and code use them.
#include "engine/interface/touches.h"
#include "engine/sound/sound.h"
#include "support/page_test.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Controls : PageTest {
    Button& addButton() {
        Button& button = addPiece("MainButton").need<Button>();
        listen(button.onClick, "click");
        return button;
    }
    // A starts switched on. Listening begins only after building, so that first state is not among
    // what is told.
    void addTabs() {
        add(R"({"name": "Tabs", "rect": {"width": 300}, "components": [{"type": "ToggleGroup"}, {"type": "Column"}], "children": [
          {"template": "UI/Piece/Tab", "name": "A", "change": {":Toggle": {"group": "", "value": true}}},
          {"template": "UI/Piece/Tab", "name": "B", "change": {":Toggle": {"group": ""}}}]})");
        listen(component<Toggle>("A"));
        listen(component<Toggle>("B"));
    }
};

}  // namespace

// The sound belongs to the press, the click to the lift. Lifting away from the button still gives
// it back its usual face but tells nothing.
TEST_F(Controls, AButtonSoundsWhenTouchedAndTellsWhenLiftedOnIt) {
    Button& button = addButton();
    hand::press(middle("MainButton"));
    EXPECT_EQ(the<Sound>().timesPlayed("click"), 1);
    EXPECT_EQ(button.face->picture, "pieces/btn_main_down");
    hand::lift({10, 10});
    EXPECT_EQ(button.face->picture, "pieces/btn_main");
    EXPECT_THAT(told, IsEmpty());
    tap("MainButton");
    // Taking also empties the list, which the last check of this test relies on.
    EXPECT_THAT(takeTold(), ElementsAre("click"));

    button.setInteractable(false);
    tap("MainButton");
    EXPECT_EQ(button.face->picture, "pieces/btn_off");
    EXPECT_THAT(told, IsEmpty());
}

// Two ways to lose a touch, with the lift right on the button both times. One check at the end
// covers both, since nothing may be told in between.
TEST_F(Controls, ATouchIsLostWhenItsTargetVanishesOrTheWindowLosesAttention) {
    Button& button = addButton();
    hand::press(middle("MainButton"));
    button.object->restart();
    EXPECT_EQ(button.face->picture, "pieces/btn_main");
    hand::lift(middle("MainButton"));

    hand::press(middle("MainButton"));
    the<Touches>().cancelAll();
    hand::lift(middle("MainButton"));
    EXPECT_THAT(told, IsEmpty());
}

TEST_F(Controls, PicturesLetTouchesThroughAndDimmersDoNot) {
    addButton();
    add(R"({"rect": {"safe": true}, "components": [{"type": "Image", "picture": "pieces/panel"}]})");
    tap("MainButton");
    add(R"({"name": "Dimmer", "rect": {"safe": true}, "components": [{"type": "TouchArea"}]})");
    // Touches the place, whatever lies there, and the dimmer swallows it. tap() with a name throws
    // instead when the named thing is covered, as the last line shows.
    hand::tap(middle("MainButton"));
    EXPECT_THAT(told, ElementsAre("click"));
    EXPECT_THROW(tap("MainButton"), std::runtime_error);
}

TEST_F(Controls, ABouncingButtonTellsOnceAlsoInAPauseAndMayDestroyItself) {
    device.timeScale = 0;
    // A Ref, because the button is destroyed in this test: it turns empty then, where a plain
    // reference would dangle.
    const Ref<Button> button = &addButton();
    button->bounces = true;
    button->onClick.add(nullptr, [button] { button->object->destroy(); });
    // Time stands still for the game, yet the bounce must run. After 0.1 seconds the button is
    // shrunk to 0.95 and its click is still to come.
    tap("MainButton", 0.1f);
    EXPECT_THAT(button->object->scale(), IsNear(Vec2{0.95f, 0.95f}, 0.01f));
    EXPECT_THAT(told, IsEmpty());
    // Falls into the bounce that is still running, so both taps together give one click. It is
    // told before the button is destroyed because its listener was added first.
    tap("MainButton");
    EXPECT_THAT(told, ElementsAre("click"));
    EXPECT_FALSE(button);
}

TEST_F(Controls, InAGroupTheOldOneTellsFirstAndTheLastStaysOn) {
    addTabs();
    tap("B");
    // The second tap would switch off the only one that is on. The group refuses and nothing more
    // is told.
    tap("B");
    EXPECT_THAT(takeTold(), ElementsAre("A off", "B on"));
    EXPECT_EQ(component<Image>("A").picture, "pieces/row");
    EXPECT_EQ(component<Image>("B").picture, "pieces/row_on");

    component<ToggleGroup>("Tabs").allowNone = true;
    tap("B");
    EXPECT_THAT(takeTold(), ElementsAre("B off"));
}

// Not being interactable stops fingers, not code. A is on already, so setting it again is no
// change and stays silent.
TEST_F(Controls, CodeSetsWhatFingersCannotAndTellsOnlyOfChanges) {
    addTabs();
    Toggle &a = component<Toggle>("A"), &b = component<Toggle>("B");
    b.interactable = false;
    tap("B");
    a.set(true);
    EXPECT_THAT(told, IsEmpty());
    // The group must keep its rule while hidden too: switching B on still switches A off, and the
    // old one tells first.
    object("Tabs").setActive(false);
    b.set(true);
    EXPECT_THAT(takeTold(), ElementsAre("A off", "B on"));
    // Quiet holds for the whole group: B goes off as a result and does not tell either.
    a.setQuietly(true);
    EXPECT_FALSE(b.value);
    EXPECT_THAT(told, IsEmpty());
}

TEST_F(Controls, AHandlerMaySwitchItsOwnToggleOffAgain) {
    Toggle& toggle = addPiece("Switch").need<Toggle>();
    listen(toggle);
    // This runs inside the telling of "on" and makes the toggle tell "off" before the outer call
    // is done. The handler then runs again, but the toggle is off already, so the second
    // set(false) changes nothing and the circle ends. The face must keep what the inner call
    // showed.
    toggle.onChange.add(nullptr, [&] { toggle.set(false); });
    tap("Switch");
    EXPECT_THAT(told, ElementsAre("Switch on", "Switch off"));
    EXPECT_EQ(toggle.face->picture, "pieces/switch_off");
}

// The handle travels 200 of the 260, from 30 to 230. At 132 the value is 102 / 200 = 0.51, at 70
// it is 40 / 200 = 0.2. Two pixels are enough to count as a movement, and a finger far below its
// slider still moves it.
TEST_F(Controls, EachSliderFollowsItsOwnFingerFromTheFirstMovement) {
    Slider& upper = addPiece("Slider", R"({"left": 0, "width": 260, "top": 0})").need<Slider>();
    Slider& lower = addPiece("Slider", R"({"left": 0, "width": 260, "top": 200})").need<Slider>();
    hand::press({130, 36}, 1);
    hand::press({130, 236}, 2);
    hand::move({132, 36}, 1);
    hand::move({70, 600}, 2);
    // At 30 this finger would set the value to 0, but the slider stays with the finger that holds
    // it.
    hand::press({30, 36}, 3);  // a third one on what the first one holds
    EXPECT_NEAR(upper.value, 0.51f, 0.001f);
    EXPECT_NEAR(lower.value, 0.2f, 0.001f);

    upper.onChange.add(nullptr, [&] { told.push_back("changed"); });
    // 5 is held down to 1, a change from 0.51. Setting 1 afterwards is none, and the quiet one is
    // not told, so one entry is left.
    upper.set(5);
    upper.set(1);
    upper.setQuietly(0);
    EXPECT_THAT(told, ElementsAre("changed"));
}

TEST_F(Controls, ADropDownOpensAboveItsNeighboursAndClosesBesideItself) {
    DropDown& choice = addPiece("DropDown", R"({"top": 100})").need<DropDown>();
    // Added after the drop-down. tap() on an entry throws if anything covers it, so the list has
    // to lie above.
    addButton();
    choice.setOptions({"one", "two", "three"});
    choice.onChange.add(nullptr, [&](int index) { told.push_back(std::to_string(index)); });
    tap("DropDown");
    // Entries count from 0, so this is "three", and 2 is what onChange tells.
    tap("List/2");
    EXPECT_FALSE(choice.isOpen());
    EXPECT_EQ(text("Caption"), "three");

    tap("DropDown");
    // Closing beside the list chooses nothing: neither a second index nor the button's click may
    // be told.
    hand::tap(middle("MainButton") + Vec2{170, 0});
    EXPECT_FALSE(choice.isOpen());
    EXPECT_THAT(told, ElementsAre("2"));
}

TEST_F(Controls, NothingTakesAClickWhileAnActionWaitsForItsBounce) {
    Button& button = addButton();
    button.bounces = true;
    listen(addPiece("PlainButton", R"({"top": 0})").need<Button>().onClick, "other");
    // After 0.05 seconds the bounce still runs and the click waits for its end. The tap on the
    // other button falls into that time and is lost, not kept for later.
    tap("MainButton", 0.05f);
    tap("PlainButton");
    EXPECT_THAT(takeTold(), ElementsAre("click"));

    // A bounce without a waiting action must not block other buttons.
    bounce(*button.object);  // only for the eye
    tap("PlainButton");
    EXPECT_THAT(takeTold(), ElementsAre("other"));
}
