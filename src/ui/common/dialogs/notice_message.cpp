/*
 * Shows a short line that removes itself. The overloads taking a key look the text up, fill in
 * parameters if there are some, and pass the result to the one taking a parent, which replaces the
 * toasts already there.
 */
#include "ui/common/dialogs/notice_message.h"

#include "engine/services/language.h"
#include "ui/common.h"

using namespace engine;
using TolvanerUI::VyrNoticeMessage;

static const Registered<VyrNoticeMessage> registered;

void UIHandler::ShowNotices(Object* parent, Text content) {
    // Two at one place could not be read.
    if (parent)
        for (const VyrNoticeMessage* const last : parent->allBelow<VyrNoticeMessage>()) last->object->destroy();
    if (const auto toast = ui::openUnder<VyrNoticeMessage>(parent, "UI/NoticeMessage")) toast->setMessage(content);
}

void UIHandler::ShowNotices(Text localiztionKey) { ShowNotices(localiztionKey, {}, {}); }

void UIHandler::ShowNotices(Text localiztionKey, Text defaultValue, const std::vector<FormatValue>& paramList) {
    // The default stands in when the language has no text for the key.
    const std::string text = the<Language>().textOr(localiztionKey, defaultValue);
    // Without parameters the text is used as it is and skips formatting.
    ShowNotices(ui::dialogLayer(), paramList.empty() ? text : formatValues(text, paramList));
}

void VyrNoticeMessage::setMessage(std::string msg) {
    constexpr float seconds = 1, readingSeconds = 1.5f;
    _content->setText(std::move(msg));
    Tween slide = tween::part(object->need<Rect>(), &Rect::at, &Vec2::y, 0, seconds).eased(Ease::outQuint);
    // The slide and the reading time both run on the real clock, so the toast goes after 1 + 1.5 =
    // 2.5 s even in a paused game.
    play(std::move(slide).realTime().then([this] {
        after(
            readingSeconds, [this] { object->destroy(); }, Clock::real);
    }));
}
