// What the player would see of the current device, without a window.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {
namespace draw {
class Canvas;
struct List;
}  // namespace draw

/// The world and the screens above it, at the size that `the<Sheet>().resize` has set.
const draw::List& composeFrame(draw::Canvas&);

struct Snapshot {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;  // ARGB, row by row from the top

    static Snapshot take();
    /// 0xRRGGBB
    std::uint32_t rgbAt(int x, int y) const { return pixels.at(std::size_t(y * width + x)) & 0xffffff; }
    void savePng(const std::string& file) const;
};

}  // namespace engine
