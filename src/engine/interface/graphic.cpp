/*
 * Carries rectangles from their own units to pixels, and settles on a density for pictures that
 * holds while an object is growing or shrinking. density() compares with its previous call, so a
 * graphic may call it only once in each paint: a second call would find the same size again and
 * take a moving object for a resting one.
 */
#include "engine/interface/graphic.h"

#include "engine/core.h"
#include "engine/draw/canvas.h"
#include "engine/interface/sheet.h"

namespace engine {

static const Registered<TouchArea> touchArea;
static const Registered<Plain> plain;

void Paint::area(draw::Box box, Colour colour) const {
    const float right = box.x + box.w, bottom = box.y + box.h;
    // Each corner is placed by itself, so a turned rectangle is filled as it lies.
    const draw::Point corners[] = {place({box.x, box.y}), place({right, box.y}), place({right, bottom}),
                                   place({box.x, bottom})};
    canvas.area(corners, colour);
}

void Graphic::check(std::vector<std::string>& problems) const {
    if (!object->get<Rect>()) problems.emplace_back("its object has no \"rect\"");
}

float Graphic::density(const Paint& paint) {
    const float now = paint.place.size(), usual = the<Sheet>().density;
    if (steady_ == 0) steady_ = now < usual / 2 ? usual : now;  // so small at first sight: it is just popping up
    else if (now == last_) steady_ = now;
    last_ = now;
    return steady_;
}

void Plain::paint(const Paint& paint) {
    if (colour.a > 0) paint.area({0, 0, paint.size.x, paint.size.y}, colour);
}

}  // namespace engine
