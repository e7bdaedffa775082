// The question with yes and no that stops the game while it is open.
#pragma once

#include "engine/interface/label.h"

class VyrAlertDialog : public engine::Behaviour {
public:
    enum class AlertSelect { Yes = 0, No = 1, Cancel = 2 };
    using AlertEvent = engine::Event<AlertSelect>;

    std::vector<engine::Ref<engine::Label>> detail, title;
    engine::Ref<engine::Object> yesBtn, noBtn, _objnoBtn, _objCancelBtn;
    engine::Ref<engine::Label> _txtYesBtn, _txtNoBtn;

    AlertEvent alertEvent;               // raised when the dialog has closed
    std::function<bool()> yesCondition;  // while it says no, yes does nothing
    bool changeTimeScale = true;         // false over a game that was paused before: it stays so

    /// Replaces the one that is open, whose listeners hear nothing.
    static engine::Ref<VyrAlertDialog> Load();
    /// An empty button text keeps the template's.
    void init(const std::string& titleStr, const std::string& detailStr, const std::string& yesButtonText = {},
              const std::string& noButtonText = {}, std::function<bool()> yesCondition = {},
              engine::Label::Align textAnchor = engine::Label::Align::middle, bool isoneBtn = false);

    void btnYes();
    void btnNo();
    void btnCancel() { Answer(AlertSelect::Cancel); }

    void enabled() override;

private:
    void Answer(AlertSelect);
};
BOOST_DESCRIBE_STRUCT(VyrAlertDialog, (),
                      (detail, title, yesBtn, noBtn, _objnoBtn, _objCancelBtn, _txtYesBtn, _txtNoBtn, btnYes, btnNo,
                       btnCancel))
