// A player's hand for tests and tools: it touches and types as a player would, and lets the time pass that this takes.
// Places are units from the screen's upper left corner, as in a picture of 1280 x 720.
#pragma once

#include "engine/core/object.h"

namespace engine::hand {

/// Long enough for a bounce, and for the dialog that then grows in.
inline constexpr float secondsAfterTap = 0.5f;

/// The object on screen whose path ends so: "Start", "Panel/Main". Of several, the uppermost one.
Object* find(std::string_view pathEnd);
Vec2 middleOf(const Object&);
/// What keeps a finger from the middle of this object; empty if nothing does.
std::string obstacle(const Object&);

void press(Vec2, int finger = 0);
void move(Vec2, int finger = 0);
void lift(Vec2, int finger = 0);

void tap(Vec2, float secondsAfter = secondsAfterTap);
/// Scrolls it into sight first. Throws if a finger cannot reach it.
void tap(const Object&, float secondsAfter = secondsAfterTap);
void drag(Vec2 from, Vec2 to, int finger = 0);

/// Into the field that is being edited. Throws if there is none.
void type(std::string_view text);
/// Presses a key for so long. While a field is being edited, the key goes there.
void key(const std::string& name, float seconds = 0.1f);

}  // namespace engine::hand
