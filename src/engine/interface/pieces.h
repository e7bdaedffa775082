// How each picture of the interface stretches. That comes with the art (pieces/pieces.json): no template repeats it.
#pragma once

#include <unordered_map>

#include "engine/draw/canvas.h"

namespace engine {

struct Piece {
    draw::Caps caps{0, 0, 0, 0};   // parts that keep their size; none: the picture is drawn whole
    draw::Caps spill{0, 0, 0, 0};  // how far it reaches beyond the rectangle: shadows, rings
    bool strip = false;            // all columns alike: repeated to any width
    bool soft = false;             // only light: made small and enlarged, which nobody sees

    bool nine() const { return caps.left + caps.right + caps.top + caps.bottom > 0; }
};

/// `the<Pieces>()`
class Pieces {
public:
    Pieces();
    const Piece& of(const std::string& picture) const;

private:
    std::unordered_map<std::string, Piece> pieces_;
    Piece plain_;
};

}  // namespace engine
