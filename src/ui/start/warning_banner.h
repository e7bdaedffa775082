// Tells the player that nothing is saved, that a damaged save was set aside, or that a file of the game is missing. It
// outlives the scenes and lies above their screens, since a disk may fill up at any time; it takes no touches and stops
// no fight.
#pragma once

#include "engine/interface/label.h"

namespace ui {

class WarningBanner : public engine::Behaviour {
public:
    static constexpr float shownSeconds = 12;

    engine::Ref<engine::Object> banner;
    engine::Ref<engine::Label> label;
    engine::Ref<engine::Object>
        notSaving;  // a small sign for as long as a fight lasts; the menus are full, and have the banner

    void created() override;
    void frame() override;

private:
    void OnSceneLoaded();
    void OnRefused(const std::string& file) { Show("Label/File/Missing", {file}); }
    void Show(const char* key, std::vector<std::string> values = {});
    void Hide() { banner->setActive(false); }

    bool pastTitle_ = false;  // until then the language is not the player's
    bool toldNotSaving_ = false, toldDamage_ = false;
};
BOOST_DESCRIBE_STRUCT(WarningBanner, (), (banner, label, notSaving))

}  // namespace ui
