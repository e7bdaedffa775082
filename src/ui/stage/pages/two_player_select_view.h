// The question where two players want to meet: on this phone, on one network, or online.
#pragma once

#include "engine/core/object.h"

namespace engine {
struct Button;
struct Image;
struct Label;
}  // namespace engine

class TwoPlayerSelectView : public engine::Behaviour {
public:
    engine::Ref<engine::Image> _imgOnline;
    engine::Ref<engine::Object> _objOnlineLock;
    engine::Ref<engine::Label> _txtunlocklevel;
    int _unlockLevel = 3;
    std::function<void()> _onCloseEvent;  // when a choice has led away from the home page

    void OnLocalClick();
    void OnWifiClick();
    void OnOnlineClick();
    void OnCloseClick();

    void created() override;

private:
    bool IsOnlineLocked() const;
};
BOOST_DESCRIBE_STRUCT(TwoPlayerSelectView, (),
                      (_imgOnline, _objOnlineLock, _txtunlocklevel, OnLocalClick, OnWifiClick, OnOnlineClick,
                       OnCloseClick))
