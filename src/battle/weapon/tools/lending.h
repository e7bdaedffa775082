// What a skill does to its weapon and to fighters for as long as a loan lasts. For shown functions.
#pragma once

namespace engine {
class Body;
}
class Fighter;
class Loan;

namespace weapons {

class Logic;

// Out of sight or reach. The health bar stays, and so does all that lies beside `Held`.
/// All that is held is gone. It is no disarm: the skill goes on.
void putAway(Loan&, const Logic&);
/// Figure and weapon are not drawn. They strike and are struck as ever.
void lendUnseen(Loan&, const Logic&);
/// Fighters, weapons and bullets pass through figure and weapon. The map still stops him; the weapon's triggers feel.
void lendUntouchable(Loan&, const Logic&);
/// He is gone with his weapon: nothing touches or moves him but `Fighter::teleport` and `leap`.
void lendAbsence(Loan&, const Logic&);

/// Where it is, be it in the air. A platform pushes it along: through what is frozen it would pass, and tear the limbs
/// off that are not.
void pin(Loan&, engine::Body&);
/// Pinned where he is. His arms stay free.
void lendStandstill(Loan&, const Fighter&);
/// The stick held up steers, and is no wish to jump.
void lendNoJumps(Loan&, const Fighter&);
/// Nothing rights him, so he can be turned.
void lendNoBalance(Loan&, const Fighter&);

}  // namespace weapons
