#include "online/openers.h"
#include "online/session/matchmaker.h"
#include "ui/common.h"

/// Says why an attempt has failed, or why the last session has ended.
class OnlineErrorView : public engine::Behaviour {
public:
    engine::Ref<engine::Label> detail;

    void Init(const std::string& key) { detail->setKey(key); }

    void OnEnterButtonClick() {
        object->destroy();
        Matchmaker::Instance().CheckNetworkAD();
    }
};
BOOST_DESCRIBE_STRUCT(OnlineErrorView, (), (detail, Init, OnEnterButtonClick))
static const engine::Registered<OnlineErrorView> registered;

void UIHandler::ShowOnlineErrorView(Text text) {
    ui::openDialog<OnlineErrorView>("UI/Online/OnlineErrorView")->Init(text);
}
