// Drives the current device's screens as a player does, by taps that must really reach their target.
#pragma once

#include "engine/core.h"
#include "engine/input/hand.h"
#include "engine/interface.h"

/// Objects go by the ends of their paths ("Start", "Panel/Main"); of several on screen, the uppermost one is meant.
/// What cannot be done throws, which fails the test with the reason. Places are units from the upper left corner.
class ScreenDriver {
protected:
    static bool shown(std::string_view path) { return engine::hand::find(path); }
    static engine::Object& object(std::string_view path) {
        if (engine::Object* const found = engine::hand::find(path)) return *found;
        throw std::runtime_error("nothing on screen is called " + std::string(path));
    }
    template <class T>
    static T& component(std::string_view path) {
        return object(path).need<T>();
    }
    /// Of the first label at or below it.
    static std::string text(std::string_view path) {
        if (const auto* const label = object(path).below<engine::Label>()) return label->shown();
        throw std::runtime_error(std::string(path) + " shows no text");
    }
    static engine::Vec2 middle(std::string_view path) { return engine::hand::middleOf(object(path)); }
    static bool reachable(std::string_view path) { return shown(path) && engine::hand::obstacle(object(path)).empty(); }

    /// Scrolls it into sight, taps it, and waits for the bounce and for what then grows in.
    static void tap(std::string_view path, float secondsAfter = engine::hand::secondsAfterTap) {
        engine::hand::tap(object(path), secondsAfter);
    }
    static void tap(const engine::Object& target, float secondsAfter = engine::hand::secondsAfterTap) {
        engine::hand::tap(target, secondsAfter);
    }
    /// Replaces what stands in a field, and leaves it.
    static void write(std::string_view path, std::string_view words) {
        tap(path, engine::stepSeconds);
        component<engine::TextField>(path).key("A", {.control = true});
        engine::hand::type(words);
        engine::hand::key("Return");
    }

    static void wait(float seconds = engine::hand::secondsAfterTap) { engine::device().run(seconds); }
    /// False if it has not come true after so many seconds.
    static bool waitUntil(const std::function<bool()>& condition, float seconds = 10) {
        for (float waited = 0; waited < seconds && !condition(); waited += engine::stepSeconds)
            wait(engine::stepSeconds);
        return condition();
    }
};
