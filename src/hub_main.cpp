// The hub's program: one service on one UDP port. It reads and writes no file.
#include <charconv>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <random>
#include <stdexcept>

#include "engine/network/line/udp_network.h"
#include "hub/service.h"

namespace {

// Turns defaults, environment and command line into checked settings, opens the UDP port and
// drives the hub's service until it is told to stop. main installs the signal handlers first, then
// run reads the numbers, listens, and hands the port to the service. serve loops over it on one
// thread, and learns of signals from two flags that the handlers set. The exit code is 0 after a
// normal end, 1 if the port can't be opened and 2 for settings that make no sense.
constexpr const char* usage = R"(usage: limberjacks-hub [OPTION VALUE]...
  --address  HUB_ADDRESS  where it listens (0.0.0.0)
  --port     HUB_PORT     UDP (7777)
  --number   HUB_NUMBER   its own in the region, from 0; or a name that ends in it, such as hub-3 (0)
  --count    HUB_COUNT    hubs of the region (1)
  --rooms    HUB_ROOMS    with so many it is full (1000)
SIGTERM: it takes no new rooms, and ends with its last one. SIGINT: it ends at once.
)";

// A handler may interrupt any instruction, so it does no more than set a flag of the type that the
// standard allows for this; serve acts on it in its next pass.
volatile std::sig_atomic_t toldToClose = 0, interrupted = 0;

// Later sources win: the defaults in `values_`, then the environment, then the command line. The
// keys of `values_` are also the list of known options, so a new one needs no more than an entry
// there and its line in `usage`.
class Settings {
public:
    explicit Settings(std::span<char*> words) {
        for (auto& [option, value] : values_) {
            // "--port" loses its two dashes and becomes HUB_PORT.
            std::string variable = "HUB_" + option.substr(2);
            for (char& letter : variable) letter = std::toupper(letter);
            if (const char* const given = std::getenv(variable.c_str())) value = given;
        }
        for (std::size_t at = 0; at < words.size(); at += 2) {
            // Words come in pairs. An unknown option, or a last one without its value, is named in
            // the exception.
            if (!values_.contains(words[at]) || at + 1 == words.size()) throw std::invalid_argument(words[at]);
            values_[words[at]] = words[at + 1];
        }
        std::string& own = values_["--number"];
        // "hub-3" becomes "3". A dash in front stays, so that "-3" is still negative and fails the
        // range check instead of passing as 3.
        if (const auto dash = own.rfind('-'); dash != own.npos && dash > 0) own.erase(0, dash + 1);
    }

    const std::string& text(const std::string& option) const { return values_.at(option); }

    // Both limits are allowed. An empty text, or one that doesn't start with a number, sets
    // `error`.
    int number(const std::string& option, int least, int most) const {
        const std::string& digits = text(option);
        int value = 0;
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
        // `*end` is the string's closing null if all of it was read; with "80x" it is the x, and
        // the value is refused.
        if (error != std::errc() || *end || value < least || value > most)
            throw std::invalid_argument(option + " " + digits);
        return value;
    }

private:
    std::map<std::string, std::string> values_{{"--address", "0.0.0.0"},
                                               {"--port", std::to_string(hub::usualPort)},
                                               {"--number", "0"},
                                               {"--count", "1"},
                                               {"--rooms", std::to_string(hub::Options().mostRooms)}};
};

// As long as the service is open, `end` moves along, 3 seconds ahead of `now`. Once it has closed,
// `end` stands still: last open at 100, the loop runs on until 103. SIGINT skips this wait.
void serve(hub::Service& service, int number) {
    constexpr double lastWords = 3;  // whoever has just lost his room has to hear of it, also if a packet gets lost
    const auto start = std::chrono::steady_clock::now();
    double now = 0, nextReport = 60, end = lastWords;
    while (!interrupted && now < end) {
        service.port().wait(0.02f);
        now = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
        if (!service.hasClosed()) end = now + lastWords;
        if (toldToClose) {
            // Cleared before the work, so that a SIGTERM arriving meanwhile is not lost but
            // handled in the next pass.
            toldToClose = 0;
            service.beginClosing();
            std::printf("hub %d takes no new rooms, and waits for %zu to end\n", number, service.rooms());
        }
        service.turn(now);
        if (now < nextReport) continue;
        nextReport = now + 60;
        if (service.lines() > 0)
            std::printf("hub %d: %zu rooms, %zu lines\n", number, service.rooms(), service.lines());
    }
    std::printf("hub %d has ended\n", number);
}

// The count is read first, as it limits the hub's own number: with 4 hubs, 0 to 3 are valid.
int run(const Settings& settings) {
    const int count = settings.number("--count", 1, hub::mostHubs);
    const hub::Options options{.number = settings.number("--number", 0, count - 1),
                               .count = count,
                               .mostRooms = settings.number("--rooms", 1, hub::places / 2 - 100)};
    const net::Endpoint here{settings.text("--address"), std::uint16_t(settings.number("--port", 0, 65535))};
    auto port = net::UdpNetwork().listen(here, hub::places);
    if (!port) {
        std::printf("hub %d cannot listen on %s, UDP port %d\n", options.number, here.host.c_str(), here.port);
        return 1;
    }
    // The number comes from the port itself, since a setting of 0 lets the system choose one.
    std::printf("hub %d of %d listens on %s, UDP port %d\n", options.number, count, here.host.c_str(), port->number());
    // The service holds a reference to it, so it must be declared first and thus be destroyed
    // last.
    std::random_device random;
    hub::Service service(std::move(port), options, std::ref(random));
    serve(service, options.number);
    return 0;
}

}  // namespace

int main(int count, char** words) {
    if (count == 2 && std::string_view(words[1]) == "--help") return std::fputs(usage, stdout) < 0;
    // By lines, also into a pipe or a file, where the reports would otherwise sit in a buffer for
    // long.
    std::setvbuf(stdout, nullptr, _IOLBF, 0);
    std::signal(SIGTERM, [](int) { toldToClose = 1; });
    std::signal(SIGINT, [](int) { interrupted = 1; });
    try {
        return run(Settings({words + 1, words + count}));
    } catch (const std::invalid_argument& wrong) {
        std::fprintf(stderr, "not understood: %s\n%s", wrong.what(), usage);
        return 2;
    }
}
