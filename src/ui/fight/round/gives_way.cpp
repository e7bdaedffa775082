// On a plate at the picture's upper edge: it slides out of the picture for as long as it would hide a fighter.
#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "engine/interface/sheet.h"
#include "ui/common.h"

using namespace engine;

namespace ui {

class GivesWay : public Behaviour {
public:
    Ref<Rect> plate;  // slides up from where it hangs in this object

    void enabled() override { slideTo(0); }

    void lateFrame() override {
        constexpr float slideSeconds = 0.2f;
        slideTo(moveTowards(gone_, hidesFighter() ? 1 : 0, device().frameSeconds() / slideSeconds));
    }

private:
    bool hidesFighter() const {
        constexpr float spare = 25;
        const Rect& place = object->need<Rect>();
        const Vec2 half = plate->size() / 2 + Vec2{spare, spare};
        return std::ranges::any_of(Fighters::Instance().all(), [&](const Fighter* fighter) {
            if (!fighter->live()) return false;
            const Vec2 head = the<Sheet>().fromWorld(fighter->tranHead->seenPose().position);
            const Vec2 off = place.local(head) - place.size() / 2;
            return std::abs(off.x) < half.x && off.y > -half.y;
        });
    }

    void slideTo(float gone) {
        constexpr float way = 110;
        plate->at.y += (gone - std::exchange(gone_, gone)) * way;
    }

    float gone_ = 0;
};
BOOST_DESCRIBE_STRUCT(GivesWay, (), (plate))
static const Registered<GivesWay> registered;

}  // namespace ui
