// The fixture of the managers' tests: a phone with a save on disk, a set clock, and screens that only take notes.
#pragma once

#include <functional>
#include <optional>

#include "data/configs/all_tables.h"
#include "meta/boards/cup_manager.h"
#include "meta/chapters/chapter_manager.h"
#include "meta/codes/redeem_manager.h"
#include "meta/common/shorthands.h"
#include "meta/friends/each_help_manager.h"
#include "meta/gold/gold_manager.h"
#include "meta/grade/player_grade_manager.h"
#include "meta/maps/map_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "meta/rank/rank_manager.h"
#include "meta/screens.h"
#include "meta/skins/skin_manager.h"
#include "meta/tasks/daily_task_manager.h"
#include "meta/weapons/weapon_manager.h"
#include "meta/wheels/turn_table_manager.h"
#include "support/device_test.h"
#include "support/phone.h"
#include "support/temporary_folder.h"

// Gives each test a device of its own, with a save folder, a phone and a clock, and lets it drive
// the managers directly. A test edits the tables, calls managers through the static accessors and
// reads what they asked of the screens from the recorder. Restart builds a new device on the same
// folder, so managers have to load their state from the save. Table edits are kept in a list and
// replayed on every boot, while the recorder is provided anew, so its notes must be read before a
// restart.
struct NotedScreens : meta::Screens {
    void ShowNotice(const std::string& key) override { notices.push_back(key); }
    void ShowRatingDialog() override { ++ratingDialogs; }
    void ShowGoldPopup(int gold, const Callback& onClosed, const std::string& title) override {
        goldPopups.emplace_back(gold, title);
        // Hands on to the base class, unlike the other overrides here, so whatever Screens does
        // with onClosed still happens after the note is taken.
        Screens::ShowGoldPopup(gold, onClosed, title);
    }
    void ShowCommonReward(const meta::Ids&, const meta::Ids& values) override { rewardViews.push_back(values); }
    // Overwrites the items of an earlier dialog, so a test sees the last one.
    void ShowGetItemDialog(engine::Object*, const ItemDialog& dialog) override { items = dialog.items; }
    void ShowSpin(const Spin& spin) override { spins.push_back(spin); }
    void ShowRankResult(bool won) override { rankResults.push_back(won); }
    // The callback is dropped, so a test sees what was recommended but no answer from the player.
    void ShowRecommendWeapon(const meta::Ids& weapons, const Callback&) override { recommended = weapons; }
    void ShowGradeUpOffer(int, const Callback&) override {}
    void EndFightResult() override { ++resultsEnded; }

    std::vector<std::string> notices;
    int ratingDialogs = 0;
    std::vector<std::pair<int, std::string>> goldPopups;
    std::vector<meta::Ids> rewardViews;
    Items items;
    std::vector<Spin> spins;
    std::vector<bool> rankResults;
    meta::Ids recommended;
    int resultsEnded = 0;
};

class ProgressTest : public testing::Test {
protected:
    ProgressTest() { Boot(engine::DateTime::of(2031, 3, 10, 9)); }

    // Closes the game and opens it again: only what was stored is left.
    void Restart() { Boot(meta::wallClock().utcNow()); }

    // Changes a table now and after every restart.
    template <class Table>
    void Edit(const std::function<void(Table&)>& change) {
        // The table is looked up inside the stored function, not captured, because every boot
        // brings a new device. Edits replay in the order they were made, so a later one wins over
        // an earlier one.
        _edits.push_back([change] { change(meta::tables().table<Table>()); });
        _edits.back()();
    }

    void SwitchOffOnly(const meta::Ids& weapons) {
        Edit<WeaponConfig>([weapons](WeaponConfig& table) {
            // Writes the flag in every row, so a weapon missing from the list is switched on even
            // if the table had it off.
            for (auto& row : table.weapons) row.isDisable = meta::contains(weapons, row.id);
        });
    }

    // A video that is ready runs until the test ends it.
    void SetVideosReady(bool ready) { _phone->ads = ready ? Phone::Ad::silent : Phone::Ad::notReady; }
    void EndVideo(bool watched) {
        // The answer is followed by one step of the device, so that checks after this call see its
        // effects.
        _phone->endAd(watched ? CallBackStatus::CALL_SUCCESS : CallBackStatus::CALL_CANCEL);
        _device->run(engine::stepSeconds);
    }
    void Wait(float seconds) { _device->run(seconds); }
    // Needs SetVideosReady(true) first. It asks for a video of its own and ends it before
    // returning, since the callback writes to a local variable. Tests use it to show that a
    // success belonging to one request is not credited to another.
    void WatchAnotherVideo() {
        bool paid = false;
        meta::RewardedVideo video;
        video.Show([&] { paid = true; });
        EndVideo(true);
        EXPECT_TRUE(paid);
    }

    // The names of the analytics events since the last call.
    std::vector<std::string> TakeEvents() {
        // Copied out before forget() empties the phone's list.
        const std::vector<std::string> names = _phone->eventNames();
        _phone->forget();
        return names;
    }

    // The accessors ask for the manager on each call, so code after a Restart does not lean on a
    // reference taken before it.
    static Gold::GoldManager& gold() { return Gold::GoldManager::getInstance(); }
    static Weapon::WeaponManager& weapons() { return Weapon::WeaponManager::weaponMgr(); }
    static Skin::SkinManager& skins() { return Skin::SkinManager::getInstance(); }
    static Map::MapManager& maps() { return Map::MapManager::GetInstance(); }
    static Game::PlayerGradeManager& grade() { return Game::PlayerGradeManager::GetInstance(); }
    static Rank::RankManager& ranks() { return Rank::RankManager::getInstance(); }
    static LevelPassManager& pass() { return LevelPassManager::GetInstance(); }
    static TolvanerLevel::ChapterManager& chapters() { return TolvanerLevel::ChapterManager::getInstance(); }
    static VyrTurnTableManager& wheels() { return VyrTurnTableManager::GetInstance(); }
    static EachHelpManager& friends() { return EachHelpManager::Instance(); }
    static RedeemManager& codes() { return RedeemManager::GetInstance(); }
    static DailyTaskManager& tasks() { return DailyTaskManager::GetInstance(); }
    // The cast holds because Boot provides NotedScreens as the Screens of every device.
    static NotedScreens& screens() { return static_cast<NotedScreens&>(meta::Screens::Instance()); }

private:
    // The time comes by value: Restart reads it from the old device's clock before that device is
    // torn down here.
    void Boot(engine::DateTime utc) {
        // The phone is built after the device, so it goes first.
        _phone.reset();
        _device.reset();
        // The same folder carries the save from launch to launch. The seed is 1 at the first boot,
        // 2 after one restart and so on, so launches draw differently while a test run stays
        // repeatable.
        _device.emplace(engine::DeviceOptions{.assets = {}, .dataFolder = _save.path, .seed = ++_launches});
        _device->provide<meta::Screens, NotedScreens>();
        _phone.emplace();
        // Local time is two hours ahead of UTC: the first boot at 9:00 UTC is 11:00 on the
        // player's clock.
        meta::wallClock().set(utc, engine::TimeSpan::fromHours(2));
        // Replayed before the test touches a manager again, so managers load with the edited
        // tables.
        for (const auto& edit : _edits) edit();
    }

    // Declared first and so destroyed last, after the phone and the device that uses the folder.
    TemporaryFolder _save;
    std::optional<TestDevice> _device;
    std::optional<Phone> _phone;
    std::vector<std::function<void()>> _edits;
    std::uint64_t _launches = 0;
};

// What `draw` gives in many tries.
inline std::set<int> Outcomes(const std::function<int()>& draw, int tries = 400) {
    // A set leaves each value once and in ascending order, so tests can list the outcomes exactly.
    // With 400 tries, the chance of missing a given one of six equally likely values is about 1 in
    // 10^31.
    std::set<int> seen;
    for (int i = 0; i < tries; ++i) seen.insert(draw());
    return seen;
}
