/*
 * Asks a yes-or-no question with the game's time stopped. `Load` opens the dialog and `init` fills
 * it; the buttons then lead to `Answer`, which restores time if wanted, closes the dialog and
 * raises the event.
 */
#include "ui/common/dialogs/alert_dialog.h"

#include "ui/common.h"

using engine::Label;

static const engine::Registered<VyrAlertDialog> registered;

engine::Ref<VyrAlertDialog> VyrAlertDialog::Load() {
    if (const engine::Object* const layer = ui::dialogLayer())
        if (const auto* const open = layer->below<VyrAlertDialog>()) open->object->destroy();
    return ui::openDialog<VyrAlertDialog>("UI/AlertDialog");
}

void VyrAlertDialog::init(const std::string& titleStr, const std::string& detailStr, const std::string& yesButtonText,
                          const std::string& noButtonText, std::function<bool()> condition, Label::Align textAnchor,
                          bool isoneBtn) {
    // The template may hold several labels for one text, and each gets the same string.
    for (Label* const label : detail) {
        label->setText(detailStr);
        label->align = textAnchor;
    }
    for (Label* const label : title) label->setText(titleStr);
    if (!yesButtonText.empty()) _txtYesBtn->setText(yesButtonText);
    if (!noButtonText.empty()) _txtNoBtn->setText(noButtonText);
    yesCondition = std::move(condition);
    _objnoBtn->setActive(!isoneBtn);
    _objCancelBtn->setActive(!isoneBtn);  // the cross would be a way round the condition
}

// Time stops even if `changeTimeScale` is false; that flag only decides whether `Answer` starts it
// again.
void VyrAlertDialog::enabled() { engine::device().timeScale = 0; }

void VyrAlertDialog::btnYes() {
    ui::rebound(yesBtn, [this] {
        // The condition is asked anew at each tap, so a refused yes can succeed later.
        if (!yesCondition || yesCondition()) Answer(AlertSelect::Yes);
    });
}

void VyrAlertDialog::btnNo() {
    ui::rebound(noBtn, [this] { Answer(AlertSelect::No); });
}

void VyrAlertDialog::Answer(AlertSelect answer) {
    // Time is restored before the listeners hear the answer, so one that pauses the game again
    // keeps its pause.
    if (changeTimeScale) engine::device().timeScale = 1;
    object->destroy();
    alertEvent(answer);
}
