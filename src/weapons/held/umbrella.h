// Umbrella: opened it is a broad guard that drifts along the stick; closing it is a short rush.
// Its cloth is white until it can be worked again.
#pragma once

#include "battle/weapon/logic.h"

namespace Game {

/// How one form of the umbrella strikes.
struct WeaponUmbrellaData {
    float chocpowerWeapon = 10;
    float chocpowerTete = 31;
    float chocpowerMember = 26;
    float chocpowerSmallMember = 31;
    float damage = 0.07f;
};
BOOST_DESCRIBE_STRUCT(WeaponUmbrellaData, (),
                      (chocpowerWeapon, chocpowerTete, chocpowerMember, chocpowerSmallMember, damage))

}  // namespace Game

namespace weapons::logic {

class Umbrella : public Logic {
public:
    float _rushSpeed = 10;  // both times the stick's vector
    float _coverSpeed = 10;
    Game::WeaponUmbrellaData _openData, _closeData;
    Ref<engine::Sprite> _renderer, _rendererCover;  // the closed and the open cloth
    Ref<engine::Collider> closedCollider, openCollider;
    std::string _openClip, _closeClip;

    bool isOpen() const { return _isOpenCover; }

private:
    void begin() override;
    void useSkill() override;
    void stepHeld() override;
    void phaseBegan(Phase) override;
    void SetCoverActive(bool isActive);

    // Shown
    void toggle(bool open);

    bool _isOpenCover = false;
    Loan& white_ = loan();

    BOOST_DESCRIBE_CLASS(Umbrella, (Logic),
                         (_rushSpeed, _coverSpeed, _openData, _closeData, _renderer, _rendererCover, closedCollider,
                          openCollider, _openClip, _closeClip),
                         (), ())
};

}  // namespace weapons::logic
