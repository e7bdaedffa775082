/*
 * Paints visuals onto a canvas, for the world as the camera sees it or for one tree of objects on
 * a page. Both ways collect visuals in a fresh queue, which finds the groups above each one, sorts
 * and paints. Drawing the world first fits the viewport and sets the camera's view, and afterwards
 * uses that same view to prepare one hidden picture. The zoom state and the list of waiting
 * pictures outlive a frame; a queue lasts for one drawing.
 */
#include "engine/visual/view.h"

#include "engine/core/device.h"
#include "engine/core/type.h"
#include "engine/visual/camera.h"
#include "engine/visual/painter.h"
#include "engine/visual/ungrouped.h"

namespace engine {
namespace {

const Registered<Ungrouped> registered;

/// Tells a zoom under way from a view that has come to rest.
class ZoomWatch {
public:
    // Each change of density extends the zoom: one seen at 10.0 s lasts until 10.25 s unless
    // another follows. A stored density of 0 means that no frame has been seen yet, so the first
    // one does not count as a zoom.
    bool zooming(float density, double now) {
        if (density_ != 0 && density != density_) restsFrom_ = now + patience;
        density_ = density;
        return now < restsFrom_;
    }

private:
    static constexpr double patience = 0.25;
    float density_ = 0;
    double restsFrom_ = 0;
};

/// What is hidden and may be shown at any moment.
class Wings {
public:
    // Replaces whatever was still waiting from an earlier call.
    void fill(const Object& top) {
        waiting_.clear();
        for (Visual* const visual : top.allBelow<Visual>(Among::all))
            if (!visual->live()) waiting_.emplace_back(visual);
    }

    /// One picture a frame, which then has the processor nearly to itself.
    void paintNext(Painter seen) {
        // Takes the shapes and is then dropped. It has the real canvas's view, so pictures are
        // prepared at the density they will be shown at.
        draw::Canvas unseen;
        unseen.begin(seen.canvas.view());
        Painter painter{.canvas = unseen,
                        .pictures = seen.pictures,
                        .screen = seen.screen,
                        .top = seen.top,
                        .eye = seen.eye,
                        .zooming = seen.zooming,
                        .ahead = true};
        // The step also runs after `continue` and after a success, so each visual tried leaves the
        // list, whether or not it had a picture to make. One that is gone or already shown costs
        // no turn.
        for (bool begun = false; !begun && !waiting_.empty(); waiting_.pop_back()) {
            const Visual* const visual = waiting_.back();
            if (!visual || visual->live()) continue;
            begun = painter.pictures.ahead(
                [&] { guarded(visual, "paint", [&] { visual->paint(painter, visual->object->pose()); }); });
        }
    }

private:
    std::vector<Ref<Visual>> waiting_;
};

/// Gathers visuals, sorts them and paints them.
class Queue {
public:
    /// Leaves it out if a page owns it. `top` is where the search for pages and groups ends.
    void add(const Visual& visual, const Object* top) {
        Entry entry{.visual = &visual, .outer = &visual};
        bool grouped = true;
        // Climbs from the visual to `top`, or to the root if `top` is null. Groups are met from
        // the inside out, so the last one joined is the outermost.
        for (const Object* object = visual.object; object; object = object == top ? nullptr : object->parent()) {
            for (const Component* const component : object->components()) {
                // Tested before `on()`, so a `Rect` that is switched off still keeps its branch
                // out. One on `top` itself does not count.
                if (&component->type() == rect_ && object != top) return;
                if (component->type().isBehaviour || !component->on()) continue;
                // Only ends the joining of groups. The climb goes on, because a `Rect` further up
                // must still be found.
                if (&component->type() == &typeOf<Ungrouped>()) grouped = false;
                const auto* const group = grouped ? dynamic_cast<const SortGroup*>(component) : nullptr;
                if (group) entry.join(*group);
            }
        }
        entries_.push_back(entry);
    }

    void paint(Painter& painter) {
        std::ranges::sort(entries_, {}, &Entry::rank);
        // Kept aside because the loop overwrites the painter's shade for each entry.
        const Colour tint = painter.shade.tint;
        for (const Entry& entry : entries_) {
            painter.shade = {entry.shade.tint * tint, entry.shade.flash, entry.shade.grey};
            const Visual& visual = *entry.visual;
            guarded(&visual, "paint", [&] { visual.paint(painter, visual.object->seenPose()); });
        }
    }

private:
    struct Entry {
        const Visual* visual;
        const Sorted* outer;  // its outermost group, or itself
        Painter::Shade shade;

        // Tints multiply, flashes add up and one grey group is enough: flashes of 0.5 and 0.25
        // give 0.75.
        void join(const SortGroup& group) {
            outer = &group;
            shade = {shade.tint * group.tint, shade.flash + group.flash, shade.grey || group.grey};
        }
        // The outer serial keeps two groups of equal order from mixing. Inside a group of order 0,
        // a visual of order 9 still lies behind a lone visual of order 1.
        std::tuple<int, std::uint64_t, int, std::uint64_t> rank() const {
            return {outer->order, outer->serial(), visual->order, visual->serial()};
        }
    };

    const Type* rect_ = Type::named("Rect");  // by name, since the interface is built on top of this
    std::vector<Entry> entries_;
};

}  // namespace

void drawWorld(draw::Canvas& canvas, int width, int height) {
    if (width <= 0 || height <= 0) return;
    the<Viewport>().fit({float(width), float(height)});
    const Vec2 screen = the<Viewport>().pixels;
    const float top = the<Viewport>().top;
    const Camera* const camera = Camera::main();
    const Vec2 eye = camera ? camera->object->seenPose().position : Vec2{};
    // Pixels per drawing unit: 1080 pixels for a camera 10 metres high, at 100 units to the metre,
    // give 1.08.
    const float density = screen.y / ((camera ? camera->seenHeight() : Camera::usualHeight) * unitsPerMetre);
    const bool zooming = the<ZoomWatch>().zooming(density, device().time(Clock::real));

    // Put back at the end, as the caller goes on drawing with them.
    const draw::Matrix viewBefore = canvas.view();
    const int nearerBefore = canvas.nearer();
    canvas.setView({});
    // One pixel beyond the edges, so that the border of the area itself is not seen.
    const float right = screen.x + 1, bottom = float(height) + 1;
    const draw::Point corners[] = {{-1, -1}, {right, -1}, {right, bottom}, {-1, bottom}};
    const bool isBand = top > 0;
    // The order matters: ink covers everything, then the clip confines the background and the
    // world, so ink remains around them.
    if (isBand) {
        canvas.area(corners, draw::ink);
        canvas.clip({0, top, screen.x, screen.y}, {});
    }
    canvas.area(corners, camera ? camera->background : Camera::usualBackground);

    // Still scenery stands on whole pixels. With the camera on whole pixels too, nothing trembles against it.
    const draw::Point middle = toDrawing(eye);
    // While zooming, the density changes from frame to frame, and rounding would make the picture
    // jerk by up to half a pixel.
    const auto snapped = [zooming](float pixels) { return zooming ? pixels : std::round(pixels); };
    // Puts the camera's position in the middle of the viewport. With 1920 pixels across, density
    // 1.08 and the camera at 123.4 units, the shift is 960 - 133.27, rounded to 827.
    canvas.setView({density, 0, 0, density, snapped(screen.x / 2 - middle.x * density),
                    top + snapped(screen.y / 2 - middle.y * density)});

    Queue queue;
    for (const Visual* const visual : the<ShownVisuals>().all) queue.add(*visual, nullptr);
    Painter painter{
        .canvas = canvas, .pictures = the<Pictures>(), .screen = screen, .top = top, .eye = eye, .zooming = zooming};
    queue.paint(painter);
    // Must come before the view is put back, since it copies the canvas's current view.
    the<Wings>().paintNext(painter);
    if (isBand) canvas.unclip();
    canvas.setView(viewBefore, nearerBefore);
}

void drawAhead(const Object& top) { the<Wings>().fill(top); }

void drawTree(draw::Canvas& canvas, const Object& top, const draw::Matrix& place, Colour tint) {
    const draw::Matrix own = toDrawing(top.seenPose());
    // Without a size the matrix has no inverse. The negated test also refuses NaN.
    if (!(own.size() > 0)) return;
    Queue queue;
    for (const Visual* const visual : top.allBelow<Visual>())
        if (visual->live()) queue.add(*visual, &top);
    // Pages slide and bounce: nothing on them is worth being made anew for each size.
    Painter painter{.canvas = canvas,
                    .pictures = the<Pictures>(),
                    .world = place * own.inverse(),
                    .zooming = true,
                    .shade = {.tint = tint}};
    queue.paint(painter);
}

}  // namespace engine
