// The spinner over everything, while an answer is awaited. It stands still in a pause.
// Nothing opens it at present.
#pragma once

#include "engine/core/object.h"

class VyrCommonLoadingView : public engine::Behaviour {
public:
    engine::Ref<engine::Object> _rectTransLoading;
    int _autoRotateSpeed = -100;  // degrees a second
    float _autoCloseTime = 5;     // seconds left

    /// A negative time means never.
    void OnShow(float autoCloseTime);
    void OnHide() { object->destroy(); }

    void frame() override;
};
BOOST_DESCRIBE_STRUCT(VyrCommonLoadingView, (), (_rectTransLoading, _autoRotateSpeed, _autoCloseTime, OnShow, OnHide))
