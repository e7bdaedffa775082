// The game's program: one device in one window.
#include <clocale>
#include <cstdio>
#include <random>

#include "engine/core.h"
#include "engine/sound/sound.h"
#include "engine/window/window.h"
#include "framework/start/frame_rate_manager.h"

namespace {

using engine::the;

constexpr const char* title = "Limberjacks";

void play(const std::string& scene) {
    engine::Device device({.dataFolder = engine::userDataFolder(title), .seed = std::random_device()()});
    const auto begin = [&] {
        if (!the<engine::Templates>().load("Scenes/" + scene))
            throw std::runtime_error("cannot load the scene " + scene);
        the<engine::Sound>().openLoudspeaker();
        the<engine::Scenes>().loadNow(scene);
    };
    engine::runInWindow(device, {.title = title, .icon = "Brand/icon-512.png", .onOpen = begin, .frameRate = [] {
                                     return FrameRateManager::GetInstance().targetFrameRate();
                                 }});
}

}  // namespace

int main(int count, char** words) {
    const bool namesScene = count == 3 && std::string_view(words[1]) == "--scene";
    if (count > 1 && !namesScene) {
        std::fprintf(stderr, "usage: %s [--scene NAME]\n", words[0]);
        return 2;
    }
    // Without a UTF-8 locale the system swallows typed accents and Cyrillic letters.
    if (!std::setlocale(LC_CTYPE, "") || MB_CUR_MAX == 1) std::setlocale(LC_CTYPE, "C.UTF-8");
    try {
        play(namesScene ? words[2] : "Start");
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s: %s\n", title, error.what());
        return 1;
    }
}
