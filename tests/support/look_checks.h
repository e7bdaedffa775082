// The rules of the look that a program can see. tests/ui/look holds every template to them; a screen's own test adds
// what code has filled in:  EXPECT_THAT(look::problems(object("HomePage")), IsEmpty());
#pragma once

#include "engine/input/hand.h"
#include "engine/interface.h"
#include "engine/services/format.h"
#include "engine/services/language.h"
#include "engine/window/snapshot.h"
#include "support/device_test.h"

namespace look {

using Problems = std::set<std::string>;

inline constexpr std::pair<int, int> shapes[] = {{1024, 768}, {1600, 720}, {1280, 720}};
inline constexpr float leastTarget = 104, leastInnerTarget = 72, slack = 0.5f;

struct Target {
    const engine::Object* object;
    engine::Area area;  // in units
};

inline engine::Area areaOf(const engine::Control& control) {
    const engine::Rect& rect = control.rect();
    const engine::Vec2 reach = control.reach, end = rect.size() + reach;
    const engine::draw::Matrix place =
        engine::draw::Matrix{}.scaled(1 / engine::the<engine::Sheet>().density) * rect.onScreen();
    const engine::draw::Point a = place({-reach.x, -reach.y}), b = place({end.x, end.y});
    return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
}

/// Under a dimmer or a board, where no finger is meant to reach it.
inline bool covered(const engine::Object& object) {
    const engine::Object* const hit =
        engine::the<engine::Interface>().hit(object.need<engine::Rect>().middleOnScreen());
    const bool isBackdrop = hit && (!hit->get<engine::Control>() || hit->get<engine::ScrollView>());
    return isBackdrop && !object.isWithin(*hit) && !hit->isWithin(object);
}

inline std::vector<Target> targetsOf(const engine::Object& screen) {
    std::vector<Target> targets;
    for (const engine::Control* const control : screen.allBelow<engine::Control>()) {
        const engine::Object& object = *control->object;
        if (control->live() && control->touch && control->interactable && !object.get<engine::ScrollView>() &&
            !covered(object))
            targets.push_back({&object, areaOf(*control)});
    }
    return targets;
}

inline bool overlap(const Target& a, const Target& b) {
    if (a.object->isWithin(*b.object) || b.object->isWithin(*a.object)) return false;
    if (a.object->above<engine::ScrollView>() != b.object->above<engine::ScrollView>()) return false;  // one is clipped
    return std::min(a.area.max.x, b.area.max.x) - std::max(a.area.min.x, b.area.min.x) > slack &&
           std::min(a.area.max.y, b.area.max.y) - std::max(a.area.min.y, b.area.min.y) > slack;
}

/// Every target is large enough for a finger, and none overlap. One inside another may be smaller.
inline void checkTargets(const engine::Object& screen, Problems& problems) {
    const std::vector<Target> targets = targetsOf(screen);
    for (const Target& target : targets) {
        const auto* const outer = target.object->parent()->above<engine::Control>();
        const float least = outer && !outer->object->get<engine::ScrollView>() ? leastInnerTarget : leastTarget;
        if (const engine::Vec2 size = target.area.size(); std::min(size.x, size.y) < least - slack)
            problems.insert(engine::format("{0} is touched {1:0} x {2:0}, less than {3}: give it \"reach\"",
                                           target.object->path(), size.x, size.y, least));
        for (const Target& other : targets)
            if (&target < &other && overlap(target, other))
                problems.insert(engine::format("{0} and {1} overlap at {2} x {3}", target.object->path(),
                                               other.object->path(), engine::the<engine::Sheet>().pixelWidth(),
                                               engine::the<engine::Sheet>().pixelHeight()));
    }
}

/// No text is cut in the current language, hidden ones included. What players wrote may be.
inline void checkTexts(const engine::Object& screen, Problems& problems) {
    for (engine::Layout* const layout : screen.allBelow<engine::Layout>(engine::Among::all))
        if (layout->on()) layout->arrange();
    for (engine::Label* const label : screen.allBelow<engine::Label>(engine::Among::all)) {
        if (label->hug && !label->object->active()) continue;  // it gets its width when it is shown
        if (label->tags && label->fitted().cut)
            problems.insert(engine::format("{0} is cut in {1}: \"{2}\"", label->object->path(),
                                           engine::the<engine::Language>().name(), label->shown()));
    }
}

/// Runs `look` in each shape of the window, with the layouts done; ends at 1280 x 720.
inline void inEveryShape(const std::function<void()>& look) {
    for (const auto& [width, height] : shapes) {
        engine::the<engine::Sheet>().resize(width, height);
        engine::device().frame(0);
        look();
    }
}

/// Of what the player sees now, in each shape, if PICTURES names a folder.
inline void keepPictures(const std::string& name) {
    const char* const folder = std::getenv("PICTURES");
    if (!folder) return;
    inEveryShape([&] {
        const engine::Snapshot shot = engine::Snapshot::take();
        shot.savePng(engine::format("{0}/{1}-{2}.png", folder, name, shot.width));
    });
}

/// All of these rules for a screen as it stands, in the current language.
inline Problems problems(const engine::Object& screen) {
    Problems found;
    inEveryShape([&] {
        checkTargets(screen, found);
        checkTexts(screen, found);
    });
    return found;
}

}  // namespace look
