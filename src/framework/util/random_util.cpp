/*
 * Draws a random id from what is left of a list after the excluded ones are removed.
 */
#include "framework/util/random_util.h"

#include <algorithm>

#include "engine/core/device.h"
#include "engine/services/random.h"

namespace RandomUtil {

int RandomIntList(const std::vector<int>& exclude, const std::vector<int>& list) {
    std::vector<int> allowed = list;
    // Every copy of an excluded id goes: 1, 2, 2, 3 without 2 leaves 1, 3.
    std::erase_if(allowed, [&](int id) { return std::ranges::find(exclude, id) != exclude.end(); });
    const int* drawn = engine::the<engine::Random>().pick(allowed.empty() ? list : allowed);
    return drawn ? *drawn : 0;
}

// Here the list comes first, the reverse of the other overload.
int RandomIntList(const std::vector<int>& list, int exclude) { return RandomIntList(std::vector{exclude}, list); }

}  // namespace RandomUtil
