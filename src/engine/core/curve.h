// Values that change along the way: a size over a particle's life, a colour along a line.
#pragma once

#include <vector>

#include "engine/core/colour.h"
#include "engine/core/math.h"

namespace engine {

/// Straight between its keys, level beyond the first and the last. In a template: [[0, 1], [0.5, 2], [1, 0]],
/// or one plain value that holds throughout.
template <class V>
struct Keyed {
    struct Key {
        float at;
        V value;
    };
    std::vector<Key> keys;  // in rising order

    Keyed() = default;
    Keyed(V throughout) : keys{{0, throughout}} {}
    Keyed(std::initializer_list<Key> list) : keys(list) {}

    V operator()(float at) const {
        if (keys.empty()) return V{};
        if (at <= keys.front().at) return keys.front().value;
        for (std::size_t i = 1; i < keys.size(); ++i) {
            const Key &before = keys[i - 1], &after = keys[i];
            if (at < after.at) return mix(before.value, after.value, (at - before.at) / (after.at - before.at));
        }
        return keys.back().value;
    }
};

using Curve = Keyed<float>;
using Gradient = Keyed<Colour>;

}  // namespace engine
