// What a weapon sees of the family that it is played in. As it stands it is the seat of a fight on one device;
// the families of two devices override it. Whose health a device counts is the fighter's own `keepsHealth`.
#pragma once

class WeaponObject;

namespace weapons {

struct Call;

class Seat {
public:
    virtual ~Seat() = default;

    /// This copy takes the weapon's decisions: on the LAN the host's, online the owner's.
    virtual bool decides() const { return true; }
    /// Sends a shown call to the other copy, whose family hands it to `receive`.
    virtual void tell(const Call&) {}
    /// The skill button was pressed here but another copy decides: `TakeSkill` is to be called there.
    virtual void passOnPress() {}
    /// Greys the skill button or starts its countdown, if it is this weapon that the button drives.
    virtual void showButton(const WeaponObject& weapon, bool active, float countdown);
};

}  // namespace weapons
