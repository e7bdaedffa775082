/*
 * Keeps the touch switch and the sound of a control; the derived class shows a change through
 * refresh().
 */
#include "engine/interface/control.h"

#include "engine/core/device.h"
#include "engine/sound/sound.h"

namespace engine {

void Control::setInteractable(bool value) {
    interactable = value;
    refresh();
}

void Control::makeSound() const {
    if (!sound.empty()) the<Sound>().play(sound);
}

}  // namespace engine
