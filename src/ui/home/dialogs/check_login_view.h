// Asks the player to sign in to the cloud, and takes over the progress that is kept there. Nothing opens it at present.
#pragma once

#include "engine/interface/label.h"

class VyrCheckLoginView : public engine::Behaviour {
public:
    engine::Ref<engine::Label> detail;

    /// `action` runs once the progress has been read anew.
    void Init(const std::string& detailKey, std::function<void()> action);
    void OnLoginButtonClick();
    void OnCancelButtonClick() { object->destroy(); }

private:
    std::function<void()> refreshAction;
    bool isClick = false;
};
BOOST_DESCRIBE_STRUCT(VyrCheckLoginView, (), (detail, OnLoginButtonClick, OnCancelButtonClick))
