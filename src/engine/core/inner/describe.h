// Works out a class's Type from its description, while compiling.
#pragma once

#include "engine/core/inner/type_table.h"

namespace engine {

namespace detail {

// Decides while compiling whether a V can hold references or listeners, by peeling containers: a
// map from string to a vector of Ref goes to the vector, then to the Ref, and gives true, while a
// vector of int ends at false. Only the values of a map count, not its keys.
template <class V>
constexpr bool holdsLinks() {
    if constexpr (std::derived_from<V, AnyRef> || std::derived_from<V, Listeners>) return true;
    else if constexpr (Map<V>) return holdsLinks<typename V::mapped_type>();
    else if constexpr (Optional<V> || Vector<V> || Array<V>) return holdsLinks<typename V::value_type>();
    else if constexpr (Record<V>) return true;  // not looked into here, since a record may hold its own kind
    else return false;
}

// The visitor sees an untyped reference, so the check for T goes along as a function.
template <class T>
void visitLinks(Ref<T>& ref, LinkVisitor& visitor) {
    visitor.visit(ref, fit<T>);
}

template <class V>
void visitLinks(V& value, LinkVisitor& visitor) {
    // Left empty on purpose: for plain values no loop or member access may be compiled, since an
    // int has neither items nor members.
    if constexpr (!holdsLinks<V>()) {
    } else if constexpr (std::derived_from<V, Listeners>) {
        for (const auto& listener : value.all()) visitor.visit(*listener);
    } else if constexpr (Map<V>) {
        for (auto& entry : value) visitLinks(entry.second, visitor);
    } else if constexpr (Optional<V>) {
        if (value) visitLinks(*value, visitor);
    } else if constexpr (Record<V>) {
        // A record that holds a vector of its own kind is safe to recurse into at compile time,
        // because the same function is reused; at run time the descent ends where that vector is
        // empty.
        boost::mp11::mp_for_each<Members<V>>([&](auto field) { visitLinks(value.*field.pointer, visitor); });
    } else {
        for (auto& item : value) visitLinks(item, visitor);
    }
}

// Hides V behind functions on void pointers, so that code without templates can read, copy and
// visit a field. The pointers must lead to a real V, as nothing checks the casts. Kinds without
// links have a null visit, so callers must test it before calling.
template <class V>
struct KindOf {
    static void readInto(const Json& json, void* value, Reader& reader) { read(json, *static_cast<V*>(value), reader); }
    static void copy(void* to, const void* from) { *static_cast<V*>(to) = *static_cast<const V*>(from); }
    static void visit(void* value, LinkVisitor& visitor) { visitLinks(*static_cast<V*>(value), visitor); }
    static constexpr Field::Kind kind{typeid(V), readInto, copy, holdsLinks<V>() ? visit : nullptr};
};

// The cast to T comes before the member is applied, since T need not begin where its Component
// part does. The component must really be a T.
template <class T, auto member>
void* fieldIn(Component& component) {
    return &(static_cast<T&>(component).*member);
}

/// None if the argument cannot stand for a V.
template <class V>
std::optional<V> convert(const Argument& argument) {
    // Numbers convert as a C++ cast does: a bool true becomes 1, and 2.7 for an int parameter
    // becomes 2. An enum takes bools and whole numbers, but a float gives none.
    if constexpr (std::is_arithmetic_v<V> || std::is_enum_v<V>) {
        if (const auto* const flag = std::get_if<bool>(&argument)) return V(*flag);
        if (const auto* const whole = std::get_if<int>(&argument)) return V(*whole);
        if constexpr (std::is_arithmetic_v<V>)
            if (const auto* const number = std::get_if<float>(&argument)) return V(*number);
    } else if constexpr (std::same_as<V, std::string> || std::same_as<V, std::string_view>) {
        // A string_view made here points into the argument's own text, so the argument must
        // outlive its use.
        if (const auto* const text = std::get_if<std::string>(&argument)) return V(*text);
    } else if constexpr (std::same_as<V, const Pointer*>) {
        if (const auto* const pointer = std::get_if<V>(&argument)) return *pointer;
    }
    return {};
}

template <class M>
struct Signature;
// A const method borrows everything from the signature without const, so that call and takes are
// written once.
template <class C, class R, class... A>
struct Signature<R (C::*)(A...) const> : Signature<R (C::*)(A...)> {};
template <class C, class R, class... A>
struct Signature<R (C::*)(A...)> {
    /// What is not given, or does not fit, is passed as its type's zero.
    template <class T, auto method>
    static void call(Component& component, [[maybe_unused]] std::span<const Argument> given) {
        // Each parameter is paired with its index. For a method with an int and a string, given
        // only true, the int becomes 1; index 1 is not below the size 1, so given[1] is never
        // touched and the string is empty. Surplus arguments are ignored, and the method's result
        // is dropped.
        [&]<std::size_t... I>(std::index_sequence<I...>) {
            (void)(static_cast<T&>(component).*method)(
                (I < given.size() ? convert<std::decay_t<A>>(given[I]) : std::nullopt).value_or(std::decay_t<A>{})...);
        }
        (std::index_sequence_for<A...>{});
    }
    // Tests the first parameter alone. Further ones do not matter, since call fills them with
    // zeros, and a method without parameters has nowhere to put a constant.
    static bool takes([[maybe_unused]] const Argument& constant) {
        if constexpr (sizeof...(A) == 0) return false;
        else return convert<std::decay_t<boost::mp11::mp_first<boost::mp11::mp_list<A...>>>>(constant).has_value();
    }
};

// Makes one entry per described member. The expression in decltype yields a reference to the
// member, which must be stripped before it can name a kind.
template <class T, class... D, template <class...> class List>
std::vector<Field> fieldsOf(List<D...>) {
    return {Field{D::name, &KindOf<std::remove_reference_t<decltype(std::declval<T&>().*D::pointer)>>::kind,
                  fieldIn<T, D::pointer>}...};
}

template <class T, class... D, template <class...> class List>
std::vector<Method> methodsOf(List<D...>) {
    // The descriptor's pointer is itself a constant, and that const has to go, or neither
    // specialization of Signature would match.
    return {Method{D::name, Signature<std::remove_const_t<decltype(D::pointer)>>::template call<T, D::pointer>,
                   Signature<std::remove_const_t<decltype(D::pointer)>>::takes}...};
}

// Depth first: if T names B and B names C, the list gets B, then C. The search ends at a class
// without described bases, and a base reached by two ways is entered twice.
template <class T>
void addBases(std::vector<const std::type_info*>& bases) {
    using namespace boost::describe;
    if constexpr (has_describe_bases<T>::value) {
        boost::mp11::mp_for_each<describe_bases<T, mod_any_access>>([&](auto base) {
            bases.push_back(&typeid(typename decltype(base)::type));
            addBases<typename decltype(base)::type>(bases);
        });
    }
}

/// Whether a direct base has described fields that T's own description loses by not naming that base.
template <class T, class Base>
constexpr bool forgets() {
    if constexpr (Record<T> && Record<Base>) {
        using namespace boost::describe;
        // The described bases come as a list of types, and the lambda's template parameters unpack
        // it. An empty list folds to false, so nothing counts as named.
        const bool named = []<class... B, template <class...> class List>(List<B...>) {
            return (std::same_as<typename B::type, Base> || ...);
        }(describe_bases<T, mod_any_access>{});
        return !named && !boost::mp11::mp_empty<Members<Base>>::value;
    }
    return false;
}

template <class T, class... Bases>
constexpr bool forgetsAny = (forgets<T, Bases>() || ...);

/// A pointer to a hook names its declaring class only if nobody has overridden it.
template <class Own, class Declared>
constexpr unsigned bitIfOverridden(Own, Declared, Hook hook) {
    // Only the types of the pointers are compared. If T inherits step from a class that overrides
    // it, &T::step names that class and not Behaviour, so the bit is set for T as well.
    return std::same_as<Own, Declared> ? 0u : unsigned(hook);
}

// Gathers the hooks that are worth calling, so that lists and counters can leave out components
// which would only run an empty default. A component that is no Behaviour can have onChanged at
// most.
template <class T>
constexpr unsigned hooksOf() {
    unsigned hooks = bitIfOverridden(&T::changed, &Component::changed, onChanged);
    if constexpr (std::derived_from<T, Behaviour>) {
        using B = Behaviour;
        hooks |= bitIfOverridden(&T::start, &B::start, onStart);
        hooks |= bitIfOverridden(&T::step, &B::step, onStep);
        hooks |= bitIfOverridden(&T::frame, &B::frame, onFrame);
        hooks |= bitIfOverridden(&T::lateFrame, &B::lateFrame, onLateFrame);
        hooks |= bitIfOverridden(&T::contactBegin, &B::contactBegin, onContactBegin);
        hooks |= bitIfOverridden(&T::contactStay, &B::contactStay, onContactStay);
        hooks |= bitIfOverridden(&T::contactEnd, &B::contactEnd, onContactEnd);
        hooks |= bitIfOverridden(&T::triggerBegin, &B::triggerBegin, onTriggerBegin);
        hooks |= bitIfOverridden(&T::triggerStay, &B::triggerStay, onTriggerStay);
        hooks |= bitIfOverridden(&T::triggerEnd, &B::triggerEnd, onTriggerEnd);
        hooks |= bitIfOverridden(&T::jointBroke, &B::jointBroke, onJointBroke);
        hooks |= bitIfOverridden(&T::particleHit, &B::particleHit, onParticleHit);
        hooks |= bitIfOverridden(&T::pointerDown, &B::pointerDown, onPointerDown);
        hooks |= bitIfOverridden(&T::pointerUp, &B::pointerUp, onPointerUp);
        hooks |= bitIfOverridden(&T::click, &B::click, onPointerClick);
        // The three drag hooks share one bit, so overriding any of them is enough to set it.
        hooks |= bitIfOverridden(&T::dragBegin, &B::dragBegin, onPointerDrag);
        hooks |= bitIfOverridden(&T::drag, &B::drag, onPointerDrag);
        hooks |= bitIfOverridden(&T::dragEnd, &B::dragEnd, onPointerDrag);
        hooks |= bitIfOverridden(&T::wheel, &B::wheel, onPointerWheel);
        hooks |= bitIfOverridden(&T::paused, &B::paused, onPause);
        hooks |= bitIfOverridden(&T::quit, &B::quit, onQuit);
    }
    return hooks;
}

template <class T>
Type describe() {
    using namespace boost::describe;
#ifndef __clang__  // only GCC can list the bases of a class
    static_assert(!forgetsAny<T, __direct_bases(T)...>,
                  "a base is missing in the first brackets of BOOST_DESCRIBE_STRUCT");
#endif
    Type type;
    type.name = dottedName(typeid(T));
    type.make = []() -> Component* { return new T; };
    type.hooks = hooksOf<T>();
    type.isBehaviour = std::derived_from<T, Behaviour>;
    addBases<T>(type.bases);
    // A class without a description still gets its name, maker and hooks; its fields and methods
    // just stay empty.
    if constexpr (Record<T>) {
        type.fields = fieldsOf<T>(Members<T>{});
        type.methods = methodsOf<T>(describe_members<T, mod_any_access | mod_inherited | mod_function>{});
    }
    // Offering readShort obliges a class to have isShort too, or this does not compile.
    if constexpr (requires { &T::readShort; }) {
        type.readShort = [](Component& component, const Json& json) { static_cast<T&>(component).readShort(json); };
        type.isShort = &T::isShort;
    }
    return type;
}

}  // namespace detail

template <class T>
const Type& typeOf() {
    // Built on the first call and kept until the program ends, so callers may hold on to the
    // reference.
    static Type type = detail::describe<T>();
    return type;
}

}  // namespace engine
