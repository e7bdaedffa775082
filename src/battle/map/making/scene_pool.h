// Copies of a hidden object of the map, used again and again during a round.
#pragma once

#include "battle/map/map_sub_component.h"

class SceneGameobjectPool : public MapSubComponent {
public:
    engine::Ref<engine::Object> original;

    /// One that is not in use, or a new one; hidden, for the caller to place and show.
    engine::Object& GetGameObject();
    /// One of them, shown there.
    engine::Object& ShowAt(engine::Vec2 place, float angle = 0);
    std::vector<engine::Object*> inUse() const;
    void ResetGameobjectPool();

    void ResetMap() override { ResetGameobjectPool(); }
    /// Its user may have started first and taken copies already.
    void start() override {}

private:
    std::vector<engine::Ref<engine::Object>> copies_;
};
BOOST_DESCRIBE_STRUCT(SceneGameobjectPool, (MapSubComponent), (original))

/// For effects that hide themselves.
class SceneEffectPool : public SceneGameobjectPool {
public:
    void ShowEffect(engine::Vec2 position) { ShowAt(position); }
};
BOOST_DESCRIBE_STRUCT(SceneEffectPool, (SceneGameobjectPool), ())
