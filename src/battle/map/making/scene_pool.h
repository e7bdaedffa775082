// Copies of a hidden object of the map, used again and again. Two devices have the same ones, and know them by number.
#pragma once

#include "battle/map/map_sub_component.h"

class SceneGameobjectPool : public MapSubComponent {
public:
    engine::Ref<engine::Object> original;

    /// For the deciding device: shows one that is not in use, on both.
    engine::Object& ShowAt(engine::Vec2 place, float angle = 0, engine::Vec2 velocity = {});
    /// The same for a reset, in which each device does it by itself.
    void setOut(engine::Vec2 place) { showCopy(freeNumber(), place, 0, {}); }
    /// Hides a pool's copy on both devices, if this one decides it; and whatever each moves by itself, at least here.
    static void takeBack(engine::Object& copy, bool withPuff = false);

    /// One that is not in use, or a new one; hidden, and known to this device alone.
    engine::Object& GetGameObject() { return copyNumber(freeNumber()); }
    std::vector<engine::Object*> inUse() const;
    void ResetGameobjectPool();

    /// The map resets its pools before all else, since other pieces take copies in their resets.
    void ResetMap() override {}

private:
    unsigned freeNumber() const;
    engine::Object& copyNumber(unsigned number);
    void showCopy(unsigned number, engine::Vec2 place, float angle, engine::Vec2 velocity);
    void hideCopy(unsigned number, bool withPuff);

    std::vector<engine::Ref<engine::Object>> copies_;
};
BOOST_DESCRIBE_STRUCT(SceneGameobjectPool, (MapSubComponent), (original))

/// For effects that hide themselves. Each device has its own.
class SceneEffectPool : public SceneGameobjectPool {
public:
    void ShowEffect(engine::Vec2 position);
};
BOOST_DESCRIBE_STRUCT(SceneEffectPool, (SceneGameobjectPool), ())
