// The fixture for the whole game: started from its first scene, with a save on disk that outlives a restart.
//
// PICTURES=folder keeps a picture of every station on the way, in three shapes; PICTURES_LANGUAGE chooses their
// language.
#pragma once

#include <optional>

#include "battle/fighter/fighters.h"
#include "battle/fighter/harm/barre.h"
#include "battle/fighter/player_root.h"
#include "data/player/user_data_manager.h"
#include "engine/services/wall_clock.h"
#include "engine/storage/preferences.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "support/look_checks.h"
#include "support/phone.h"
#include "support/screen_driver.h"
#include "support/temporary_folder.h"

class SessionTest : public testing::Test, protected ScreenDriver {
protected:
    /// A device whose save can be prepared before `launch`.
    explicit SessionTest(std::uint64_t seed = 1) : seed_(seed) {
        switchOn(engine::DateTime::of(2031, 3, 10, 9));
        if (const char* const language = std::getenv("PICTURES_LANGUAGE")) {
            settings().language = language;
            user().SaveSettingSaveData();
        }
    }

    /// Up to the tutorial or the home page. Only what was stored is left of the time before.
    void launch() {
        switchOn(engine::the<engine::WallClock>().utcNow());
        engine::the<engine::Scenes>().loadNow("Start");
        await("the end of the start-up", [] { return scene() != "Start"; });
        wait();
    }

    /// The save of somebody who has played for a while.
    static void prepareVeteran(int level, int balance) {
        user().isGuideFinished = true;
        user().gold = balance;
        while (grade().Level() < level) grade().OnUpgrade(1);
    }

    static UserDataManager& user() { return UserDataManager::GetInstance(); }
    static Common::SettingSaveData& settings() { return user().settingSaveData; }
    static engine::Preferences& preferences() { return engine::the<engine::Preferences>(); }
    static Game::PlayerGradeManager& grade() { return Game::PlayerGradeManager::GetInstance(); }
    static Weapon::WeaponManager& weapons() { return Weapon::WeaponManager::weaponMgr(); }
    static int gold() { return Gold::GoldManager::getInstance().getGold(); }
    static const std::string& scene() { return engine::the<engine::Scenes>().name(); }
    static Fighter& fighter(int index) { return *Fighters::Instance().withIndex(index); }
    static bool atHome() { return reachable("Modes/Fight"); }

    static void await(const std::string& what, const std::function<bool()>& hasCome, float seconds = 15) {
        if (waitUntil(hasCome, seconds)) return;
        station("stuck");
        throw std::runtime_error("waited in vain for " + what);
    }
    static void awaitReachable(const std::string& path) {
        await(path, [&] { return reachable(path); });
        wait();
    }
    static void awaitGo() { await("the round", Fighters::roundRuns); }
    static void emptyBar(int index) { fighter(index).barre->TakeDamage(100); }

    /// From a result page, past whatever is offered.
    static void goOn() {
        tap("EndMessage/Continue");
        if (shown("GradeUpRewardView")) tap("Answers/No");
        if (shown("WeaponRecommendView")) tap("WeaponRecommendView/Panel/Close");
    }

    /// Closes what greets somebody who comes home.
    static void settleAtHome() {
        if (shown("LevelPassView")) tap("LevelPassView/Safe/Back");
        await("the home page", atHome);
    }

    static void station(const std::string& name) { look::keepPictures(name); }

    Phone& phone() { return *phone_; }

private:
    void switchOn(engine::DateTime utc) {
        phone_.reset();
        device_.reset();
        device_.emplace(engine::DeviceOptions{.assets = {}, .dataFolder = save_.path, .seed = seed_});
        engine::the<engine::WallClock>().set(utc);
        phone_.emplace();
    }

    std::uint64_t seed_;
    TemporaryFolder save_;
    std::optional<TestDevice> device_;
    std::optional<Phone> phone_;
};
