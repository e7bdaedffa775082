// What the game calls to draw. Nothing here knows how the pixels get made.
#pragma once

#include <span>

#include "engine/draw/list.h"

namespace engine::draw {

struct Look {
    Colour tint;        // multiplies the picture's colours; `a` fades it
    float flash = 0;    // 1 turns it white
    bool glow = false;  // adds light instead of covering
    int order = 0;      // higher is nearer; equal numbers keep the order of the calls
};

struct Caps {  // the parts of a panel that keep their size
    float left, right, top, bottom;
};

struct Stop {  // a point of a line
    Point at;
    float width = 1;
    Colour colour;
};

class Canvas {
public:
    /// Starts a new frame. `view` leads from the game's units to screen pixels.
    void begin(const Matrix& view);
    /// Sorts the frame and hands it over; valid until the next `begin`.
    const List& end();

    const Matrix& view() const { return view_; }
    /// `nearer` is added to every `order` from here on: what is drawn with 1000 lies above the whole fight.
    void setView(const Matrix& view, int nearer = 0) {
        view_ = view;
        nearer_ = nearer;
    }
    int nearer() const { return nearer_; }

    /// The whole picture with its pivot at the origin of `place`.
    void picture(const Picture&, const Matrix& place, const Look& = {});
    /// Only the part inside `part` (drawing units): bars that fill, strips.
    void part(const Picture&, Box part, const Matrix& place, const Look& = {});
    /// The part of the picture between noon and `share` of a turn, clockwise: cooldowns.
    void sector(const Picture&, float share, const Matrix& place, const Look& = {});
    /// Fills `target` with copies, as large as drawn; the last ones are cut.
    void tiled(const Picture&, Box target, const Matrix& place, const Look& = {});
    /// Fills `target`; corners keep their size, sides stretch along, the middle both ways.
    void nine(const Picture&, Caps, Box target, const Matrix& place, const Look& = {});
    /// A line with smooth sides. Each piece has the mean colour of its two ends.
    void line(std::span<const Stop>, const Look& = {});
    /// A plain area with smooth borders, clockwise and without dents.
    void area(std::span<const Point>, Colour, const Look& = {});

    /// Until the matching `unclip`, draws only inside `box`, which may be turned. Nests.
    void clip(Box box, const Matrix& place);
    void unclip();

private:
    void add(const Picture&, Box from, Box to, const Matrix& place, const Look&, std::span<const Edge> = {});
    void addPlain(std::span<const Edge>, std::span<const Point> outline, Colour, const Look&);
    void push(Shape, std::span<const Edge>, const Look&, Colour);

    Matrix view_;
    int nearer_ = 0;
    List list_;
    std::vector<Edge> clip_;
};

}  // namespace engine::draw
