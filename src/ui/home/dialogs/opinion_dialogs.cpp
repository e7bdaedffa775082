/*
 * Opens the rating prompt and the feedback box, and reports to analytics how they are shown and
 * closed. Both send their events through `Report`; the prompt also tells `CommentManager` whether
 * the player has finished or wants to be asked later.
 */
#include "ui/home/dialogs/opinion_dialogs.h"

#include "data/player/user_data_manager.h"
#include "engine/services/language.h"
#include "engine/services/utf8.h"
#include "platform/account/comment_manager.h"
#include "platform/analytics/event_builder.h"
#include "platform/component/platform_component_base.h"
#include "ui/common.h"

namespace TolvanerUI::Dialog {
namespace {

using namespace engine;

const Registered<VyrCommentDialogCtrl> rating;
const Registered<VyrFeedbackDialogCtrl> feedback;

// The show events have no answer yet and leave it empty, which is the case `addIfAny` is for.
void Report(const std::string& event, std::string_view answer = {}) {
    platform::EventBuilder()
        .add("language_id", "L_", the<Language>().name())
        .add("level_id", "L_", UserDataManager::GetInstance().funPatternCount.get())
        .addIfAny("enter_type", "E_", answer)
        .send(event);
}

// Counts as UTF-16 does: a character above 0xFFFF takes two units. Two letters and one emoji give
// 4, which is still too short for `submit`.
int Utf16Length(std::string_view text) {
    int units = 0;
    for (std::size_t at = 0; at < text.size();) units += utf8::next(text, at) > 0xFFFF ? 2 : 1;
    return units;
}

}  // namespace

void VyrCommentDialogCtrl::show() {
    // Without a dialog layer there is nowhere to look or to open, so nothing happens.
    const Object* const layer = ui::dialogLayer();
    if (layer && !layer->below<VyrCommentDialogCtrl>()) ui::openDialog<VyrCommentDialogCtrl>("UI/Dialog/CommentDialog");
}

void VyrCommentDialogCtrl::enabled() { Report("evaluation_show"); }

void VyrCommentDialogCtrl::like() {
    constexpr int stars = 5;
    VyrFramework::Runtime::PlatformComponentBase::Instance().GotoReview(stars);
    ::Common::CommentManager::finishedComment();
    object->destroy();
    UIHandler::ShowNotices("Label/Window/Thanks");
    Report("evaluation_close", "1");
}

void VyrCommentDialogCtrl::unlike() {
    Report("evaluation_close", "2");
    ::Common::CommentManager::laterComment();
    object->destroy();
}

void VyrFeedbackDialogCtrl::show() { ui::openDialog<VyrFeedbackDialogCtrl>("UI/Dialog/FeedbackDialog"); }

void VyrFeedbackDialogCtrl::start() { Report("feedback_show"); }

void VyrFeedbackDialogCtrl::submit() {
    constexpr int shortest = 5;
    if (Utf16Length(inputContent->text) < shortest) return UIHandler::ShowNotices("Comment/FeedbackContentLimit");
    Report("feedback_close", "2");
    object->destroy();
}

void VyrFeedbackDialogCtrl::hide() {
    // The codes differ between the dialogs: here 1 is closing and 2 is submitting, while in the
    // rating prompt 1 is liking.
    Report("feedback_close", "1");
    object->destroy();
}

}  // namespace TolvanerUI::Dialog
