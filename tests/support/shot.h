// The current device's world as pixels, for tests that look at it.
#pragma once

#include <vector>

#include "engine/draw/soft.h"
#include "engine/visual/camera.h"
#include "engine/visual/view.h"

struct Shot {
    explicit Shot(int width = 480, int height = 240)
        : width(width), height(height), pixels(std::size_t(width * height)) {
        engine::draw::Canvas canvas;
        canvas.begin({});
        engine::drawWorld(canvas, width, height);
        engine::draw::Soft(1).draw(canvas.end(), {pixels.data(), width, height, width});
        view = engine::Camera::view();
    }

    /// 0xRRGGBB at this place in the world.
    unsigned at(engine::Vec2 place) const {
        const int x = int((place.x - view.min.x) / view.size().x * float(width));
        const int y = int((view.max.y - place.y) / view.size().y * float(height));
        return pixels.at(std::size_t(y * width + x)) & 0xffffff;
    }

    int width, height;
    std::vector<std::uint32_t> pixels;
    engine::Area view;
};
