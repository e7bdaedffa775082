/*
 * Plays the part of a finger and a keyboard: places in units become pixels for Touches, and key
 * names go to Keys or to the field being edited. A tap on an object scrolls it into sight, asks
 * for an obstacle and only then presses its middle. Taps, drags, typing and keys run the device
 * themselves, so their time has passed when they return; press, move and lift alone let none pass.
 */
#include "engine/input/hand.h"

#include "engine/core.h"
#include "engine/input/keys.h"
#include "engine/interface.h"
#include "engine/interface/touches.h"

namespace engine::hand {
namespace {

constexpr float secondsDown = 0.04f;
constexpr int movesOfADrag = 10;

draw::Point pixelOf(Vec2 place) { return {place.x * the<Sheet>().density, place.y * the<Sheet>().density}; }

void scrollIntoSight(const Object& object) {
    // Climbs through all parents, so that views inside views each scroll, the innermost first.
    // What belongs to a view but lies outside its content does not move with it and is passed
    // over.
    for (const Object* above = object.parent(); above; above = above->parent())
        if (ScrollView* const view = above->get<ScrollView>(); view && object.isWithin(*view->content->object))
            view->show(object.need<Rect>());
}

}  // namespace

Object* find(std::string_view pathEnd) {
    // The slash before both makes whole names match: "Main" finds "Panel/Main" and a bare "Main",
    // but not "Panel/NotMain".
    const std::string ending = "/" + std::string(pathEnd);
    const std::vector<Rect*> shown = the<Scenes>().findAll<Rect>();
    for (const Rect* const rect : std::views::reverse(shown))
        if (("/" + rect->object->path()).ends_with(ending)) return rect->object;
    return nullptr;
}

Vec2 middleOf(const Object& object) {
    const draw::Point pixel = object.need<Rect>().middleOnScreen();
    return Vec2{pixel.x, pixel.y} / the<Sheet>().density;
}

std::string obstacle(const Object& object) {
    if (!object.activeInScene()) return "it is hidden";
    if (!Area{{}, the<Sheet>().size}.contains(middleOf(object))) return "it lies beside the screen";
    const Object* const hit = the<Interface>().hit(pixelOf(middleOf(object)));
    if (!hit) return "nothing takes touches there";
    // A label or an icon stands for the control that it lies on.
    const Control* const control = object.above<Control>();
    // A hit on a child counts as one on the object. The other way round, a label is reached if the
    // hit is the very control above it.
    const bool reached = hit->isWithin(object) || (control && control->object == hit);
    return reached ? "" : "the touch goes to " + hit->path();
}

void press(Vec2 place, int finger) { the<Touches>().press(finger, pixelOf(place)); }
void move(Vec2 place, int finger) { the<Touches>().move(finger, pixelOf(place)); }
void lift(Vec2 place, int finger) { the<Touches>().lift(finger, pixelOf(place)); }

void tap(Vec2 place, float secondsAfter) {
    press(place);
    device().run(secondsDown);
    lift(place);
    device().run(secondsAfter);
}

void tap(const Object& object, float secondsAfter) {
    scrollIntoSight(object);
    if (const std::string why = obstacle(object); !why.empty())
        throw std::runtime_error(object.path() + " cannot be tapped: " + why);
    tap(middleOf(object), secondsAfter);
}

void drag(Vec2 from, Vec2 to, int finger) {
    press(from, finger);
    // Counts from 1, as the press was already at `from`. From x 100 to 200 the moves go to 110,
    // 120 and so on; the tenth is at `to`, so the lift adds no jump.
    for (int i = 1; i <= movesOfADrag; ++i) {
        move(mix(from, to, float(i) / movesOfADrag), finger);
        device().run(stepSeconds);
    }
    lift(to, finger);
}

void type(std::string_view text) {
    TextField* const field = TextField::edited();
    if (!field) throw std::runtime_error("no field is being edited: tap one first");
    field->type(text);
    device().run(stepSeconds);
}

void key(const std::string& name, float seconds) {
    if (!Keys::exists(name)) throw std::runtime_error("there is no key \"" + name + "\"");
    if (TextField* const field = TextField::edited()) field->key(name);
    else the<Keys>().press(name);
    device().run(seconds);
    // Also runs when the field took the key; releasing a name that is not held changes nothing.
    the<Keys>().release(name);
}

}  // namespace engine::hand
