#pragma once

#include <algorithm>

namespace net {

/// How much a stranger may do: a bucket that fills with time and is emptied by use. Times are seconds from any start.
class Allowance {
public:
    Allowance(double perSecond, double most) : perSecond_(perSecond), most_(most), left_(most) {}

    bool has(double now, double amount = 1) const { return leftAt(now) >= amount; }
    bool isFull(double now) const { return has(now, most_); }

    bool take(double now, double amount = 1) {
        if (!has(now, amount)) return false;
        charge(now, amount);
        return true;
    }
    /// For what is done already, and may be more than was left.
    void charge(double now, double amount) {
        left_ = leftAt(now) - amount;
        last_ = now;
    }

private:
    double leftAt(double now) const { return std::min(most_, left_ + std::max(0.0, now - last_) * perSecond_); }

    double perSecond_, most_, left_, last_ = 0;
};

}  // namespace net
