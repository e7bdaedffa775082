// A turret that warns for a second and then fires a volley, and its bullets.
#pragma once

#include "battle/fighter/harm/hit_rule.h"
#include "battle/map/making/scene_pool.h"
#include "battle/map/phased_piece.h"

/// Cues: "rest", "warn", "shoot".
class MapLaser : public PhasedPiece {
public:
    enum Phase { Beginning, Resting, Warning, FirstShot };  // each further shot is a phase

    float _beginTime = 0;     // so much of the first pause is over at the start
    float _intervalTime = 3;  // from a volley's last shot to the next one's first
    float _shootintervalTime = 0.3f;
    int _shootCount = 3;
    engine::Vec2 _shootPower;  // a force for one step; this and the offset mirror with the turret
    engine::Vec2 _bulletOffset;
    engine::Ref<SceneGameobjectPool> _bulletPool;

private:
    float begin(int phase) override;
    int phaseAfter(int phase) const override;
    void Shoot();
};
BOOST_DESCRIBE_STRUCT(MapLaser, (PhasedPiece),
                      (_beginTime, _intervalTime, _shootintervalTime, _shootCount, _shootPower, _bulletOffset,
                       _bulletPool))

/// Ends at whatever it meets. It flies straight, so each device flies its own.
class MapLaserBullet : public engine::Behaviour {
public:
    float damage = 0;
    HitRule rule{.byZone = false, .pause = 0, .oncePerShowing = true};

    void enabled() override { striker_.reset(); }
    void contactBegin(const engine::Contact& contact) override;

private:
    Striker striker_;
};
BOOST_DESCRIBE_STRUCT(MapLaserBullet, (), (damage, rule))
