/*
 * Shows a single waiting page and takes it away again. One shared reference holds the page, so
 * opening and hiding find the same one. Init sets the text, keeps the callback for the cancel
 * button and starts the timer for the dots, while each frame turns the spinner.
 */
#include "engine/services/language.h"
#include "online/openers.h"
#include "ui/common.h"

/// Covers the pages while the matchmaker waits for a hub, and lets the player call that off.
class FusionLoadView : public engine::Behaviour {
public:
    engine::Ref<engine::Label> textTips;
    engine::Ref<engine::Object> spinner;

    void Init(const std::string& key, std::function<void()> cancel) {
        _nomalText = engine::the<engine::Language>().text(key);
        textTips->setText(_nomalText);
        cancelCallback = std::move(cancel);
        // Dots and spinner both run on the real clock, so they do not depend on the pace of game
        // time.
        repeat(0.5f, 0.5f, &FusionLoadView::AddDot, engine::Clock::real);
    }

    void OnCancelBtnClick() {
        // The page is told to go before the callback runs, so whatever the callback opens or hides
        // no longer has to deal with it.
        object->destroy();
        ui::run(cancelCallback);
    }

    void frame() override {
        spinner->setLocalAngle(spinner->localAngle() - 300 * engine::device().frameSeconds(engine::Clock::real));
    }

private:
    void AddDot() {
        // Runs through 1, 2, 3, 0 dots. They are added to the stored text, not to the label's, so
        // they do not pile up.
        _dotCount = (_dotCount + 1) % 4;
        textTips->setText(_nomalText + std::string(_dotCount, '.'));
    }

    std::function<void()> cancelCallback;
    std::string _nomalText;
    int _dotCount = 0;
};
BOOST_DESCRIBE_STRUCT(FusionLoadView, (), (textTips, spinner, OnCancelBtnClick))
static const engine::Registered<FusionLoadView> registered;

void UIHandler::ShowFusionLoadView(Text text, Callback cancelCallback) {
    auto& open = engine::the<engine::Ref<FusionLoadView>>();
    // While a page is open, a second call is dropped with its text and its callback; the first
    // ones stay.
    if (open) return;
    open = ui::openPage<FusionLoadView>("UI/Online/FusionLoadView");
    open->Init(text, std::move(cancelCallback));
}

void UIHandler::HideFusionLoadView() {
    if (const auto& open = engine::the<engine::Ref<FusionLoadView>>()) open->object->destroy();
}
