// What the door shows while the online duels take a break.
#include "engine/services/desktop.h"
#include "meta/skins/skin_manager.h"
#include "online/openers.h"
#include "ui/common.h"

// Both buttons close the dialog; the second also opens the community link.
class OnlineServerCloseView : public engine::Behaviour {
public:
    engine::Ref<engine::Object> communityBtn;

    // With an empty address there is nothing to open, so the button is hidden. This is decided
    // once, when the dialog is created, while the click reads the address anew.
    void created() override { communityBtn->setActive(!Skin::SkinManager::GetDiscordUrl().empty()); }
    void OnCloseButtonClick() { object->destroy(); }
    void OnDiscordButtonClick() {
        object->destroy();
        engine::the<engine::Links>().open(Skin::SkinManager::GetDiscordUrl());
    }
};
BOOST_DESCRIBE_STRUCT(OnlineServerCloseView, (), (communityBtn, OnCloseButtonClick, OnDiscordButtonClick))

static const engine::Registered<OnlineServerCloseView> registered;

void UIHandler::ShowOnlineServerCloseView() {
    ui::openDialog<OnlineServerCloseView>("UI/Online/OnlineServerCloseView");
}
