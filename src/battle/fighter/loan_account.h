// The books behind `Loan`: one account for each value that is lent. Only loan.h uses this.
#pragma once

#include <cassert>
#include <compare>
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/ref.h"

namespace loans {

/// Names a value: a field by its address, anything else by its holder's address and a number.
struct Key {
    const void* address = nullptr;
    int property = 0;
    auto operator<=>(const Key&) const = default;
};

template <class V>
struct Value {
    engine::Thing* holder;
    Key key;
    std::function<V()> read;
    std::function<void(const V&)> write;
};

template <class V>
struct Change {
    bool replaces;
    std::function<V(const V&)> apply;
};

/// A lender is known by its flag that says whether it sleeps.
using Lender = const bool*;

class Account {
public:
    explicit Account(engine::Thing* holder) : holder_(holder) {}
    virtual ~Account() = default;

    bool holderExists() const { return holder_.thing() != nullptr; }
    virtual void withdraw(Lender lender) = 0;
    /// Writes what the stored value and the claims come to.
    virtual void settle() = 0;

private:
    engine::AnyRef holder_;
};

template <class V>
class AccountOf : public Account {
public:
    explicit AccountOf(Value<V> value)
        : Account(value.holder), value_(std::move(value)), stored_(value_.read()), written_(stored_) {}

    ~AccountOf() override { assert(claims_.empty() && "a lender has gone without returning it"); }

    void enter(Lender lender, Change<V> change) {
        assert(holderExists());
        withdraw(lender);
        claims_.push_back({lender, std::move(change)});
    }
    void withdraw(Lender lender) override {
        std::erase_if(claims_, [lender](const Claim& claim) { return claim.lender == lender; });
    }
    void settle() override {
        if (!holderExists()) return;
        const V present = value_.read();
        if (present != written_) stored_ = present;  // its owner has written it meanwhile
        V wanted = stored_;
        for (const bool replacing : {true, false})
            for (const Claim& claim : claims_)
                if (!*claim.lender && claim.change.replaces == replacing) wanted = claim.change.apply(wanted);
        written_ = wanted;
        if (wanted != present) value_.write(wanted);
    }

private:
    struct Claim {
        Lender lender;
        Change<V> change;
    };

    Value<V> value_;
    V stored_;
    V written_;
    std::vector<Claim> claims_;
};

/// The device's account of that value; none while nobody lends it.
std::shared_ptr<Account> find(Key key);
std::shared_ptr<Account> open(Key key, std::shared_ptr<Account> account);

}  // namespace loans
