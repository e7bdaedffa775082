// A picture on a screen: whole, in nine parts, filled up to a share, or tiled.
#pragma once

#include "engine/interface/graphic.h"

namespace engine {
namespace draw {
struct Picture;
}
struct Piece;

struct Image : Graphic {
    enum class Fit { inside, cover, stretch, tile };
    enum class Fill { right, round };  // from the left to the right; clockwise from noon

    std::string picture;  // path below the assets, without ending. Whether it has nine parts is told by pieces.json
    Fit fit = Fit::inside;
    float filled = 1;  // bars and cooldowns
    Fill fill = Fill::right;
    bool grey = false;  // locked things

    void sizeToPicture();
    void paint(const Paint&) override;
    void check(std::vector<std::string>& problems) const override;

private:
    void paintWhole(const Paint&, const Piece&, float sharp) const;
    void paintStrip(const Paint&, float sharp) const;
    void paintNine(const Paint&, const draw::Picture&, const Piece&) const;
};
BOOST_DESCRIBE_ENUM(Image::Fit, inside, cover, stretch, tile)
BOOST_DESCRIBE_ENUM(Image::Fill, right, round)
BOOST_DESCRIBE_STRUCT(Image, (Graphic), (picture, fit, filled, fill, grey, sizeToPicture))

}  // namespace engine
