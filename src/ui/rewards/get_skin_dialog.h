// Presents a suit that the player has just got, worn by a figure. `Skin::SkinManager::OnShowGetSkinDialog` opens it.
#pragma once

#include "engine/interface/label.h"
#include "ui/stage/preview/player_spine.h"

class VyrGetSkinDialog : public engine::Behaviour {
public:
    engine::Ref<PlayerSpine> _playerSpine;
    engine::Ref<engine::Object> _objLight;  // all pictures at and below it take the quality's colour
    engine::Ref<engine::Label> _txtName;

    void OnInit(int skinQuality, int avatarIndex, std::function<void()> onAccepted);
    void accept();

private:
    std::function<void()> _onAccepted;
};
BOOST_DESCRIBE_STRUCT(VyrGetSkinDialog, (), (_playerSpine, _objLight, _txtName, accept))
