// The picture of the chosen map on a mode page. For "random" it leafs through the maps that may be drawn.
#pragma once

#include "engine/core/object.h"

namespace engine {
struct Button;
struct Image;
struct Label;
}  // namespace engine

namespace TolvanerUI::MainUI {

class VyrMapPickerCtrl : public engine::Behaviour {
public:
    static constexpr int randomMap = 0;

    engine::Ref<engine::Image> mapImage;
    engine::Ref<engine::Image> lastImage;  // beneath it: each random picture fades in over the one before
    engine::Ref<engine::Label> txtName, txtLockTips;
    engine::Ref<engine::Object> mapLockMask, _objRandom, _objNew;
    engine::Ref<engine::Button> _clickButton;
    std::function<void(int)> onChanged;

    int mapID() const { return _mapID; }
    void updateMapImage(int mapId);
    void OnMapSelectClick();
    /// Only the host chooses the map of a room.
    void SetNetworkClickState(bool isServer);

    /// Rooms of two phones have every map open.
    static bool IsLocked(int mapId);

    void enabled() override { Redraw(); }
    void disabled() override { StopRandomMapTween(); }

private:
    void Redraw();
    void ShowPicture(int mapId);
    void ShowLock();
    void RandomMapTween();
    void RandomMapImage();
    void StopRandomMapTween() { cancelTweens(); }

    int _mapID = randomMap;
};
BOOST_DESCRIBE_STRUCT(VyrMapPickerCtrl, (),
                      (mapImage, lastImage, txtName, txtLockTips, mapLockMask, _objRandom, _objNew, _clickButton,
                       updateMapImage, OnMapSelectClick))

}  // namespace TolvanerUI::MainUI
