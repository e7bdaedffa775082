// The time to the other phone and back, in a fight's toolbar.
#include "engine/network/link.h"
#include "ui/common.h"

class NetworkPingUI : public engine::Behaviour {
public:
    enum class PingType { Low = 0, Middle = 1, Height = 2 };

    engine::Ref<engine::Label> _txtPing;
    engine::Ref<engine::Image> _imgPing;

    // Refreshes at once, so that no stale number stands for the first second.
    void enabled() override { refresh(); }
    void frame() override {
        // Counted in real time, so that the number keeps refreshing while the match's time is
        // stopped.
        _updateTime += engine::device().frameSeconds(engine::Clock::real);
        if (_updateTime >= 1) refresh();
    }

private:
    static constexpr engine::Colour _greenColor{0.0941f, 0.8549f, 0.2549f, 1};
    static constexpr engine::Colour _yellowColor{1, 0.92156863f, 0.015686275f, 1};
    static constexpr engine::Colour _redColor{1, 0, 0, 1};

    void refresh() {
        constexpr std::array colours{_greenColor, _yellowColor, _redColor};
        const int ms = int(std::nearbyint(engine::the<engine::Link>().roundTrip() * 1000));
        // Both limits belong to the lower band: 100 ms is green, 101 and 200 are yellow, 201 is
        // red. A round trip of 0.1504 s rounds to 150 and shows yellow.
        const PingType type = ms <= 100 ? PingType::Low : ms <= 200 ? PingType::Middle : PingType::Height;
        // The type is used as an index, so the colours must stay in the order of PingType.
        _txtPing->colour = _imgPing->colour = colours[std::size_t(type)];
        _txtPing->setText(std::to_string(ms));
        _updateTime = 0;
    }

    float _updateTime = 0;
};
BOOST_DESCRIBE_STRUCT(NetworkPingUI, (), (_txtPing, _imgPing))

static const engine::Registered<NetworkPingUI> registered;
