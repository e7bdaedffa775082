// Tells the player that nothing is saved, or that a damaged save was set aside. It outlives the scenes and lies above
// their screens, since a disk may fill up at any time; it takes no touches and stops no fight.
#pragma once

#include "engine/interface/label.h"

namespace ui {

class SaveWarning : public engine::Behaviour {
public:
    static constexpr float shownSeconds = 12;

    engine::Ref<engine::Object> banner;
    engine::Ref<engine::Label> label;

    void created() override;
    void frame() override;

private:
    void OnSceneLoaded();
    void Show(const char* key);
    void Hide() { banner->setActive(false); }

    bool pastTitle_ = false;  // until then the language is not the player's
    bool toldNotSaving_ = false, toldDamage_ = false;
};
BOOST_DESCRIBE_STRUCT(SaveWarning, (), (banner, label))

}  // namespace ui
