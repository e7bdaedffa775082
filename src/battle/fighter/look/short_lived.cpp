/*
 * Sets a single timer when the component is created; its end destroys the whole object.
 */
#include "battle/fighter/look/short_lived.h"

#include "engine/core.h"

static const engine::Registered<ShortLived> registered;

void ShortLived::created() {
    after(seconds, [this] { object->destroy(); });
}
