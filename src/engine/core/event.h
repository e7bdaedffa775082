// Events: lists of listeners, added by code or bound by a template.
#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <variant>
#include <vector>

#include "engine/core/ref.h"

namespace engine {

struct Method;
struct Pointer;  // a finger or the mouse; see interface/

/// What a method that is called by name can be given.
using Argument = std::variant<std::monostate, bool, int, float, std::string, const Pointer*>;

/// Tells the methods of one object apart, so that a listener or a delayed call can be taken back by naming it.
struct MethodKey {
    std::array<char, 16> bytes{};

    MethodKey() = default;
    template <class M>
    requires std::is_member_function_pointer_v<M> MethodKey(M method) {
        static_assert(sizeof method <= sizeof bytes);
        std::memcpy(bytes.data(), &method, sizeof method);
    }
    explicit MethodKey(const Method* byName) { std::memcpy(bytes.data(), &byName, sizeof byName); }
    friend bool operator==(const MethodKey&, const MethodKey&) = default;
};

/// The part of an event that does not depend on its arguments.
class Listeners {
public:
    struct Listener {
        AnyRef owner;
        const Method* method = nullptr;  // bound by a template ...
        Argument constant;               // ... with a constant that replaces what the event tells
        std::function<void(void* const*)> code;
        MethodKey key;
        bool removed = false;
    };

    Listeners() = default;
    /// A copy has the template's bindings, but not the listeners that code has added.
    Listeners(const Listeners& other) { *this = other; }
    Listeners& operator=(const Listeners&);
    Listeners(Listeners&&) noexcept = default;
    Listeners& operator=(Listeners&&) noexcept;
    ~Listeners();

    /// Takes back all that this owner has added.
    void remove(const Thing* owner);
    void clear();
    bool empty() const;

    Listener& append(Listener);
    const std::vector<std::shared_ptr<Listener>>& all() const { return all_; }

protected:
    void remove(const Thing* owner, MethodKey);
    void raise(void* const* values, std::span<const Argument>) const;

private:
    std::vector<std::shared_ptr<Listener>> all_;
};

/// Runs over a copy of its listeners and skips those that were removed or whose owner was destroyed since.
/// A listener may destroy the sender. Listeners take the event's arguments, or none.
template <class... A>
class Event : public Listeners {
public:
    void operator()(A... values) const {
        if (all().empty()) return;
        void* const addresses[] = {const_cast<void*>(static_cast<const void*>(&values))..., nullptr};
        const Argument arguments[] = {asArgument(values)..., Argument{}};
        raise(addresses, arguments);
    }

    /// Listens as long as `owner` lives. Adding the same method again changes nothing.
    template <std::derived_from<Thing> T, class M>
    requires std::is_member_function_pointer_v<M>
    void add(T* owner, M method) {
        remove(owner, method);
        listen(owner, method, [owner, method](A... values) {
            if constexpr (std::is_invocable_v<M, T*, A...>) (owner->*method)(values...);
            else (owner->*method)();
        });
    }
    /// Listens as long as `owner` lives; without an owner, as long as the event does.
    template <class F>
    requires(!std::is_member_function_pointer_v<F>) void add(Thing* owner, F code) {
        listen(owner, {}, std::move(code));
    }

    void remove(const Thing* owner, MethodKey method) { Listeners::remove(owner, method); }
    void remove(const Thing* owner) { Listeners::remove(owner); }

private:
    template <class V>
    static Argument asArgument(const V& value) {
        if constexpr (std::is_enum_v<V>) return int(value);
        else if constexpr (std::is_constructible_v<Argument, const V&>) return value;
        else return {};
    }

    template <class F>
    void listen(Thing* owner, MethodKey key, F code) {
        append(
            {.owner = AnyRef(owner), .code = unpacking(std::move(code), std::index_sequence_for<A...>{}), .key = key});
    }

    template <class F, std::size_t... I>
    static auto unpacking(F code, std::index_sequence<I...>) {
        return [code = std::move(code)]([[maybe_unused]] void* const* values) mutable {
            if constexpr (std::is_invocable_v<F&, A...>) code(*static_cast<std::remove_reference_t<A>*>(values[I])...);
            else code();
        };
    }
};

}  // namespace engine
