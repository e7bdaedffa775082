// All of the interface toolkit, for a .cpp of the game. Headers include only what they need.
#pragma once

#include "engine/interface/bounce.h"
#include "engine/interface/button.h"
#include "engine/interface/drop_down.h"
#include "engine/interface/image.h"
#include "engine/interface/interface.h"
#include "engine/interface/label.h"
#include "engine/interface/layout.h"
#include "engine/interface/recycled_list.h"
#include "engine/interface/scroll_view.h"
#include "engine/interface/sheet.h"
#include "engine/interface/slider.h"
#include "engine/interface/text_field.h"
#include "engine/interface/toggle.h"
#include "engine/interface/world_view.h"
