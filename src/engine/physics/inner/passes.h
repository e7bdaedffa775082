// Bodies that found themselves inside each other pass through until they have parted once.
// Pushed apart by the solver, a weapon that comes back inside somebody would tear his arms off.
#pragma once

#include <utility>
#include <vector>

namespace engine::physics {

class Rigid;

class Passes {
public:
    /// Before a step, for a body that has just appeared or changed.
    void findAround(Rigid& rigid);
    bool between(const Rigid* first, const Rigid* second) const;
    bool any() const { return !pairs_.empty(); }
    /// After a step.
    void dropParted();
    void forget(const Rigid& rigid);

private:
    using Pair = std::pair<Rigid*, Rigid*>;
    std::vector<Pair> pairs_;
};

}  // namespace engine::physics
