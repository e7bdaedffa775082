#include "engine/window/snapshot.h"

#include "engine/core/device.h"
#include "engine/draw/soft.h"
#include "engine/interface/interface.h"
#include "engine/interface/sheet.h"
#include "engine/visual/pictures.h"
#include "engine/visual/view.h"

namespace engine {

const draw::List& composeFrame(draw::Canvas& canvas) {
    canvas.begin({});
    the<Pictures>().sideBySide([&] {
        drawWorld(canvas, the<Sheet>().pixelWidth(), the<Sheet>().pixelHeight());
        the<Interface>().draw(canvas);
    });
    return canvas.end();
}

Snapshot Snapshot::take() {
    Snapshot shot{the<Sheet>().pixelWidth(), the<Sheet>().pixelHeight(), {}};
    shot.pixels.resize(std::size_t(shot.width) * std::size_t(shot.height));
    draw::Canvas canvas;
    // Only in its second frame does a graphic know that it stands still, and is a large picture asked for sharp.
    for (int frame = 0; frame < 2; ++frame) composeFrame(canvas);
    the<Pictures>().finish();
    draw::Soft(1).draw(composeFrame(canvas), {shot.pixels.data(), shot.width, shot.height, shot.width});
    return shot;
}

void Snapshot::savePng(const std::string& file) const { draw::savePng(pixels, width, file); }

}  // namespace engine
