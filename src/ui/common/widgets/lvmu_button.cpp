/*
 * Flips `_isShow` at each click; the picture follows it, and the other objects take the opposite.
 */
#include "ui/common/widgets/lvmu_button.h"

#include "engine/core.h"

static const engine::Registered<LvmuBtn> registered;

void LvmuBtn::OnClick() {
    _isShow = !_isShow;
    _lvmuImg->setActive(_isShow);
    for (engine::Object* const other : _hideGameobjects)
        if (other) other->setActive(!_isShow);
}
