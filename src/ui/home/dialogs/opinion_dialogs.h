// The two dialogs that ask what the player thinks: the rating prompt and the feedback box.
#pragma once

#include "engine/interface/text_field.h"

namespace TolvanerUI::Dialog {

class VyrCommentDialogCtrl : public engine::Behaviour {
public:
    /// Does nothing while one is open.
    static void show();

    void like();
    /// "Later": the prompt comes again in a few days.
    void unlike();

    void enabled() override;
};
BOOST_DESCRIBE_STRUCT(VyrCommentDialogCtrl, (), (like, unlike))

/// Nothing opens it at present, and what is written goes nowhere.
class VyrFeedbackDialogCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::TextField> inputContent;

    static void show();

    void submit();
    void hide();

    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrFeedbackDialogCtrl, (), (inputContent, submit, hide))

}  // namespace TolvanerUI::Dialog
