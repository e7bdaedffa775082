// How a human steers: with one stick on either side, or with a stick and the jump, shield and skill buttons.
#pragma once

enum class ControllerType { LeftHand = 0, RightHand = 1, TwoHand = 2 };
