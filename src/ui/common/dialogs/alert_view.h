// A question with yes and no while the game goes on. `UIHandler::ShowAlertView` asks it before something is given up.
#pragma once

#include "engine/interface/label.h"

class VyrAlertView : public engine::Behaviour {
public:
    engine::Ref<engine::Label> detail;
    engine::Ref<engine::Object> yesBtn, noBtn;
    std::function<void()> yesCallback, noCallback;

    void Init(const std::string& detailStr, std::function<void()> yesCallback, std::function<void()> noCallback);
    void BtnYes() { Answer(yesBtn, yesCallback); }
    void BtnNo() { Answer(noBtn, noCallback); }

private:
    void Answer(engine::Object* button, const std::function<void()>& callback);
};
BOOST_DESCRIBE_STRUCT(VyrAlertView, (), (detail, yesBtn, noBtn, BtnYes, BtnNo))
