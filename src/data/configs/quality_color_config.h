// The colours in which dialogs and packs show a thing's quality.
#pragma once

#include "engine/core/colour.h"

struct QualityColorConfig {
    /// A quality outside 0 to 5 gives the first colour.
    static engine::Colour GetQualityColor(int quality);
};
