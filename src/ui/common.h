// What nearly every screen's .cpp needs: the engine's core and toolkit, the openers, the bounce.
#pragma once

#include "engine/core.h"
#include "engine/interface.h"
#include "ui/common/effect.h"
#include "ui/common/screens.h"
#include "ui/common/ui_handler.h"
