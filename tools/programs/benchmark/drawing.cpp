// A busy fight at 1280 x 720 on one core: a map, 150 sprites, 500 particles and the buttons. It may take 5 ms a frame.
#include <benchmark/benchmark.h>

#include "engine/core.h"
#include "engine/draw/soft.h"
#include "engine/services/random.h"
#include "engine/visual/backdrop.h"
#include "engine/visual/camera.h"
#include "engine/visual/figure.h"
#include "engine/visual/particles.h"
#include "engine/visual/pictures.h"
#include "engine/visual/sprite.h"
#include "engine/visual/view.h"

namespace {

using namespace engine;

constexpr int width = 1280, height = 720, spriteCount = 150, particleCount = 500;

Sprite& addSprite(const std::string& picture, Vec2 at) {
    Sprite& sprite = *device().make("Sprite").add<Sprite>();
    sprite.picture = picture;
    sprite.object->setPosition(at);
    return sprite;
}

void addMap() {
    for (const auto& [name, shift] : {std::pair{"sky", 0.1f}, {"far", 0.3f}, {"near", 0.6f}}) {
        Backdrop& layer = *device().make(name).add<Backdrop>();
        layer.picture = std::string("Map/01/") + name;
        layer.shift = shift;
    }
    addSprite("Map/01/ground_1", {-12, -4}).still = true;
    addSprite("Map/01/ground_2", {12, -4}).still = true;
    addSprite("Map/01/ground_3", {0, -7}).still = true;
    addSprite("Map/01/fore", {}).still = true;
}

void addFight() {
    for (int player = 1; player <= 4; ++player) {
        // Players 1 to 4 stand at x = -12, -4, 4 and 12.
        Figure& figure = *device().copyAt("Figure/Fighter", {float(player) * 8 - 20, -4})->get<Figure>();
        figure.wear(
            {"Hero/Tolvaner-skin", "Head/Tolvaner-head", "Hero/Hero" + std::to_string(player), "weapon/weapon8"});
        figure.colourSlots("man-", Colour::hex(0xff4b4b));
    }
    const auto shown = [](const Sprite* sprite) { return !sprite->picture.empty(); };
    // A fixed seed gives each run the same scene, so that times can be compared. The draws come in
    // a fixed order too: x, y, picture, angle.
    Random random(1);
    // Sprites of the map and the figures count towards the 150, so this must come after them: if
    // 60 already have a picture, 90 weapons are added, and none if there are 150 or more.
    for (auto count = std::ranges::count_if(the<Scenes>().findAll<Sprite>(), shown); count < spriteCount; ++count) {
        const Vec2 at{random.range(-19.f, 19.f), random.range(-4.f, 10.f)};
        addSprite("Weapon/" + std::to_string(random.range(1, 96)) + "/weapon", at)
            .object->setAngle(random.range(0.f, 360.f));
    }
    device().make("Sparks").add<Particles>([](Particles& sparks) {
        sparks.picture = "Effect/hit_bit";
        sparks.burst = particleCount;
        // Far longer than a run, so that the particles of the burst last and late frames draw as
        // many as early ones.
        sparks.life = 1e6f;
        sparks.box = {38, 20};
        sparks.spin = {-90, 90};
    });
}

/// Two sticks and six buttons that cool down.
void drawButtons(draw::Canvas& canvas) {
    const auto piece = [](const std::string& name) -> auto& { return *the<Pictures>().get("pieces/" + name, 1); };
    const draw::Look tinted{.tint = Colour::hex(0xff4b4b, 0.36f)};
    for (const float side : {-1.f, 1.f}) {
        const draw::Matrix stick = draw::Matrix{}.moved(width / 2 + side * 500, 590);
        canvas.picture(piece("stick_fill"), stick, tinted);
        canvas.picture(piece("stick_rim"), stick);
        canvas.picture(piece("stick_knob"), stick, tinted);
        for (const float row : {0.f, 1.f, 2.f}) {
            // The sticks stand at x = 140 and 1140, and `-side` mirrors their buttons: on the left
            // these are at (340, 640), (270, 520) and (200, 400), on the right at x = 940, 1010
            // and 1080.
            const draw::Matrix button = stick.moved(-side * (200 - row * 70), 50 - row * 120);
            canvas.picture(piece("act"), button, tinted);
            canvas.sector(piece("act_ring"), 0.7f, button);
            canvas.picture(piece("a_bolt"), button);
        }
    }
}

void drawFight(benchmark::State& state, bool zooming) {
    Device device;
    // Makes the device the current one, which `addSprite` and the other helpers fetch by
    // `device()`, so it must come before them.
    const Device::Use use(device);
    addMap();
    addFight();
    Camera& camera = *device.make("Camera").add<Camera>();
    std::vector<std::uint32_t> pixels(width * height);
    draw::Canvas canvas;
    draw::Soft soft(1);
    const auto frame = [&] {
        // The swing stays between -1 and 1. When zooming, its absolute value lowers the height by
        // up to 2: at -0.5 the camera looks at x = -0.5 with a height 1 below the usual.
        const auto swing = float(std::sin(device.time(Clock::real)));
        camera.lookAt({swing, 0}, Camera::usualHeight - (zooming ? std::fabs(swing) * 2 : 0));
        device.frame(1 / 60.f);
        canvas.begin({});
        drawWorld(canvas, width, height);
        // Drawn after the world, so that the buttons lie over it.
        drawButtons(canvas);
        soft.draw(canvas.end(), {pixels.data(), width, height, width});
    };
    for (int i = 0; i < 3; ++i) frame();  // the pictures are made here
    for (auto _ : state) frame();
}

BENCHMARK_CAPTURE(drawFight, panning, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(drawFight, zooming, true)->Unit(benchmark::kMillisecond);

}  // namespace
