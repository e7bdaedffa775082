// What the system tells of fingers, mouse and keys, and what comes of it.
#include <SDL.h>

#include "engine/input/system_input.h"
#include "engine/services/desktop.h"
#include "support/page_test.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct Stick : TouchArea {
    Vec2 tilt;
    bool held = false;

    void pointerDown(Pointer&) override { held = true; }
    void drag(Pointer& pointer) override { tilt = pointer.at - pointer.start; }
    void pointerUp(Pointer&) override { disabled(); }
    void disabled() override {
        held = false;
        tilt = {};
    }
};
// The empty list leaves tilt and held undescribed; only the type and its base are named.
BOOST_DESCRIBE_STRUCT(Stick, (TouchArea), ())
const Registered<Stick> registered;

struct Input : PageTest {
    // Both arguments go into the JSON as they are: side names the edge the stick hangs on at
    // distance 0, keys holds members of the KeyStick. With "left" and "up": "W" the rect is
    // {"left": 0} and the KeyStick gets "up": "W".
    Stick& addStick(const std::string& side, const std::string& keys) {
        return add(R"({"rect": {")" + side + R"(": 0}, "components": [{"type": "Stick"}, {"type": "KeyStick", )" +
                   keys + "}]}")
            .need<Stick>();
    }
    // Hands the event straight to the input, past SDL's queue, so it has been handled when this
    // returns.
    void key(SDL_Scancode place, bool down = true, Uint16 modifiers = 0) {
        SDL_Event event{.type = down ? SDL_KEYDOWN : SDL_KEYUP};
        event.key.keysym = {.scancode = place, .mod = modifiers};
        input.handle(event);
    }
    // The event holds a small fixed array and strcpy knows no limit, so signs must be short. Kinds
    // other than SDL_TEXTINPUT are written to the array for unfinished text.
    void write(SDL_EventType kind, const char* signs) {
        SDL_Event event{.type = kind};
        std::strcpy(kind == SDL_TEXTINPUT ? event.text.text : event.edit.text, signs);
        input.handle(event);
    }
    // SDL tells finger positions as shares of the window from 0 to 1, so a place in a window of
    // 1280 by 720 is divided here: {50, 360} becomes about 0.04 and 0.5. The mouse below is told
    // in whole pixels.
    void finger(SDL_EventType kind, SDL_FingerID id, Vec2 place) {
        input.handle({.tfinger = {.type = kind, .fingerId = id, .x = place.x / 1280, .y = place.y / 720}});
    }
    void mouse(SDL_EventType kind, Vec2 place, Uint8 button = SDL_BUTTON_LEFT) {
        input.handle({.button = {.type = kind, .button = button, .x = int(place.x), .y = int(place.y)}});
    }

    SystemInput input;
};

}  // namespace

TEST_F(Input, TwoFingersAndTheMouseAreThreeTouches) {
    Stick &left = addStick("left", R"("up": "W")"), &right = addStick("right", R"("up": "Up")");
    listen(addPiece("MainButton").need<Button>().onClick, "click");
    // The two ids share their lower 32 bits. Kept in a 32-bit number they would be one finger, and
    // lifting the second would let go of the left stick.
    const SDL_FingerID first = 7, second = 7 + (SDL_FingerID(1) << 32);
    finger(SDL_FINGERDOWN, first, {50, 360});
    finger(SDL_FINGERDOWN, second, {1230, 360});
    // The right button goes first and must do nothing: only one click is told in the end.
    for (const Uint8 button : {SDL_BUTTON_RIGHT, SDL_BUTTON_LEFT}) {
        mouse(SDL_MOUSEBUTTONDOWN, middle("MainButton"), button);
        mouse(SDL_MOUSEBUTTONUP, middle("MainButton"), button);
    }
    // From 360 to 340 is 20 upwards. Screen places count down, the tilt counts up, so it is +20.
    finger(SDL_FINGERMOTION, first, {50, 340});
    finger(SDL_FINGERUP, second, {1230, 360});
    EXPECT_THAT(left.tilt, IsNear(Vec2{0, 20}, 0.01f));
    EXPECT_FALSE(right.held);
    EXPECT_THAT(told, ElementsAre("click"));
}

TEST_F(Input, KeysHoldTwoSticksAndAButtonAtOnce) {
    Stick& left = addStick("left", R"("left": "A", "right": "D", "up": "W")");
    Stick& right = addStick("right", R"("left": "Left")");
    Button& button =
        add(R"({"template": "UI/Piece/MainButton", "components": [{"type": "KeyTouch", "keys": "Space"}]})")
            .need<Button>();
    listen(button.onClick, "click");
    for (const SDL_Scancode place : {SDL_SCANCODE_D, SDL_SCANCODE_W, SDL_SCANCODE_LEFT, SDL_SCANCODE_SPACE}) key(place);
    // Two keys give a direction, not a sum: the tilt stays 80 long, about 57 on either axis,
    // instead of 80 on both.
    EXPECT_THAT(left.tilt, IsNear(direction(45) * 80, 0.01f));
    EXPECT_THAT(right.tilt, IsNear(Vec2{-80, 0}, 0.01f));
    EXPECT_EQ(button.face->picture, "pieces/btn_main_down");

    // A key that comes up counts for its stick only after a moment: at 0.04 seconds the diagonal
    // still holds, at 0.1 only D is left.
    key(SDL_SCANCODE_W, false);
    key(SDL_SCANCODE_SPACE, false);
    wait(0.04f);
    EXPECT_THAT(left.tilt, IsNear(direction(45) * 80, 0.01f)) << "the other key may be about to come up too";
    wait(0.06f);
    EXPECT_THAT(left.tilt, IsNear(Vec2{80, 0}, 0.01f));
    EXPECT_THAT(told, ElementsAre("click"));
    // D and Left are still down here. A window without attention may not hear of them coming up,
    // so losing it must let go of both sticks.
    input.handle({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    wait(0.1f);
    EXPECT_FALSE(left.held || right.held);
}

// The key goes down once and no further key event follows. The stick must therefore be tried again
// for as long as the key is held: while the dialog covers it, after the dialog is gone, and after
// a restart has reset it.
TEST_F(Input, AHeldKeyWaitsUntilItsStickCanBeTouched) {
    Stick& stick = addStick("left", R"("right": "D")");
    Object& dialog = add(R"({"rect": {"safe": true}, "components": [{"type": "TouchArea"}]})");
    key(SDL_SCANCODE_D);
    wait(0.1f);
    EXPECT_FALSE(stick.held);
    dialog.destroy();
    wait(0.1f);
    stick.object->restart();
    wait(0.1f);
    EXPECT_THAT(stick.tilt, IsNear(Vec2{80, 0}, 0.01f));
}

// Left is the stick's key as well as the cursor's. While the field is edited the key belongs to
// the field alone.
TEST_F(Input, ANameIsTypedCutAndPastedWhileTheSticksRest) {
    Stick& stick = addStick("left", R"("left": "Left")");
    TextField& field = addPiece("NameField").need<TextField>();
    field.onEnd.add(nullptr, [&](const std::string& name) { told.push_back(name); });
    tap("NameField");
    for (const char* const sign : {"S", "é", "r", "g"}) write(SDL_TEXTINPUT, sign);
    // Two steps left put the cursor behind é, and the backspace takes that whole sign, though it
    // is more than one byte in UTF-8. The next sign goes in its place.
    for (const SDL_Scancode place : {SDL_SCANCODE_LEFT, SDL_SCANCODE_LEFT, SDL_SCANCODE_BACKSPACE}) key(place);
    write(SDL_TEXTINPUT, "ệ");
    EXPECT_EQ(field.text, "Sệrg");
    EXPECT_FALSE(stick.held);

    // The cursor stands behind the second sign, so Shift and Home select two signs. Cutting them
    // leaves "rg".
    key(SDL_SCANCODE_HOME, true, KMOD_SHIFT);
    key(SDL_SCANCODE_X, true, KMOD_CTRL);
    EXPECT_EQ(the<Clipboard>().text(), "Sệ");
    // The line feed and the emoji are dropped. With "rg" kept, ten of the twelve signs are free,
    // and "Iceking of" fills them.
    the<Clipboard>().setText("Ice\nking 😀of the north");
    key(SDL_SCANCODE_V, true, KMOD_CTRL);
    // A touch elsewhere ends the editing, and only then is the name told.
    hand::tap({640, 50});
    EXPECT_THAT(told, ElementsAre("Iceking ofrg")) << "one line, twelve signs, no boxes";
    EXPECT_FALSE(field.isEdited());
}

TEST_F(Input, ASignThatIsPutTogetherCountsOnlyWhenFinished) {
    TextField& field = addPiece("NameField").need<TextField>();
    // Set before anyone listens, and there to be lost: if the backspace below reached the field,
    // this sign would go.
    field.setQuietly("한");
    field.onChange.add(nullptr, [&](const std::string& name) { told.push_back(name); });
    field.edit();
    // Unfinished signs are no change of the text, so nothing is told until SDL_TEXTINPUT brings
    // the finished ones, which replace them.
    write(SDL_TEXTEDITING, "にほ");
    key(SDL_SCANCODE_BACKSPACE);  // belongs to whoever puts it together
    write(SDL_TEXTINPUT, "日本");
    EXPECT_THAT(told, ElementsAre("한日本"));
}
