// Games that are past the tutorial and may duel online, driven by taps. PICTURES=folder keeps their stations.
#pragma once

#include "engine/services/desktop.h"
#include "framework/global.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "support/look_checks.h"
#include "support/online_test.h"
#include "ui/home/openers.h"

class OnlineScreenTest : public OnlineTest {
protected:
    using OnlineTest::OnlineTest;

    /// In use, with the home page open.
    Game& addPlayer(const std::string& name, const std::string& dataFolder = "") {
        Game& game = addGame(name, {.delay = 0.03f}, dataFolder);
        use(game);
        ::Game::PlayerGradeManager::GetInstance().SetLevel(3);
        LevelPassManager::GetInstance().autoShow = false;
        Global::isShowPlayerNameView() = false;
        if (const char* const language = std::getenv("PICTURES_LANGUAGE"))
            engine::the<engine::Language>().set(language);
        UIHandler::ShowHomePageView();
        wait();
        return game;
    }

    static void await(const std::string& path) {
        if (!waitUntil([&] { return reachable(path); }, 30)) throw std::runtime_error("waited in vain for " + path);
    }
    void enterLobby(Game& game) {
        use(game);
        wait(1);  // the door ignores a tap that follows another too soon
        tap("TwoPlayers");
        tap("Online");
        await("Ways/Quick");
    }
    /// Answers with its code.
    std::string openRoom(Game& host) {
        enterLobby(host);
        tap("Create");
        await("Invite/Copy");
        return text("Room/Code");
    }
    void joinFromList(Game& guest) {
        enterLobby(guest);
        tap("Room1/Join");
        await("Safe/Ready");
    }

    /// Holds the screen to the look, as code has filled it.
    static void station(const std::string& name, std::string_view screen) {
        EXPECT_THAT(look::problems(object(screen)), testing::IsEmpty()) << name;
        look::keepPictures(name);
    }
    static std::string said(const std::string& key) { return engine::the<engine::Language>().text(key); }
    static std::vector<std::string> toasts() {
        std::vector<std::string> all;
        for (const engine::Object* const each : ui::dialogLayer()->children())
            if (each->name == "NoticeMessage") all.push_back(each->below<engine::Label>()->shown());
        return all;
    }
};
