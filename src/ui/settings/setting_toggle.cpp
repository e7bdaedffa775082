/*
 * Follows the toggle on its own object, firing the event and showing the object that belong to its
 * state.
 */
#include "ui/settings/setting_toggle.h"

#include "ui/common.h"

static const engine::Registered<VyrSettingToggle> registered;

void VyrSettingToggle::created() {
    engine::Toggle& toggle = object->need<engine::Toggle>();
    toggle.onChange.add(this, &VyrSettingToggle::Switched);
    // Shows the starting state without firing either event.
    ShowState(toggle.value);
}

void VyrSettingToggle::Switched(bool isOn) {
    (isOn ? onEvent : offEvent)();
    ShowState(isOn);
}

void VyrSettingToggle::ShowState(bool isOn) {
    if (onBtn) onBtn->setActive(isOn);
    if (offBtn) offBtn->setActive(!isOn);
}
