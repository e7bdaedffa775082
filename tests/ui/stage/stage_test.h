// The fixture of the mode pages: a started game without ads, whose pack boards open without their first long scroll.
#pragma once

#include <gmock/gmock.h>

#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/storage/preferences.h"
#include "engine/visual/figure.h"
#include "support/menu_test.h"
#include "support/phone.h"
#include "ui/stage/preview/player_spine.h"

// Brings a test to a started game and offers the steps that the page tests share: opening a page,
// picking from a board or list, and waiting for the fight.
class StageTest : public MenuTest {
protected:
    StageTest() {
        engine::the<engine::Preferences>().setInt("FIRST_SHOW_WEAPON", 1);
        startGame();
        phone.ads = Phone::Ad::notReady;
    }

    // The live settings in memory, for changing a value behind an open page or comparing it with
    // the stored one.
    static Common::SettingSaveData& settings() { return UserDataManager::GetInstance().settingSaveData; }
    /// What the next launch would find.
    static Common::SettingSaveData saved() { return UserDataManager().settingSaveData; }

    // Finds the figure at any depth below the path; there must be one, as the result is
    // dereferenced unchecked.
    static PlayerSpine& figure(std::string_view path) { return *object(path).below<PlayerSpine>(); }
    static const std::vector<std::string>& worn(std::string_view path) { return figure(path)._skeletonGraphic->worn; }

    // Clears the old page first, so that paths can only match the new one.
    void open(void (*opener)()) {
        ui::pageLayer()->destroyChildren();
        opener();
        wait();
    }
    static void pickFromBoard(std::string_view picker, std::string_view card) {
        tap(picker);
        tap(card);
        tap("Sheet/Close");
    }
    static void pickFromList(std::string_view list, int option) {
        tap(list);
        tap("List/" + std::to_string(option));
    }
    // Gives up after 3 and returns false, so it also serves to show that no fight begins.
    bool reachesFight() {
        return waitUntil([] { return engine::the<engine::Scenes>().name() == "duel"; }, 3);
    }

    Phone phone;
};
