// The time to the other phone and back, in a fight's toolbar.
#pragma once

#include "engine/interface/image.h"
#include "engine/interface/label.h"

class NetworkPingUI : public engine::Behaviour {
public:
    enum class PingType { Low = 0, Middle = 1, Height = 2 };

    engine::Ref<engine::Label> _txtPing;
    engine::Ref<engine::Image> _imgPing;
    float every = 1;  // seconds

    void enabled() override { refresh(); }
    void frame() override;

private:
    virtual int milliseconds() const;
    void refresh();

    float _updateTime = 0;
};
BOOST_DESCRIBE_STRUCT(NetworkPingUI, (), (_txtPing, _imgPing, every))
