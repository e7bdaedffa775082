/*
 * Lends values by way of accounts that all loans on one value share. Each lending method describes
 * its value by a key, a reader and a writer, and passes that to `claim` with the change it wants;
 * `claim` finds or opens the account, enters the change and settles. Releasing or putting a loan
 * to sleep settles its accounts again, so that the remaining claims decide what is written.
 */
#include "battle/fighter/loan.h"

#include <algorithm>
#include <cassert>
#include <map>

#include "engine/core/device.h"

using namespace engine;

namespace {

// Starts at 1 because fields use property 0: an object and its first field may share an address,
// and their keys must still differ.
enum Property { isOnProperty = 1, shownProperty, layerProperty, scaleProperty };

/// Only ever searched by key, so that nothing depends on the order of addresses.
struct Ledger {
    // Weak, so that the loans alone keep an account alive; an entry may outlast its account.
    std::map<loans::Key, std::weak_ptr<loans::Account>> accounts;
    std::size_t tidyAt = 0;
};

/// A field that is read as it stands but written through a method.
template <class V, class Holder, class Setter>
loans::Value<V> guardedField(Holder& holder, V& field, Setter setter) {
    // The key is the field's address, as in `Loan::set`, so both ways of lending one field meet in
    // the same account.
    return {&holder, {&field}, [&field] { return field; }, std::bind_front(setter, &holder)};
}

template <class V, class Holder, class Setter>
loans::Value<V> property(Holder& holder, Property which, V (Holder::*getter)() const, Setter setter) {
    return {&holder, {&holder, which}, std::bind_front(getter, &holder), std::bind_front(setter, &holder)};
}

}  // namespace

// An account whose holder is gone counts as none, since a new object may have taken the same
// address.
std::shared_ptr<loans::Account> loans::find(Key key) {
    const auto& accounts = the<Ledger>().accounts;
    const auto found = accounts.find(key);
    const auto account = found == accounts.end() ? nullptr : found->second.lock();
    return account && account->holderExists() ? account : nullptr;
}

std::shared_ptr<loans::Account> loans::open(Key key, std::shared_ptr<Account> account) {
    assert(!find(key) && "two accounts would each restore what the other has written");
    Ledger& ledger = the<Ledger>();
    // Sweeps out expired entries only when the map has grown enough: if 40 survive, the next sweep
    // waits for 144 entries.
    if (ledger.accounts.size() >= ledger.tidyAt) {
        std::erase_if(ledger.accounts, [](const auto& entry) { return entry.second.expired(); });
        ledger.tidyAt = 2 * ledger.accounts.size() + 64;
    }
    ledger.accounts[key] = account;
    return account;
}

Loan& Loan::freeze(Body& body, int bits) {
    // Bits are added to whatever stands: 1 stored with claims of 2 and 4 gives 7, and withdrawing
    // the 4 leaves 3.
    return claim(guardedField(body, body.frozen, &Body::freeze),
                 {.replaces = false, .apply = [bits](int frozen) { return frozen | bits; }});
}

Loan& Loan::kind(Body& body, BodyKind kind) {
    return claim(guardedField(body, body.kind, &Body::setKind), replacedBy(kind));
}

Loan& Loan::simulated(Body& body, bool isSimulated) {
    return claim(guardedField(body, body.simulated, &Body::setSimulated), replacedBy(isSimulated));
}

Loan& Loan::on(Component& component, bool isOn) {
    return claim(property(component, isOnProperty, &Component::on, &Component::setOn), replacedBy(isOn));
}

Loan& Loan::shown(Object& object, bool isShown) {
    return claim(property(object, shownProperty, &Object::active, &Object::setActive), replacedBy(isShown));
}

Loan& Loan::layer(Object& object, int layer) {
    const auto setOwnLayer = [](Object* holder, int value) { holder->setLayer(value, false); };
    return claim(property(object, layerProperty, &Object::layer, setOwnLayer), replacedBy(layer));
}

Loan& Loan::scale(Object& object, float factor) {
    return claim(property(object, scaleProperty, &Object::scale, &Object::setScale), multipliedBy<Vec2>(factor));
}

Loan& Loan::partner(Joint& joint, Body* partner) {
    return claim(guardedField(joint, joint.partner, &Joint::setPartner), replacedBy(Partner(partner)));
}

Loan& Loan::limits(Hinge& hinge, float lower, float upper) {
    // Three separate claims: a later `noLimits` by another loan overrides the switch alone, and
    // both bounds stay lent.
    return set(hinge, &Hinge::limits, true).set(hinge, &Hinge::lower, lower).set(hinge, &Hinge::upper, upper);
}

Loan& Loan::noLimits(Hinge& hinge) { return set(hinge, &Hinge::limits, false); }

void Loan::release() {
    // Writing a value may run hooks that lend again, so all claims are taken out before the first is written.
    const auto accounts = std::exchange(accounts_, {});
    for (const auto& account : accounts) account->withdraw(&asleep_);
    for (const auto& account : accounts) account->settle();
}

void Loan::sleep(bool isAsleep) {
    // Accounts read this flag through its address, so it must change before they settle.
    if (std::exchange(asleep_, isAsleep) == isAsleep) return;
    // Goes through a copy, because a write may run hooks that change `accounts_`.
    for (const auto& account : std::vector(accounts_)) account->settle();
}

Loan& Loan::settle(const std::shared_ptr<loans::Account>& account) {
    if (std::ranges::find(accounts_, account) == accounts_.end()) accounts_.push_back(account);
    account->settle();
    return *this;
}
