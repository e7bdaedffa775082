#include "engine/interface/touches.h"

#include "engine/core.h"
#include "engine/interface/bounce.h"
#include "engine/interface/interface.h"
#include "engine/interface/scroll_view.h"
#include "engine/interface/sheet.h"
#include "engine/interface/text_field.h"

namespace engine {
namespace {

constexpr float slop = 14;  // a finger that moves further than this (1.2 mm) drags

void stopEditingUnless(const Object* touched) {
    if (TextField* const field = TextField::edited(); field && field->object != touched) field->stopEditing();
}

}  // namespace

Listening::Listening(Object* touched, unsigned hooks) {
    for (; touched && listeners_.empty(); touched = touched->parent())
        for (Behaviour* const behaviour : touched->all<Behaviour>())
            if (behaviour->isEnabled() && behaviour->type().hooks & hooks)
                listeners_.push_back({behaviour, behaviour->showings()});
}

Object* Listening::object() const {
    const auto found = std::ranges::find_if(listeners_, &Listener::listens);
    return found == listeners_.end() ? nullptr : found->who->object;
}

void Listening::tell(void (Behaviour::*hook)(Pointer&), const char* name, Pointer& pointer) const {
    for (const Listener& listener : listeners_)
        if (listener.listens()) guarded(listener.who, name, [&] { (*listener.who.*hook)(pointer); });
}

bool Touches::Touch::holds(const Object* object) const {
    return object && (object == down.object() || object == clicked.object() || object == dragged.object());
}

/// A stick, a slider: nothing but a drag can be meant, so the first movement counts.
bool Touches::Touch::onlyDrags() const {
    const Object *const drags = dragged.object(), *const clicks = clicked.object();
    return down.object() == drags && !(clicks && clicks->isWithin(*drags));
}

Touches::Touch* Touches::touchOf(int finger) {
    const auto found = std::ranges::find(touches_, finger, [](const Touch& touch) { return touch.pointer.finger; });
    return found == touches_.end() ? nullptr : &*found;
}

bool Touches::holds(int finger) const {
    return std::ranges::any_of(touches_,
                               [&](const Touch& touch) { return touch.pointer.finger == finger && touch.holdsAny(); });
}

bool Touches::press(int finger, draw::Point pixel) {
    cancel(finger);  // nobody told that it was lifted
    const Ref<Object> touched = the<Interface>().hit(pixel);
    stopEditingUnless(touched);
    if (touched) pressOn(*touched, finger, pixel);
    return touched;
}

void Touches::pressOn(Object& touched, int finger, draw::Point pixel) {
    cancel(finger);
    const Vec2 at = the<Sheet>().fromPixel(pixel);
    const Pointer pointer{.finger = finger, .at = at, .start = at, .touched = &touched};
    Touch touch{.pointer = pointer,
                .down = {&touched, onPointerDown | onPointerUp},
                .clicked = {&touched, onPointerClick},
                .dragged = {&touched, onPointerDrag}};
    // A finger on a gliding list stops it and may drag it on, and means nothing that lies on it.
    ScrollView* const list = touched.above<ScrollView>();
    const bool stopsList = list && list->stop();
    if (stopsList) {
        touch.pointer.dragging = true;
        touch.down = touch.clicked = {};
        touch.dragged = {list->object, onPointerDrag};
    }
    // What one finger holds takes no second one: two fingers on a list neither tear at it nor press two cards.
    for (const Touch& other : touches_)
        if (other.holds(touch.down.object()) || other.holds(touch.clicked.object()) ||
            other.holds(touch.dragged.object()))
            return;
    touches_.push_back(touch);
    if (stopsList) touch.dragged.tell(&Behaviour::dragBegin, "dragBegin", touch.pointer);
    else touch.down.tell(&Behaviour::pointerDown, "pointerDown", touch.pointer);
}

void Touches::move(int finger, draw::Point pixel) {
    Touch* const moved = touchOf(finger);
    if (!moved) return;
    Pointer& pointer = moved->pointer;
    const Vec2 at = the<Sheet>().fromPixel(pixel), way = at - pointer.start;
    pointer.step = at - std::exchange(pointer.at, at);
    if (!moved->dragged.object()) return;
    if (!pointer.dragging && !moved->onlyDrags() && way.length() < slop) return;

    const bool begins = !std::exchange(pointer.dragging, true);
    Listening left;  // a card in a list: from here on the list has the finger
    if (begins) {
        pointer.step = way;
        moved->clicked = {};
        if (moved->down.object() != moved->dragged.object()) left = std::exchange(moved->down, {});
    }
    Touch touch = *moved;  // a copy: any of these calls may end this touch or begin others
    left.tell(&Behaviour::pointerUp, "pointerUp", touch.pointer);
    if (begins) touch.dragged.tell(&Behaviour::dragBegin, "dragBegin", touch.pointer);
    touch.dragged.tell(&Behaviour::drag, "drag", touch.pointer);
}

void Touches::lift(int finger, draw::Point pixel) {
    Touch* const lifted = touchOf(finger);
    if (!lifted) return;
    lifted->pointer.at = the<Sheet>().fromPixel(pixel);
    end(*lifted, Listening(the<Interface>().hit(pixel), onPointerClick).object() == lifted->clicked.object());
}

void Touches::cancel(int finger) {
    if (const Touch* const touch = touchOf(finger)) end(*touch, false);
}

void Touches::cancelAll() {
    while (!touches_.empty()) end(touches_.front(), false);
}

void Touches::end(Touch touch, bool click) {
    std::erase_if(touches_, [&](const Touch& other) { return other.pointer.finger == touch.pointer.finger; });
    touch.down.tell(&Behaviour::pointerUp, "pointerUp", touch.pointer);
    if (touch.pointer.dragging) touch.dragged.tell(&Behaviour::dragEnd, "dragEnd", touch.pointer);
    // The last tap may be about to close or cover this screen: two answers to one screen would both be carried out.
    if (click && !answerIsDue()) touch.clicked.tell(&Behaviour::click, "click", touch.pointer);
}

void Touches::wheel(draw::Point pixel, float lines) {
    if (Object* const target = Listening(the<Interface>().hit(pixel), onPointerWheel).object())
        target->tell(onPointerWheel, "wheel", [&](Behaviour& behaviour) { behaviour.wheel(lines); });
}

}  // namespace engine
