/*
 * A closed link gives Local; an open one gives Lan if the host decides, otherwise Online.
 */
#include "battle/settings/family.h"

#include "engine/core/device.h"
#include "engine/network/link.h"

Family currentFamily() {
    const engine::Link& link = engine::the<engine::Link>();
    if (!link.isOpen()) return Family::Local;
    return link.rule() == engine::Link::Rule::hostDecides ? Family::Lan : Family::Online;
}
