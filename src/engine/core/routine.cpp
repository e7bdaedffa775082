/*
 * Goes on with the innermost routine first and passes its wait outwards; an outer body continues
 * only once its inner routine has ended.
 */
#include "engine/core/routine.h"

namespace engine {

std::optional<Wait> Routine::resume() {
    promise_type& promise = handle_.promise();
    do {
        if (promise.inner) {
            if (auto wait = promise.inner->resume()) return wait;
            promise.inner.reset();
        }
        handle_.resume();
        if (handle_.done()) return {};
    } while (promise.inner);
    return std::move(promise.wait);
}

}  // namespace engine
