// Presents a map that the player has just got. Nothing opens it at present.
#pragma once

#include "engine/interface/image.h"

class VyrGetMapDialogCtrl : public engine::Behaviour {
public:
    engine::Ref<engine::Object> useBtn;
    engine::Ref<engine::Image> _imgMap;
    std::function<void()> onAccept, onClosed;  // one of them runs, once

    void OnInit(const std::string& mapSprite) { _imgMap->picture = mapSprite; }
    void Accept();
    void Close() { Hide(onClosed); }

private:
    void Hide(const std::function<void()>& callback);
};
BOOST_DESCRIBE_STRUCT(VyrGetMapDialogCtrl, (), (useBtn, _imgMap, Accept, Close))
