/*
 * Shows the round trip in milliseconds, coloured by its length, at once when enabled and then
 * whenever the given seconds have passed.
 */
#include "ui/fight/ping.h"

#include "engine/core.h"
#include "engine/network/link.h"

namespace {

const engine::Registered<NetworkPingUI> registered;

constexpr engine::Colour _greenColor{0.0941f, 0.8549f, 0.2549f, 1};
constexpr engine::Colour _yellowColor{1, 0.92156863f, 0.015686275f, 1};
constexpr engine::Colour _redColor{1, 0, 0, 1};

}  // namespace

void NetworkPingUI::frame() {
    // Real time, so the figure goes on changing while the game's time is stopped.
    _updateTime += engine::device().frameSeconds(engine::Clock::real);
    if (_updateTime >= every) refresh();
}

int NetworkPingUI::milliseconds() const { return int(std::nearbyint(engine::the<engine::Link>().roundTrip() * 1000)); }

void NetworkPingUI::refresh() {
    constexpr std::array colours{_greenColor, _yellowColor, _redColor};
    const int ms = milliseconds();
    const PingType type = ms <= 100 ? PingType::Low : ms <= 200 ? PingType::Middle : PingType::Height;
    // The enum's values index the colours, so both orders must match: 100 ms is green, 101 yellow,
    // 201 red.
    _txtPing->colour = _imgPing->colour = colours[std::size_t(type)];
    _txtPing->setText(std::to_string(ms));
    _updateTime = 0;
}
