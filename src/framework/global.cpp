/*
 * Holds two flags shared by the whole run and the constant tables of places and colours. The flags
 * live in one RunFlags object, and their accessors return references into it, so callers read and
 * write through the same function. The tables are constinit, so they are ready before any static
 * initialiser elsewhere runs. Colours are written as fractions or, through rgb8, as 0 to 255; both
 * end as opaque fractions.
 */
#include "framework/global.h"

#include "engine/core/device.h"

namespace Global {
namespace {

using engine::Colour;

struct RunFlags {
    bool isUpdatedVersion = false;
    bool isShowPlayerNameView = false;
};

constexpr Colour rgb(float red, float green, float blue) { return {red, green, blue, 1}; }

// rgb8(0, 114, 255) becomes about 0, 0.45 and 1.
constexpr Colour rgb8(float red, float green, float blue) { return rgb(red / 255, green / 255, blue / 255); }

}  // namespace

bool& isUpdatedVersion() { return engine::the<RunFlags>().isUpdatedVersion; }

bool& isShowPlayerNameView() { return engine::the<RunFlags>().isShowPlayerNameView; }

constinit const std::array<engine::Vec2, 4> mapDefaultPosition{
    {{0, 0}, {-8.42f, 0.44f}, {-16.8f, 10.5f}, {-16.8f, 0.5f}}};
constinit const std::array<engine::Vec2, 4> networkMapDefaultPosition{
    {{0, 0}, {16.92f, 0}, {8.55f, 10.5f}, {8.55f, 0.5f}}};
constinit const std::array<engine::Vec2, 4> playerOffset{
    {{-5.84f, 5.002f}, {19.48574f, 4.564999f}, {19.48574f, 4.564999f}, {19.48574f, 4.564999f}}};

namespace ColorConfig {

// Found by position, so a colour put in the middle would shift the meaning of every later index.
constinit const std::array<Colour, 18> skinColors{
    rgb8(0, 99, 224), rgb(0.8f, 0.8f, 0.8f), rgb(0.1f, 0.2f, 0.5f), rgb(0.4f, 0, 0), rgb(0, 1, 1),
    rgb(1, 0.7f, 0),  rgb(1, 0, 0),          rgb(0.5f, 1, 0.5f),    rgb(1, 0.7f, 1), rgb(0, 1, 0),
    rgb(1, 1, 0),     rgb8(77, 76, 200),     rgb8(233, 69, 146),    rgb(0, 0, 1),    rgb(0.5f, 0, 0.5f),
    rgb(1, 0, 1),     rgb8(199, 199, 199),   rgb8(30, 55, 158)};

constinit const std::array<Colour, 6> qualityColors{rgb8(111, 202, 255), rgb8(24, 198, 12),  rgb8(0, 114, 255),
                                                    rgb8(220, 37, 196),  rgb8(245, 202, 27), rgb8(236, 58, 58)};

// Difficulty 1 reads entry 0 and difficulty 5 the last one; a difficulty of 0 would fall outside.
constinit const std::array<Colour, 5> difficultyColors{rgb8(19, 242, 77), rgb8(0, 193, 234), rgb8(234, 0, 215),
                                                       rgb8(245, 202, 27), rgb8(255, 51, 11)};

// The three team tables run in parallel: entry 2 is red here, dark red as an outline and a greyish
// red below.
constinit const std::array<Colour, 4> teamBattleColors{rgb(1, 1, 0), rgb(0, 1, 1), rgb(1, 0, 0), rgb(0, 1, 0)};
constinit const std::array<Colour, 4> teamBattleOutlineColors{rgb8(133, 112, 0), rgb8(0, 112, 133), rgb8(128, 10, 20),
                                                              rgb8(10, 117, 31)};
constinit const std::array<Colour, 4> teamBattleGrayColors{rgb8(168, 166, 120), rgb8(120, 163, 168),
                                                           rgb8(168, 120, 122), rgb8(122, 163, 125)};
constinit const Colour teamBattleNoneColor = rgb8(150, 150, 163);

}  // namespace ColorConfig
}  // namespace Global
