// The game's program: one device in one window.
#include <clocale>
#include <cstdio>
#include <random>

#include "engine/core.h"
#include "engine/services/language.h"
#include "engine/sound/sound.h"
#include "engine/storage/folder_lock.h"
#include "engine/window/window.h"
#include "framework/start/frame_rate_manager.h"
#include "lan/finding/reach.h"
#include "online/session/hub_settings.h"
#include "platform/bridge/handset.h"
#include "ui/rehearsal/commentary.h"
#include "ui/start/essentials.h"

namespace {

using engine::the;

constexpr const char* title = "Limberjacks";

// The defaults stand for an option that was not given; an empty hub, link or commentary means
// none.
struct Arguments {
    std::string scene = "Start";
    std::optional<hub::Region> hub;
    std::string link;  // an invitation
    std::string commentary;
    bool lanOnLoopback = false;
};

// Reads the words as pairs of option and value, with an optional link as the last word. Returns
// nothing when the words cannot be understood.
std::optional<Arguments> understand(std::span<char*> words) {
    Arguments given;
    // An odd count means that one word stands outside the pairs. Of three words, "--scene Main"
    // and a link, the link is cut off and one pair remains. With an even count a text with "://"
    // stays the value of its option.
    if (words.size() % 2 == 1 && std::string_view(words.back()).find("://") != std::string_view::npos) {
        given.link = words.back();
        words = words.first(words.size() - 1);
    }
    for (std::size_t at = 0; at < words.size(); at += 2) {
        // The last option has no value.
        if (at + 1 == words.size()) return std::nullopt;
        const std::string_view option = words[at], value = words[at + 1];
        // The first match wins. An unknown option, or --lan with a value other than loopback,
        // falls through to the last branch and is refused there, as is a --hub whose value does
        // not parse.
        if (option == "--scene") given.scene = value;
        else if (option == "--commentary") given.commentary = value;
        else if (option == "--lan" && value == "loopback") given.lanOnLoopback = true;
        else if (option != "--hub" || !(given.hub = hub::Region::parse(value))) return std::nullopt;
    }
    return given;
}

void play(const Arguments& given) {
    const std::string& scene = given.scene;
    // Checked before the folder is touched and the window opens, so that a damaged installation
    // ends with a message.
    if (const std::string fault = ui::faultOfEssentials(); !fault.empty())
        throw std::runtime_error("The game cannot start, since a file that it needs is missing or damaged:\n" + fault);

    const std::string folder = engine::userDataFolder(title);
    // Declared before the device, so it is destroyed after it: the folder stays locked for as long
    // as the device exists.
    const engine::FolderLock lock(folder);
    if (lock.isTaken())
        throw std::runtime_error("The game is running already, with the progress in " + folder +
                                 ".\nA second copy needs a folder of its own:\nXDG_DATA_HOME=~/second-player ./play");

    engine::Device device({.dataFolder = folder, .seed = std::random_device()()});
    // Handed over as the window's opening step. The order matters: the settings are in place
    // before the last line loads the scene, whose objects may read them.
    const auto begin = [&] {
        the<lan::Reach>().discoveryPort = lan::Reach::playersPort;
        the<lan::Reach>().loopbackOnly = given.lanOnLoopback;
        // The template is loaded ahead so that a mistyped scene name ends the start with a message
        // of its own.
        if (!the<engine::Templates>().load("Scenes/" + scene))
            throw std::runtime_error("cannot load the scene " + scene);
        the<online::HubSettings>().everywhere = given.hub;
        the<platform::Handset>().launchLink = given.link;
        // Until the player has chosen another one in the settings.
        the<engine::Language>().set(the<platform::Handset>().systemLanguage());
        if (!given.commentary.empty()) ui::startCommentary(given.commentary);
        the<engine::Sound>().openLoudspeaker();
        the<engine::Scenes>().loadNow(scene);
    };
    engine::runInWindow(device, {.title = title, .icon = "Brand/icon-512.png", .onOpen = begin, .frameRate = [] {
                                     return FrameRateManager::GetInstance().targetFrameRate();
                                 }});
}

}  // namespace

int main(int count, char** words) {
    const std::optional<Arguments> given = understand({words + 1, words + count});
    if (!given) {
        std::fprintf(stderr,
                     "usage: %s [--hub ADDRESS[:PORT]] [--scene NAME] [LINK] [--lan loopback] [--commentary FILE]\n",
                     words[0]);
        return 2;
    }
    // Without a UTF-8 locale the system swallows typed accents and Cyrillic letters.
    if (!std::setlocale(LC_CTYPE, "") || MB_CUR_MAX == 1) std::setlocale(LC_CTYPE, "C.UTF-8");
    // What play throws has already unwound its locals when it is caught here, so the device and
    // the lock are gone before the message is shown. The exit code is 1 for such a failure, 2 for
    // wrong arguments and 0 otherwise.
    try {
        play(*given);
    } catch (const std::exception& error) {
        engine::tellWhyItEnds(title, error.what());
        return 1;
    }
}
