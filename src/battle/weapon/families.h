// Makes a weapon's logic a member of each family. At the end of its .cpp:
//     struct Arc : Game::NewWeaponBase<weapons::logic::Bow> { Arc() { rules.creaksBeforeShot = true; } };
//     struct NetworkArc : NetworkWeaponBase<weapons::logic::Bow> {};
//     struct FusionArc : FusionWeaponBase<weapons::logic::Bow> {};
//     static const weapons::Families<Arc, NetworkArc, FusionArc> registered;
// Which copy decides is the link's to say, so these classes hold only the `Rules` in which the families differ.
#pragma once

#include <source_location>

#include "battle/weapon/logic.h"
#include "engine/core/type.h"

namespace weapons {

template <class Shared, Family which>
struct Member : Shared {
    using SharedLogic = Shared;
    Family family() const final { return which; }
};

void enrolMember(const engine::Type& logic, const std::type_info& logicClass, const std::type_info& memberClass,
                 engine::Component* (*make)(), const std::source_location&);

/// Makes the classes known to templates. They share their logic's description, which is then compiled only once:
/// so a member has no fields and no hooks of the engine of its own.
template <class... Members>
struct Families {
    explicit Families(const std::source_location& where = std::source_location::current()) {
        (enrol<Members, typename Members::SharedLogic>(where), ...);
    }

private:
    template <class Class, class Shared>
    static void enrol(const std::source_location& where) {
        static_assert(boost::describe::has_describe_members<Shared>::value, "describe the logic, even without fields");
        enrolMember(
            engine::typeOf<Shared>(), typeid(Shared), typeid(Class), []() -> engine::Component* { return new Class; },
            where);
    }
};

}  // namespace weapons

namespace Game {

template <class Logic>
struct NewWeaponBase : weapons::Member<Logic, Family::Local> {};

/// Strikes and has no skill. It stands in the shapes' templates, where each weapon puts its own class in its place.
struct PlainWeapon : NewWeaponBase<weapons::Logic> {};

}  // namespace Game

template <class Logic>
struct NetworkWeaponBase : weapons::Member<Logic, Family::Lan> {};

template <class Logic>
struct FusionWeaponBase : weapons::Member<Logic, Family::Online> {
    /// Online a skill runs on until the next round.
    void GameEndResetWeapon() override {}
};
