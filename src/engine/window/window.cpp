#include "engine/window/window.h"

#include <SDL.h>
#include <SDL_image.h>
#include <malloc.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <thread>

#include "engine/core/device.h"
#include "engine/draw/screen.h"
#include "engine/input/system_input.h"
#include "engine/interface/sheet.h"
#include "engine/visual/fonts.h"
#include "engine/visual/pictures.h"
#include "engine/window/snapshot.h"

namespace engine {
namespace {

using Time = std::chrono::steady_clock;
using namespace std::chrono_literals;

constexpr int usualFrameRate = 60;
constexpr int leastWidth = 640, leastHeight = 360;
constexpr auto longestMessage = 10s;
constexpr auto longestComposing = 40ms;          // a usual frame takes one or two
constexpr std::size_t keptWordBytes = 24 << 20;  // each key in a text field makes the whole text anew
constexpr int largeBlockBytes = 256 << 10;
constexpr std::size_t keptPictureBytes = 96 << 20;  // the result page and the menus come back after every fight
constexpr float longestFrame = 0.25f;               // after a stall, toasts and bounces are still seen

struct Video {
    Video() {
        SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");                // the list of signs to choose from
        SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");  // more than ten signs at once
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(SDL_GetError());
        // Without a display the system falls back on a window that nobody sees.
        if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
            throw std::runtime_error("there is no display");
        SDL_StopTextInput();
    }
    ~Video() { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
};

struct Every {
    Time::duration period;
    Time::time_point next = Time::now() + period;

    bool isDue() {
        if (Time::now() < next) return false;
        next = Time::now() + period;
        return true;
    }
};

class Window {
public:
    explicit Window(const WindowOptions& options)
        : options_(options), screen_(options.title.c_str(), options.width, options.height) {
        SDL_SetWindowMinimumSize(screen_.window(), leastWidth, leastHeight);
        if (SDL_Surface* const icon = IMG_Load(device().assetFile(options.icon).c_str())) {
            SDL_SetWindowIcon(screen_.window(), icon);
            SDL_FreeSurface(icon);
        }
        followSize();
    }

    void run() {
        lastFrame_ = Time::now();
        while (takeEvents()) {
            const Time::time_point now = Time::now();
            const float seconds = std::chrono::duration<float>(now - std::exchange(lastFrame_, now)).count();
            // Nobody loses a fight that they cannot see, but another device must go on hearing from this one.
            if (!minimised_) frame(std::min(seconds, longestFrame));
            else if (device().sharedTimeScale) device().frame(std::min(seconds, longestFrame));
            waitForNextFrame();
        }
    }

private:
    /// False once the window is to close.
    bool takeEvents() {
        for (SDL_Event event; SDL_PollEvent(&event);) {
            if (event.type == SDL_QUIT) return false;
            screen_.handle(event);
            input_.handle(event);
        }
        const bool minimised = SDL_GetWindowFlags(screen_.window()) & SDL_WINDOW_MINIMIZED;
        if (std::exchange(minimised_, minimised) != minimised) device().pause(minimised);
        return true;
    }

    void followSize() {
        const auto [width, height] = screen_.size();
        Sheet& sheet = the<Sheet>();
        if (width != sheet.pixelWidth() || height != sheet.pixelHeight()) sheet.resize(width, height);
    }

    void frame(float seconds) {
        followSize();
        device().frame(seconds);
        input_.followEditing();
        screen_.show(composed());
        tidy();
    }

    void tidy() {
        if (picturesClock_.isDue()) the<Pictures>().tidy(keptPictureBytes);
        if (wordsClock_.isDue() || the<Fonts>().bytes() > keptWordBytes) the<Fonts>().tidy();
    }

    /// The time in which a new map's pictures are made does not pass for the game: nobody has seen the map yet.
    const draw::List& composed() {
        const Time::time_point start = Time::now();
        const draw::List& list = composeFrame(canvas_);
        if (Time::now() - start > longestComposing) {
            if (heapClock_.isDue()) malloc_trim(0);  // may take longer than a usual frame
            lastFrame_ += Time::now() - start;
        }
        return list;
    }

    /// Counted from when the last frame was due, so that oversleeping does not add up. A late frame is not caught up.
    void waitForNextFrame() {
        const int asked = options_.frameRate ? options_.frameRate() : 0;
        nextFrame_ = std::max(nextFrame_ + Time::duration(1s) / (asked > 0 ? asked : usualFrameRate), Time::now());
        std::this_thread::sleep_until(nextFrame_);
    }

    const WindowOptions& options_;
    Video video_;
    draw::Screen screen_;
    draw::Canvas canvas_;
    SystemInput input_;
    Time::time_point lastFrame_;
    Time::time_point nextFrame_ = Time::now();
    Every picturesClock_{1s}, wordsClock_{20s}, heapClock_{20s};
    bool minimised_ = false;
};

}  // namespace

void runInWindow(Device& device, const WindowOptions& options) {
    // Left alone, the heap soon keeps freed pictures for itself. Large blocks go straight back to the system.
    mallopt(M_MMAP_THRESHOLD, largeBlockBytes);
    const Device::Use use(device);
    Window window(options);
    if (options.onOpen) options.onOpen();
    window.run();
    device.quit();
}

std::string userDataFolder(const std::string& program) {
    const auto setting = [](const char* name) { return std::string(std::getenv(name) ? std::getenv(name) : ""); };
    const std::string chosen = setting("XDG_DATA_HOME");
    return (chosen.empty() ? setting("HOME") + "/.local/share" : chosen) + "/" + program;
}

void tellWhyItEnds(const std::string& title, const std::string& reason) {
    std::fprintf(stderr, "%s: %s\n", title.c_str(), reason.c_str());
    if (isatty(STDERR_FILENO)) return;
    // A script may have started the game, and then nobody closes the box.
    std::thread([] {
        std::this_thread::sleep_for(longestMessage);
        std::_Exit(EXIT_FAILURE);
    }).detach();
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), reason.c_str(), nullptr);
}

}  // namespace engine
