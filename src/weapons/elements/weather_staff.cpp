// Weather staff: by lot it casts a row of lightning, a bubble round its head, or a gust.
#include "battle/weapon/kit.h"

using namespace engine;

namespace weapons::logic {

class WeatherStaff : public Logic {
public:
    float cdTime = 0;
    std::vector<Ref<Bullet>> _climateLights;  // from near to far; each waits its own time
    float firstLight = 0, lightSpacing = 0;   // metres
    Ref<Object> _objBubble;
    Ref<Bullet> _objWind;
    Ref<Effector> _windEffector2D;  // only this turns along the aim: the whirl stands upright
    float windDistance = 0;         // to its middle
    std::vector<std::string> _skillAudios;

private:
    enum Weather { lightning, bubble, wind };
    static constexpr float skillTime = 2;

    void useSkill() override {
        runSkill(skillTime, cdTime);
        if (kind() == lightning) {
            for (int i = 0; i < std::ssize(_climateLights); ++i)
                shoot(*_climateLights[i], ahead(firstLight + lightSpacing * float(i)), {});
        } else if (kind() == wind) {
            show<&WeatherStaff::turnWind>(aim().angle());
            shoot(*_objWind, ahead(windDistance), {});
        }
    }

    Vec2 ahead(float metres) const { return body().position() + aim() * metres; }

    void skillBegan() override {
        sound(_skillAudios.at(kind()));
        if (kind() == bubble) skillLoan.shown(*_objBubble, true);
    }

    // Shown
    void turnWind(float angle) { _windEffector2D->object->setLocalAngle(angle); }

    BOOST_DESCRIBE_CLASS(WeatherStaff, (Logic),
                         (cdTime, _climateLights, firstLight, lightSpacing, _objBubble, _objWind, _windEffector2D,
                          windDistance, _skillAudios),
                         (), ())
};

}  // namespace weapons::logic

struct ClimateStick : Game::NewWeaponBase<weapons::logic::WeatherStaff> {};
struct NetworkClimateStick : NetworkWeaponBase<weapons::logic::WeatherStaff> {};
struct FusionClimateStick : FusionWeaponBase<weapons::logic::WeatherStaff> {};
static const weapons::Families<ClimateStick, NetworkClimateStick, FusionClimateStick> registered;
