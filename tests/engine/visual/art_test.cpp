/*
 * Draws each SVG and PNG below the assets folder at a small size and looks for a pixel that is not
 * zero.
 */
#include <filesystem>

#include "engine/visual/pictures.h"
#include "support/device_test.h"

namespace {

using namespace engine;
using ArtTest = DeviceTest;

TEST_F(ArtTest, EveryPictureCanBeMadeAndShowsSomething) {
    constexpr float smallSide = 24;  // pixels: enough to see that it is there
    int count = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("assets")) {
        std::filesystem::path file = entry.path().lexically_relative("assets");
        if (file.extension() != ".svg" && file.extension() != ".png") continue;
        const std::string name = file.replace_extension();
        const draw::Box box = the<Pictures>().box(name);
        // Dividing by the root of the area gives 576 pixels in any shape: a 96 by 24 box is scaled
        // by 0.5 to 48 by 12.
        const draw::Picture* const picture = the<Pictures>().get(name, smallSide / std::sqrt(box.w * box.h));
        ASSERT_TRUE(picture) << name;
        EXPECT_TRUE(std::ranges::any_of(picture->levels.front().pixels, [](std::uint32_t pixel) { return pixel != 0; }))
            << name;
        ++count;
    }
    // Fails if the walk found too little.
    EXPECT_GT(count, 1000);
}

}  // namespace
