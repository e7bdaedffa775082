/*
 * Draws the trees of all canvases and finds what lies under a finger with the same kind of walk:
 * each step hands down a Room, from which roomInside() works out place and size of the child.
 * Drawing goes forward through canvases and children and the search goes backward, so what is
 * painted last is touched first. For this the list of canvases has to stay sorted by order, which
 * they see to as they are enabled and disabled.
 */
#include "engine/interface/interface.h"

#include "engine/core.h"
#include "engine/draw/canvas.h"
#include "engine/interface/sheet.h"

namespace engine {
namespace {

const Registered<Canvas> registered;

constexpr int nearest = 100000;  // the world's orders lie far below
constexpr float overhang = 40;   // badges may stand out of their object this far without vanishing at a list's edge

/// What a walk down the tree knows of the parent.
struct Room {
    draw::Matrix place;
    Vec2 size;
    std::optional<Area> window;  // what can be seen inside clipping rectangles, in pixels
    bool scrolls = false;        // directly inside one: moves by whole pixels, so that all of it moves as one
};

Room wholeSheet() { return {draw::Matrix{}.scaled(the<Sheet>().density), the<Sheet>().size}; }

Room roomInside(const Rect& rect, const Room& parent) {
    const Vec2 size = rect.sizeIn(parent.size);
    return {rect.placeIn(parent.place, parent.size, size), size, parent.window, rect.clip};
}

// The upright box around all four corners, so for a turned rectangle it is larger than the
// rectangle itself.
Area pixelsOf(const Room& room) {
    const draw::Point origin = room.place({0, 0});
    Area area{{origin.x, origin.y}, {origin.x, origin.y}};
    for (const draw::Point corner : {draw::Point{room.size.x, 0}, {0, room.size.y}, {room.size.x, room.size.y}}) {
        const draw::Point p = room.place(corner);
        area = {{std::min(area.min.x, p.x), std::min(area.min.y, p.y)},
                {std::max(area.max.x, p.x), std::max(area.max.y, p.y)}};
    }
    return area;
}

// Areas that do not meet give a negative size, which outOfSight() reads as the width of the gap
// between them.
Area overlap(const Area& a, const Area& b) {
    return {{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)},
            {std::min(a.max.x, b.max.x), std::min(a.max.y, b.max.y)}};
}

bool outOfSight(const Room& room) {
    if (!room.window) return false;
    const Vec2 common = overlap(pixelsOf(room), *room.window).size();
    // The overhang is in units and the gap in pixels: at 2 pixels for each unit, an object
    // vanishes once it is more than 80 pixels away.
    return std::min(common.x, common.y) < -overhang * room.place.size();
}

const Rect* rectIfSeen(const Object& object) {
    // A scale of 0 would leave hitIn() with a matrix that has no inverse. An object without a
    // rectangle ends the walk, so its children are neither drawn nor hit.
    return object.active() && object.scale().x != 0 && object.scale().y != 0 ? object.get<Rect>() : nullptr;
}

void paint(const Object& object, const Room& parent, draw::Canvas& canvas) {
    const Rect* const rect = rectIfSeen(object);
    if (!rect) return;
    Room room = roomInside(*rect, parent);
    if (parent.scrolls) {
        // Only the direct children of a clipping rectangle are rounded; whatever lies deeper
        // inherits the rounded place and moves with them.
        room.place.e = std::round(room.place.e);
        room.place.f = std::round(room.place.f);
    }
    // The children are skipped too, even one that stands out of this object into the window.
    if (outOfSight(room)) return;

    for (Component* const component : object.components())
        if (auto* const graphic = dynamic_cast<Graphic*>(component); graphic && graphic->on())
            guarded(graphic, "paint", [&] { graphic->paint({canvas, room.place, room.size}); });
    if (rect->clip) {
        // A list inside a list is seen only where both windows overlap.
        room.window = room.window ? overlap(pixelsOf(room), *room.window) : pixelsOf(room);
        // Set after the object's own graphics, so these may reach beyond the rectangle and only
        // the children are cut.
        canvas.clip({0, 0, room.size.x, room.size.y}, room.place);
    }
    for (const Object* const child : object.children()) paint(*child, room, canvas);
    if (rect->clip) canvas.unclip();
}

Object* hitIn(Object& object, const Room& parent, draw::Point pixel) {
    const Rect* const rect = rectIfSeen(object);
    if (!rect) return nullptr;
    const Room room = roomInside(*rect, parent);
    // Brought back into the rectangle's own units, the point can be compared with plain edges even
    // where the object is turned or scaled.
    const draw::Point p = room.place.inverse()(pixel);
    const auto inside = [&](Vec2 reach) {
        // The right and lower edges do not belong to it, so without reach a point between two
        // neighbours hits just one of them.
        return p.x >= -reach.x && p.y >= -reach.y && p.x < room.size.x + reach.x && p.y < room.size.y + reach.y;
    };
    // What a clipping rectangle hides cannot be touched, but the object itself may still take the
    // point through its reach.
    if (!rect->clip || inside({}))
        for (Object* const child : std::views::reverse(object.children()))
            if (Object* const found = hitIn(*child, room, pixel)) return found;
    for (const Graphic* const graphic : object.all<Graphic>())
        if (graphic->on() && graphic->touch && inside(graphic->reach)) return &object;
    return nullptr;
}

}  // namespace

void Canvas::enabled() {
    auto& canvases = the<Interface>().canvases_;
    // Goes in before the first canvas of a higher order, so among equal orders the one enabled
    // last lies nearest.
    canvases.insert(std::ranges::find_if(canvases, [&](const Canvas* other) { return other->order > order; }), this);
}

void Canvas::disabled() {
    // References whose canvas no longer exists are swept out as well.
    std::erase_if(the<Interface>().canvases_, [&](const Canvas* other) { return !other || other == this; });
}

Object* Interface::root() const {
    // Searched from the back, so of several canvases in one scene the lowest is the root.
    for (const Canvas* const canvas : canvases_)
        if (canvas->object->isWithin(the<Scenes>().root())) return canvas->object;
    return nullptr;
}

Object* Interface::raised() {
    // The layer hangs on the scene's own canvas and goes with it; the reference is then empty, and
    // the next call makes a new layer.
    if (!raised_) {
        raised_ = &device().make("Raised", root());
        raised_->add<Rect>()->coverParent();
    }
    // Moved to the end on each call, as the root may have got more children since; the last child
    // is drawn on top.
    raised_->setIndex(int(raised_->parent()->children().size()) - 1);
    return raised_;
}

void Interface::draw(draw::Canvas& target) const {
    target.setView({}, nearest);
    for (const Canvas* const canvas : canvases_) paint(*canvas->object, wholeSheet(), target);
}

void Interface::drawUnseen(const Object& page) {
    draw::Canvas unseen;
    const Room room = roomInside(page.need<Rect>(), wholeSheet());
    // Starts with the children, because a hidden page would end the walk at once. The page is laid
    // out as if it lay directly on the sheet.
    for (const Object* const child : page.children()) paint(*child, room, unseen);
}

Object* Interface::hit(draw::Point pixel) const {
    for (const Canvas* const canvas : std::views::reverse(canvases_))
        if (Object* const found = hitIn(*canvas->object, wholeSheet(), pixel)) return found;
    return nullptr;
}

}  // namespace engine
