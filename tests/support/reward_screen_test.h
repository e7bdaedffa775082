// The fixture for screens that pay: a set clock, a phone whose videos the test scripts, and the reward popup.
#pragma once

#include "data/player/user_data_manager.h"
#include "engine/services/wall_clock.h"
#include "meta/common/rewarded_video.h"
#include "meta/gold/gold_manager.h"
#include "support/menu_test.h"
#include "support/phone.h"

class RewardScreenTest : public MenuTest {
protected:
    RewardScreenTest() {
        engine::the<engine::WallClock>().set(engine::DateTime::of(2031, 3, 10, 9));
        startGame();
    }

    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
    static void setGold(int balance) { Gold::GoldManager::getInstance().addGold(balance - gold()); }

    /// All that can be read at and below an object.
    static std::vector<std::string> textsOf(const engine::Object& top) {
        std::vector<std::string> texts;
        for (const engine::Label* const label : top.allBelow<engine::Label>()) texts.push_back(label->shown());
        return texts;
    }
    static std::vector<std::string> textsOf(std::string_view path) { return textsOf(object(path)); }

    /// Answers with what it said.
    std::vector<std::string> closePopup() {
        wait();
        const std::vector<std::string> texts = textsOf("LevelPassRewardView");
        tap("LevelPassRewardView/Panel/Main");
        return texts;
    }

    /// To its end, and for something that no screen has asked for.
    void watchAnotherVideo() {
        phone.ads = Phone::Ad::watched;
        bool paid = false;
        meta::RewardedVideo video;
        video.Show([&paid] { paid = true; });
        wait();
        EXPECT_TRUE(paid);
    }

    Phone phone;
};
