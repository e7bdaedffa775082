// A player's picture with frame and pendant. Its template is "UI/Piece/Portrait".
#pragma once

#include "engine/interface/image.h"

class Portrait : public engine::Behaviour {
public:
    engine::Ref<engine::Image> imgIcon, imgFrame, imgPendant;

    /// A frame or pendant of 0 is none.
    void show(int iconId, int frameId, int pendantId);
    /// As the settings have it.
    void showOwn();
};
BOOST_DESCRIBE_STRUCT(Portrait, (), (imgIcon, imgFrame, imgPendant))
