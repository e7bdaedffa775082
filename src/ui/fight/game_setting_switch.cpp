// A switch in the pause of a team battle that bends its rules, at once.
#include "battle/settings/game_setting_helper.h"
#include "battle/settings/mode_traits.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"

// Mirrors one stored setting in a toggle; a flip stores the new state, applies the settings and
// reports it, in that order.
class GameSettingSwitch : public engine::Behaviour {
public:
    GameSettingType setting = GameSettingType::Gravity;
    engine::Ref<engine::Toggle> toggle;

    void created() override {
        object->setActive(ModeTraits::current().switches == ModeTraits::Switches::ofTeams);
        // Set quietly and before subscribing, so showing the stored state does not run flip and
        // report a change nobody made.
        toggle->setQuietly(stored().IsOpen());
        toggle->onChange.add(this, &GameSettingSwitch::flip);
    }

private:
    GameSetting& stored() const { return *GameSettingHelper::Instance().TryGetGameSetting(setting); }

    void flip(bool isOpen) {
        stored().SetToggle(isOpen);
        // This call is given no state, so the new one has to be stored before it.
        GameSettingHelper::Instance().OnAllGameSetting();
        StatUtilEvent::OnEventGamingSettingBuff(isOpen, setting);
    }
};
BOOST_DESCRIBE_STRUCT(GameSettingSwitch, (), (setting, toggle))

static const engine::Registered<GameSettingSwitch> registered;
