// A real map with fighters on it.
#pragma once

#include "battle/map/map_reset.h"
#include "data/duel/game_manager.h"
#include "engine/services/random.h"
#include "support/fighter_test.h"

// Puts one real map into the scene and lets a test look at its pieces by path. The other helpers
// work on the map that load() made, so load() comes first; a later call replaces it.
class MapTest : public FighterTest {
protected:
    /// In an empty scene, and never mirrored.
    void load(int id) {
        engine::the<engine::Scenes>().loadNow("");
        map = &device.copy("Map/Map_" + std::to_string(id))->need<MapReset>();
        // The zero-length frame comes before the tilt is cleared, so a tilt given during that
        // frame is undone too.
        device.frame(0);
        if (engine::Object* const mirror = map->object->find("EitherWay")) mirror->setTilt({});
    }
    // A wrong path ends the test with the path in the message, rather than with a null reference.
    engine::Object& piece(const std::string& path) const {
        engine::Object* const found = map->object->find(path);
        if (!found) throw std::runtime_error("the map has no " + path);
        return *found;
    }
    bool shown(const std::string& path) const { return piece(path).activeInScene(); }
    // Rounded, not cut off: a quotient such as 3.3 / 0.02 may come out just below 165, and cutting
    // would lose a step.
    void wait(float seconds) { steps(int(std::lround(seconds / engine::stepSeconds))); }

    /// The greatest height that the hips gain within that time.
    float rise(const Fighter& fighter, float seconds) {
        // The top begins at the starting height, so a fighter that only falls gives 0 and not a
        // negative rise.
        const float from = fighter.position().y;
        float top = from;
        secondsUntil(
            [&] {
                top = std::max(top, fighter.position().y);
                // Never true, so that secondsUntil runs for the whole time and looks at the height
                // as it goes.
                return false;
            },
            seconds);
        return top - from;
    }

    engine::Ref<MapReset> map;
};
