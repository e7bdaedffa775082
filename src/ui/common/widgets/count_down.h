// A text that counts down as "hh:mm:ss", and calls back at zero. Days are not shown.
#pragma once

#include "engine/interface/label.h"
#include "engine/services/date_time.h"

class VyrCountDownUI : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _txtTime;

    /// `ticks` is the time that is left, not its end.
    void SetTime(std::int64_t ticks, std::function<void()> overCallback = {});

    void frame() override;

private:
    void Show(engine::TimeSpan left);

    engine::DateTime _endTime;
    std::function<void()> _overCallback;
    float _frameTime = 0;
    bool _isTimeOver = false;
};
BOOST_DESCRIBE_STRUCT(VyrCountDownUI, (), (_txtTime))
