/*
 * Works out size and place from anchors, pivot and offsets each time they are asked for. `sizeIn`
 * and `pivotIn` calculate in the parent's units with y up; `placeIn` makes a matrix with y down of
 * that, and `onScreen` chains these matrices through the parents to the sheet. `setWidth`,
 * `setHeight` and `setWorld` measure the present state and add the difference.
 */
#include "engine/interface/rect.h"

#include "engine/core.h"
#include "engine/interface/sheet.h"

namespace engine {

static const Registered<Rect> registered("Rect", "rect");

const Rect* Rect::above() const { return object->parent() ? object->parent()->get<Rect>() : nullptr; }

Vec2 Rect::parentSize() const {
    const Rect* const parent = above();
    return parent ? parent->size() : the<Sheet>().size;
}

draw::Matrix Rect::parentOnScreen() const {
    const Rect* const parent = above();
    return parent ? parent->onScreen() : draw::Matrix{}.scaled(the<Sheet>().density);
}

float Rect::grown() const { return tall == Tall::height ? the<Sheet>().growth : 1; }

void Rect::setWidth(float width) {
    const float more = width - size().x;
    extra.x += more;
    // Keeps the anchored edge still: with both anchors at 0 and pivot 0.5, 20 more in width move
    // `at` by 10. With anchors at 0 and 1 it stays, and the rectangle widens to both sides.
    at.x += more * (pivot.x - (anchorMin.x + anchorMax.x) / 2);
}

void Rect::setHeight(float height) {
    // `sizeIn` multiplies `extra.y` by the growth, so it is divided out here: at 1.25, 50 units
    // more add 40.
    const float more = (height - size().y) / grown();
    extra.y += more;
    at.y += more * (pivot.y - (anchorMin.y + anchorMax.y) / 2);
}

void Rect::setSize(Vec2 to) {
    setWidth(to.x);
    setHeight(to.y);
}

void Rect::coverParent() {
    anchorMin = at = extra = {};
    anchorMax = {1, 1};
}

Vec2 Rect::sizeIn(Vec2 room) const {
    if (!safe) return room.scaled(anchorMax - anchorMin) + Vec2{extra.x, extra.y * grown()};
    const Margins& unsafe = the<Sheet>().unsafe;
    return {room.x - unsafe.left - unsafe.right, room.y - unsafe.top - unsafe.bottom};
}

Vec2 Rect::pivotIn(Vec2 room) const {
    // It grows away from the edge on which it hangs.
    const float growth = extra.y * (grown() - 1) * (pivot.y - (anchorMin.y + anchorMax.y) / 2);
    return room.scaled(anchorMin + (anchorMax - anchorMin).scaled(pivot)) + at + Vec2{0, growth};
}

draw::Matrix Rect::placeIn(const draw::Matrix& parent, Vec2 room, Vec2 size) const {
    if (safe) return parent.moved(the<Sheet>().unsafe.left, the<Sheet>().unsafe.top);
    const Vec2 point = pivotIn(room);
    // Here y turns over: height above the parent's lower edge becomes depth below its upper one.
    // The angle below changes its sign for the same reason.
    draw::Matrix place = parent.moved(point.x, room.y - point.y);
    if (const float angle = object->localAngle(); angle != 0) place = place.turned(-radians(angle));
    const Vec2 scale = object->scale() * (tall == Tall::whole ? the<Sheet>().growth : 1);
    if (scale != Vec2{1, 1}) place = place.scaled(scale.x, scale.y);
    // Comes last, so that turning and scaling happen about the pivot; it leads the origin from
    // there to the upper left corner.
    return place.moved(-pivot.x * size.x, (pivot.y - 1) * size.y);
}

draw::Matrix Rect::onScreen() const {
    const Vec2 room = parentSize();
    return placeIn(parentOnScreen(), room, sizeIn(room));
}

draw::Point Rect::middleOnScreen() const {
    const Vec2 middle = size() / 2;
    return onScreen()({middle.x, middle.y});
}

Vec2 Rect::local(Vec2 onSheet) const {
    const draw::Point inside = onScreen().inverse()(the<Sheet>().toPixel(onSheet));
    return {inside.x, size().y - inside.y};
}

Vec2 Rect::world() const {
    const Vec2 own = size();
    return the<Sheet>().fromPixel(onScreen()({own.x * pivot.x, own.y * (1 - pivot.y)}));
}

void Rect::setWorld(Vec2 to) {
    const Rect* const parent = above();
    // Both terms count from the parent's lower left corner in its units, so their difference fits
    // `at`.
    at += (parent ? parent->local(to) : to) - pivotIn(parentSize());
}

Vec2 Rect::inParent() const {
    const Rect* const parent = above();
    const Vec2 room = parentSize();
    return pivotIn(room) - (parent ? room.scaled(parent->pivot) : Vec2{});
}

}  // namespace engine
