// What pages, toolbar and stage want to know of a mode, also before its match has begun.
#pragma once

#include <array>
#include <optional>

#include "data/random_skin_type.h"
#include "meta/weapons/random_weapon_type.h"
#include "platform/game/duel_type.h"

struct ModeTraits {
    /// Of the fight that `GameManager::duelType` names.
    static const ModeTraits& current();
    static const ModeTraits& of(Duel::DuelType);
    /// `Mode::Registered` does it.
    static void enrol(Duel::DuelType, const ModeTraits&);

    enum class Switches { none, ofTeams, ofLan };

    bool inTeams = false;  // fighters wear their team's colour, and victories are counted by team
    bool keepsScore = true;
    bool isTutorial = false;  // pays nothing, and has its own controls
    bool zoomsOnWinner = false;
    bool recommendsWeapons = false;  // after a result
    bool timeMayStop = true;         // at this device's word alone
    bool inRoom = false;             // fought with another device: leaving is the room's matter
    Switches switches = Switches::none;

    const char* adPlace = nullptr;       // how the ad after a round is reported; without one there is no ad
    const char* leaveWarning = nullptr;  // the text of the question before a fight is left; without one none is asked

    // What "random" draws from, for the left and the right side. In teams each slot has its own, counted from these.
    std::array<std::optional<Weapon::RandomWeaponType>, 2> weaponPools;
    std::array<std::optional<Skin::RandomSkinType>, 2> skinPools;
};
