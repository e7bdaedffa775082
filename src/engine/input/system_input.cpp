/*
 * Sorts SDL events by kind: fingers and mouse go to Touches in pixels, pressed keys to the edited
 * field or else to Keys, and typed text to the field. Fingers are numbered from 0 by their place
 * in fingers_, while the mouse has a fixed negative number, so the two never collide. Losing the
 * focus ends touches and held keys together. followEditing stands apart from the events: it
 * compares the edited field with the one it saw last and switches SDL's text input when that
 * changed.
 */
#include "engine/input/system_input.h"

#include <SDL.h>

#include "engine/core/device.h"
#include "engine/core/presence.h"
#include "engine/input/keys.h"
#include "engine/interface/sheet.h"
#include "engine/interface/text_field.h"
#include "engine/interface/touches.h"

namespace engine {
namespace {

// Marks a place in fingers_ as free to be taken again.
constexpr std::int64_t noFinger = INT64_MIN;

draw::Point pixelOf(const SDL_TouchFingerEvent& finger) {
    // SDL gives touches as fractions of the window: 0.5 across 1280 pixels is 640.
    return {finger.x * float(the<Sheet>().pixelWidth()), finger.y * float(the<Sheet>().pixelHeight())};
}

/// The system counts in points, which may be larger than pixels.
float pixelsPerPoint(SDL_Window* window) {
    int width = 0;
    if (window) SDL_GetWindowSize(window, &width, nullptr);
    // A window 1280 points wide with 2560 pixels gives 2. Without a window, or with a width of 0,
    // points count as pixels and nothing is divided by zero.
    return width > 0 ? float(the<Sheet>().pixelWidth()) / float(width) : 1;
}

draw::Point pixelOf(Uint32 window, int x, int y) {
    const float scale = pixelsPerPoint(SDL_GetWindowFromID(window));
    return {float(x) * scale, float(y) * scale};
}

void mouseButton(const SDL_MouseButtonEvent& button) {
    // SDL also makes mouse events out of touches; without this check one finger would press twice.
    if (button.which == SDL_TOUCH_MOUSEID || button.button != SDL_BUTTON_LEFT) return;
    const draw::Point pixel = pixelOf(button.windowID, button.x, button.y);
    if (button.type == SDL_MOUSEBUTTONDOWN) the<Touches>().press(Keys::mouseFinger, pixel);
    else the<Touches>().lift(Keys::mouseFinger, pixel);
}

// Repeats reach the field, so that a held key goes on working there, but not Keys, where a key is
// simply down until its release.
void keyDown(const SDL_KeyboardEvent& event) {
    const SDL_Keysym& key = event.keysym;
    if (TextField* const field = TextField::edited()) {
        // Shortcuts go by the letter on the key; on keyboards without Latin letters, by its place.
        const bool latin = key.sym >= SDLK_a && key.sym <= SDLK_z;
        field->key(latin ? SDL_GetKeyName(key.sym) : SDL_GetScancodeName(key.scancode),
                   {.shift = (key.mod & KMOD_SHIFT) != 0, .control = (key.mod & (KMOD_CTRL | KMOD_GUI)) != 0});
    } else if (!event.repeat) {
        the<Keys>().press(SDL_GetScancodeName(key.scancode));
    }
}

void typing(const SDL_Event& event) {
    TextField* const field = TextField::edited();
    if (field && event.type == SDL_TEXTINPUT) field->type(event.text.text);
    if (field && event.type == SDL_TEXTEDITING) field->compose(event.edit.text);
    if (event.type == SDL_TEXTEDITING_EXT) {  // the same for more than ten signs
        if (field) field->compose(event.editExt.text);
        // SDL leaves this text to its receiver to free, so that happens even when no field is
        // being edited.
        SDL_free(event.editExt.text);
    }
}

}  // namespace

// Looks for the finger itself, then for a free place, and only then adds one. With 0 and 1 down,
// lifting 0 leaves the other as 1, and the next new finger becomes 0.
int SystemInput::numberOf(std::int64_t systemFinger) {
    auto place = std::ranges::find(fingers_, systemFinger);
    if (place == fingers_.end()) place = std::ranges::find(fingers_, noFinger);
    if (place == fingers_.end()) place = fingers_.insert(place, noFinger);
    *place = systemFinger;
    return int(place - fingers_.begin());
}

void SystemInput::handle(const SDL_Event& event) {
    Touches& touches = the<Touches>();
    switch (event.type) {
        case SDL_FINGERDOWN:
            the<Keys>().touchScreenUsed = true;
            touches.press(numberOf(event.tfinger.fingerId), pixelOf(event.tfinger));
            break;
        case SDL_FINGERMOTION: touches.move(numberOf(event.tfinger.fingerId), pixelOf(event.tfinger)); break;
        case SDL_FINGERUP:
            touches.lift(numberOf(event.tfinger.fingerId), pixelOf(event.tfinger));
            // After the lift, which still needs the number. The place is marked and not erased, or
            // the fingers behind it would change their numbers while they are down.
            std::ranges::replace(fingers_, event.tfinger.fingerId, noFinger);
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: mouseButton(event.button); break;
        case SDL_MOUSEMOTION:
            if (event.motion.which != SDL_TOUCH_MOUSEID)
                touches.move(Keys::mouseFinger, pixelOf(event.motion.windowID, event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEWHEEL:
            touches.wheel(pixelOf(event.wheel.windowID, event.wheel.mouseX, event.wheel.mouseY), event.wheel.preciseY);
            break;
        case SDL_KEYDOWN: keyDown(event.key); break;
        // Goes to Keys even during editing, so a key pressed before the field was opened does not
        // stay held.
        case SDL_KEYUP: the<Keys>().release(SDL_GetScancodeName(event.key.keysym.scancode)); break;
        case SDL_TEXTINPUT:
        case SDL_TEXTEDITING:
        case SDL_TEXTEDITING_EXT: typing(event); break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) the<Presence>().set(&Presence::hasFocus, true);
            // A gained focus leaves here too; what follows is for the lost one alone.
            if (event.window.event != SDL_WINDOWEVENT_FOCUS_LOST) break;
            touches.cancelAll();  // nobody will tell when they are lifted
            the<Keys>().releaseAll();
            the<Presence>().set(&Presence::hasFocus, false);
            break;
        default: break;
    }
}

void SystemInput::followEditing() {
    const TextField* const field = TextField::edited();
    // The old pointer is only compared and never followed, so it may outlast its field. Going from
    // one field straight to another also stops and starts anew, with the new line's place.
    if (std::exchange(editing_, field) == field) return;
    SDL_StopTextInput();
    if (!field) return;

    // The system's list of signs to choose from must not cover the line.
    const Rect& rect = field->rect();
    // The right-hand matrix works first: it takes the field to pixels, and the scale then makes
    // points of them. At 2 pixels per point, pixel 300 becomes point 150.
    const draw::Matrix toPoints = draw::Matrix{}.scaled(1 / pixelsPerPoint(SDL_GetKeyboardFocus())) * rect.onScreen();
    const draw::Point first = toPoints({0, 0}), last = toPoints({rect.size().x, rect.size().y});
    const SDL_Rect line{int(first.x), int(first.y), int(last.x - first.x), int(last.y - first.y)};
    SDL_SetTextInputRect(&line);
    SDL_StartTextInput();
}

}  // namespace engine
