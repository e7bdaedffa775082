/*
 * Maps a quality number to a fixed colour: 2 gives 0x0072FF, while -1 and 6 give 0x6FCAFF.
 */
#include "data/configs/quality_color_config.h"

#include <array>

engine::Colour QualityColorConfig::GetQualityColor(int quality) {
    constexpr std::array colours = {0x6FCAFFu, 0x34FF26u, 0x0072FFu, 0xDC25C4u, 0xF5CA1Bu, 0xEC3A3Au};
    return engine::Colour::hex(colours[quality >= 0 && quality < std::ssize(colours) ? quality : 0]);
}
