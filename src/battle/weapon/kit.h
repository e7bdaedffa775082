// All that the .cpp of a weapon usually needs.
#pragma once

#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/collision_weapon.h"
#include "battle/fighter/status/abnormal_state.h"
#include "battle/fighter/tags.h"
#include "battle/weapon/families.h"
#include "battle/weapon/tools/aiming.h"
#include "battle/weapon/tools/carrying.h"
#include "battle/weapon/tools/lending.h"
#include "battle/weapon/tools/seen_harm.h"
#include "battle/weapon/tools/zone.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/services/random.h"
#include "engine/visual/sprite.h"
