/*
 * Collects each `Call` as it is constructed and numbers those that fit a class.
 */
#include "engine/network/call.h"

#include <typeindex>

#include "engine/network/networked.h"

namespace engine::wire {
namespace {

std::vector<const Call*>& everyCall() {
    // Created on first use, as calls may be constructed before other statics.
    static std::vector<const Call*> calls;
    return calls;
}

}  // namespace

Call::Call(std::string_view name, Kind kind, net::Lane lane, Fits fits, Run run)
    : name(name), kind(kind), lane(lane), fits(fits), run(run) {
    everyCall().push_back(this);
}

const std::vector<const Call*>& Call::allOf(const Networked& target) {
    static std::unordered_map<std::type_index, std::vector<const Call*>> byClass;
    const auto [entry, isNew] = byClass.try_emplace(typeid(target));
    std::vector<const Call*>& calls = entry->second;
    // The list is built once for each class, so calls constructed later would be missing from it.
    if (isNew) {
        std::ranges::copy_if(everyCall(), std::back_inserter(calls),
                             [&](const Call* call) { return call->fits(target); });
        // Construction order isn't fixed, so sorting makes the numbers repeatable; the lane parts
        // equal names.
        std::ranges::sort(calls, {}, [](const Call* call) { return std::pair(call->name, call->lane); });
    }
    return calls;
}

}  // namespace engine::wire
