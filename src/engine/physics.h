// All of physics, for a .cpp of the game. docs/physics.md has the rules.
#pragma once

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/contact.h"
#include "engine/physics/effector.h"
#include "engine/physics/joint.h"
#include "engine/physics/layers.h"
#include "engine/physics/physics.h"
