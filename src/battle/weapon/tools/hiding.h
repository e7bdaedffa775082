// Takes a weapon or its wielder out of sight or reach for as long as a loan lasts. For shown functions.
// The health bar stays, and so does all that lies beside `Held`.
#pragma once

class Loan;

namespace weapons {

class Logic;

/// All that is held is gone. It is no disarm: the skill goes on.
void putAway(Loan&, const Logic&);
/// Figure and weapon are not drawn. They strike and are struck as ever.
void lendUnseen(Loan&, const Logic&);
/// Fighters, weapons and bullets pass through figure and weapon. The map still stops him; the weapon's triggers feel.
void lendUntouchable(Loan&, const Logic&);
/// He is gone with his weapon: nothing touches or moves him but `Fighter::teleport` and `leap`.
void lendAbsence(Loan&, const Logic&);

}  // namespace weapons
