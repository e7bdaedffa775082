// The fixture for one screen of the menus: the scene "Main" stands, without its home page.
#pragma once

#include "support/screen_test.h"
#include "ui/common.h"
#include "ui/rehearsal/rehearsal.h"

class MenuTest : public ScreenTest {
protected:
    explicit MenuTest(engine::DeviceOptions options = {}) : ScreenTest(std::move(options)) { ui::loadEmptyMenus(); }

    /// For screens that need the managers as the game's start-up leaves them. Prepare the save first.
    static void startGame() {
        ui::runStartUp();
        ui::loadEmptyMenus();
    }

    /// What the uppermost toast says; empty without one.
    static std::string toast() { return shown("NoticeMessage") ? text("NoticeMessage") : ""; }
};
