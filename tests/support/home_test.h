// The fixture for the home page and what lies around it: a player who is past the tutorial.
#pragma once

#include "data/player/user_data_manager.h"
#include "engine/services/desktop.h"
#include "meta/gold/gold_manager.h"
#include "platform/config/remote_config_manager.h"
#include "support/look_checks.h"
#include "support/menu_test.h"
#include "support/phone.h"
#include "ui/home/openers.h"

// Opens the home page on cleared layers and reads back what a test then caused: gold, opened links
// and sent events. A test first prepares the save or calls deliver, since goHome builds the page
// and waits for it.
class HomeTest : public MenuTest {
protected:
    void goHome() {
        ui::pageLayer()->destroyChildren();
        ui::dialogLayer()->destroyChildren();
        UIHandler::ShowHomePageView();
        wait();
    }
    static UserDataManager& user() { return UserDataManager::GetInstance(); }
    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
    static void deliver(const std::string& key, const std::string& text) {
        Common::RemoteConfigManager::GetInstance().delivered[key] = text;
    }
    static const std::vector<std::string>& openedLinks() { return engine::the<engine::Links>().opened(); }
    // Counts exact names among the calls still recorded, so phone.forget() sets it back to zero.
    long sent(const std::string& event) const { return std::ranges::count(phone.eventNames(), event); }

    Phone phone;
};
