// The picture behind which the fight's scene is loaded. It goes with the menus' scene.
#pragma once

#include "engine/core/component.h"

namespace TolvanerUI {

class VyrLoadingPage : public engine::Behaviour {
public:
    static void loadDuel();

    void start() override;

private:
    engine::Routine LoadScene();
};
BOOST_DESCRIBE_STRUCT(VyrLoadingPage, (), ())

}  // namespace TolvanerUI
