// Drawing ids from lists while leaving some out. An id that stands in a list twice is drawn twice as often.
#pragma once

#include <vector>

namespace RandomUtil {

/// An entry of `list` that is not in `exclude`. If there is no such entry, any entry; 0 of an empty list.
int RandomIntList(const std::vector<int>& exclude, const std::vector<int>& list);

/// The same with a single id left out.
int RandomIntList(const std::vector<int>& list, int exclude);

}  // namespace RandomUtil
