// What both devices build alike, and so can name to each other by number. Nothing is ever spawned over the line.
#pragma once

#include <optional>

#include "engine/core/component.h"

namespace engine {

class Networked;

struct Address {
    /// The first two outlast the rounds. A player is a room's record of one of its members.
    enum Kind { room, player, round, map, fighter, weapon };
    static constexpr int indexes = 4, count = (weapon + 1) * indexes;

    Kind kind = room;
    int index = 0;  // the seat that owns it: 0 for room, round and map

    bool outlastsRounds() const { return kind <= player; }
    std::uint8_t byte() const { return std::uint8_t(kind * indexes + index); }
};

/// Sits on the root of what it numbers. A group below it, such as a fighter's weapon, numbers its own.
class Group : public Component {
public:
    /// Takes the place of any older group of that address. Best in the preparation of a copy, before any hook.
    static Group& form(Object& root, Address);
    /// Takes in what was made below the root since, such as a pool's copies: on both devices, right after the making.
    void number() { takeIn(*object); }
    /// Only this, where the root also holds what each device makes by itself.
    void number(Object& made) { takeIn(made); }

    Address address() const { return address_; }
    /// This device speaks for it.
    bool decides() const;

    /// In the order of the template, which is the same on every device.
    const std::vector<Ref<Object>>& objects() const { return objects_; }
    const std::vector<Ref<Networked>>& members() const { return members_; }
    std::optional<unsigned> numberOf(const Object&) const;

private:
    void takeIn(Object&);

    Address address_;
    std::vector<Ref<Object>> objects_;
    std::vector<Ref<Networked>> members_;
};

}  // namespace engine
