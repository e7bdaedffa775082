// Tells a guest that his host is gone.
#include "lan/screens/openers.h"
#include "ui/common.h"

class NetworkLoseTip : public engine::Behaviour {
public:
    std::function<void()> CloseCallBack;

    // Removes the dialog before running the callback, so that whatever the callback opens does not
    // have to share the screen with it.
    void OnCloseClick() {
        object->destroy();
        ui::run(CloseCallBack);
    }
};
BOOST_DESCRIBE_STRUCT(NetworkLoseTip, (), (OnCloseClick))

static const engine::Registered<NetworkLoseTip> registered;

void UIHandler::ShowNetworkLoseTip(Callback callback) {
    ui::openDialog<NetworkLoseTip>("UI/Network/NetworkLoseTip")->CloseCallBack = std::move(callback);
}
