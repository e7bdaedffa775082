// Values lent over the stored ones. Whatever a weapon, a status or a trap changes on a fighter is a loan, so that
// changes may overlap and end in any order and the fighter is exactly as before when the last one has ended:
//     loan.set(hand, &Body::gravityScale, 1).multiply(*fighter.playerDirection, &PlayerDirection::speed, 2);
//     loan.release();
#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

#include "battle/fighter/loan_account.h"
#include "engine/physics/joint.h"

/// Of the loans that set one value the latest holds; factors and freezes come on top of that and add up.
/// Lending the same value again replaces this loan's earlier claim. What is destroyed meanwhile is forgotten.
/// A behaviour releases its loans in `disabled`: the destructor does it too, but only at the end of the step.
class Loan {
public:
    Loan() = default;
    Loan(const Loan&) = delete;
    Loan& operator=(const Loan&) = delete;
    ~Loan() { release(); }

    /// Any field of any component: mass, drag, gravity, bounce, trigger, anchors, `DAMAGE`, a picture, a colour.
    template <class Holder, class V>
    Loan& set(std::type_identity_t<Holder>& holder, V Holder::*field, std::type_identity_t<V> value) {
        return claim(fieldOf(holder, field), replacedBy(std::move(value)));
    }
    template <class Holder, class V>
    Loan& multiply(std::type_identity_t<Holder>& holder, V Holder::*field, float factor) {
        return claim(fieldOf(holder, field), multipliedBy<V>(factor));
    }

    /// Adds bits of `engine::Freeze`.
    Loan& freeze(engine::Body& body, int bits);
    Loan& kind(engine::Body& body, engine::BodyKind kind);
    Loan& simulated(engine::Body& body, bool isSimulated);
    /// Switches a collider, joint, sprite or behaviour.
    Loan& on(engine::Component& component, bool isOn);
    Loan& shown(engine::Object& object, bool isShown);
    /// Of this object alone, not of those below it.
    Loan& layer(engine::Object& object, int layer);
    /// A factor on the object's own scale.
    Loan& scale(engine::Object& object, float factor);
    Loan& partner(engine::Joint& joint, engine::Body* partner);
    Loan& limits(engine::Hinge& hinge, float lower, float upper);
    Loan& noLimits(engine::Hinge& hinge);

    /// Returns everything. The loan can be used again.
    void release();
    /// While it sleeps its claims are kept but do not count.
    void sleep(bool isAsleep);
    bool empty() const { return accounts_.empty(); }

private:
    template <class Holder, class V>
    static loans::Value<V> fieldOf(Holder& holder, V Holder::*field) {
        V* const place = &(holder.*field);
        return {&holder, {place}, [place] { return *place; }, [place](const V& value) { *place = value; }};
    }
    template <class V>
    static loans::Change<V> replacedBy(V value) {
        return {.replaces = true, .apply = [value](const V&) { return value; }};
    }
    template <class V>
    static loans::Change<V> multipliedBy(float factor) {
        return {.replaces = false, .apply = [factor](const V& value) { return value * factor; }};
    }

    template <class V>
    Loan& claim(loans::Value<V> value, loans::Change<V> change) {
        std::shared_ptr<loans::Account> account = loans::find(value.key);
        if (!account) {
            const loans::Key key = value.key;
            account = loans::open(key, std::make_shared<loans::AccountOf<V>>(std::move(value)));
        }
        static_cast<loans::AccountOf<V>&>(*account).enter(&asleep_, std::move(change));
        return settle(account);
    }
    Loan& settle(const std::shared_ptr<loans::Account>& account);

    std::vector<std::shared_ptr<loans::Account>> accounts_;
    bool asleep_ = false;
};
