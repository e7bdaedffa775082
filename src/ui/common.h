// What nearly every screen's .cpp needs: the engine's core and toolkit, the openers, the bounce.
#pragma once

#include "engine/core.h"
#include "engine/interface.h"
#include "ui/common/opening/screens.h"
#include "ui/common/opening/ui_handler.h"
#include "ui/common/widgets/effect.h"
