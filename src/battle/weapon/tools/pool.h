// A fixed number of like bullets. They are all made with the weapon, so that each has the same number on every device.
#pragma once

#include <vector>

#include "battle/weapon/tools/bullet.h"

namespace weapons {

class Pool : public engine::Component {
public:
    engine::Ref<Bullet> model;  // hidden; it is the first of them
    int count = 1;              // as many as can be out at once

    /// The first that is not in use; none if all are.
    Bullet* TryGetBulletByPool() const;
    /// The same, but the one that was fired longest ago if all are in use.
    Bullet& next() const;
    int inUse() const;
    bool has(const Bullet&) const;
    const std::vector<engine::Ref<Bullet>>& all() const { return all_; }

    /// For the weapon's base.
    void fill();

private:
    std::vector<engine::Ref<Bullet>> all_;
};
BOOST_DESCRIBE_STRUCT(Pool, (), (model, count))

}  // namespace weapons
