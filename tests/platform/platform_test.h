// The fixture of the platform's tests: a phone, and a game that is only a handful of numbers.
#pragma once

#include "engine/services/wall_clock.h"
#include "platform/component/platform_component.h"
#include "platform/game/fight.h"
#include "platform/game/progress.h"
#include "platform/game/saved_state.h"
#include "support/device_test.h"
#include "support/phone.h"

using namespace VyrFramework::Runtime;
using namespace testing;
using engine::the;
using Texts = std::vector<std::string>;

// Tests set and read these public fields directly, while the game goes through the virtual
// methods. A setter changes its field, so a later getter answers with the new value; the counts,
// trophies and unlocked maps stay fixed.
struct FakeSavedState : platform::SavedState {
    bool noAds = false;
    platform::CurrentGame game{.type = Duel::DuelType::One, .round = 2, .map = 17, .seconds = 95};
    std::int64_t closeTime = 0;
    int showCount = 0;
    bool commented = false;

    bool banAds() const override { return noAds; }
    void setBanAds(bool value) override { noAds = value; }
    platform::CurrentGame currentGame() const override { return game; }
    // The values differ from one another, so two counts that were swapped would show up in a
    // result.
    platform::GameCounts gameCounts() const override { return {21, 22, 23, 24, 25, 26, 141}; }
    int trophies() const override { return 8; }
    int unlockedMapCount() const override { return 6; }
    std::int64_t rateCloseTime() const override { return closeTime; }
    void setRateCloseTime(std::int64_t value) override { closeTime = value; }
    int rateShowCount() const override { return showCount; }
    void setRateShowCount(int value) override { showCount = value; }
    bool hasCommented() const override { return commented; }
    void markCommented() override { commented = true; }
};

struct FakeProgress : platform::Progress {
    // The setters leave the getters untouched and append a line here instead: after addGold(500)
    // the list ends with "gold 500" while gold() still answers 300. The list keeps the order of
    // the calls.
    Texts grants;

    int grade() const override { return 7; }
    int experience() const override { return 40; }
    int gold() const override { return 300; }
    int goldSpent() const override { return 900; }
    int ownedWeaponCount() const override { return 12; }
    int unlockedSkinCount() const override { return 5; }
    std::string redeemEventText() const override { return "GIFT_1,"; }
    void setGrade(int grade) override { grants.push_back("grade " + std::to_string(grade)); }
    void addGold(int gold) override { grants.push_back("gold " + std::to_string(gold)); }
    void unlockAllSkins() override { grants.push_back("skins"); }
    void unlockAllWeapons() override { grants.push_back("weapons"); }
    void unlockAllMaps() override { grants.push_back("maps"); }
    void unlockAllFramesAndPendants() override { grants.push_back("frames"); }
    void setUnlockedChapters(int last) override { grants.push_back("chapters " + std::to_string(last)); }
};

struct FakeFight : platform::Fight {
    platform::TeamBattleSetUp setUp;
    // Sorted by the enum value, so a test that lists the entries sees them in that order and not
    // in the order they were set.
    std::map<GameSettingType, bool> settings;

    platform::TeamBattleSetUp teamBattle() const override { return setUp; }
    // A setting that was never set answers nullopt, which is different from one that was set to
    // false.
    std::optional<bool> isSettingOpen(GameSettingType type) const override {
        return settings.contains(type) ? std::optional(settings.at(type)) : std::nullopt;
    }
    void setSettingOpen(GameSettingType type, bool isOpen) override { settings[type] = isOpen; }
};

class PlatformTest : public DeviceTest {
protected:
    PlatformTest() {
        // A fixed date keeps results that depend on the clock the same on whatever day the tests
        // run.
        the<engine::WallClock>().set(engine::DateTime::of(2031, 3, 5, 12));
        // Takes lines without looking at their level, unlike the device's own listener, which
        // keeps errors alone.
        the<engine::Log>().onLine.add(&listening, [this](const engine::LogLine& line) { logged.push_back(line.text); });
    }

    static PlatformComponentBase& component() { return PlatformComponentBase::Instance(); }

    /// Lets real time pass without running thousands of frames.
    void wait(float seconds) { device.frame(seconds); }

    /// The calls since the last time, each as "class.method(arguments)".
    Texts takeCalls() {
        Texts all;
        // The exchange leaves an empty list behind, so the next takeCalls starts with the calls
        // made after this one.
        for (const platform::JavaCall& call : std::exchange(phone.side.calls, {})) {
            Texts arguments;
            for (const platform::JavaValue& value : call.arguments) arguments.push_back(textOf(value));
            // Class "A", method "b" and the arguments "x" and 3 give "A.b('x', 3)". Without a
            // class name the dot is left out too.
            all.push_back((call.className.empty() ? "" : call.className + ".") + call.method + "(" + joined(arguments) +
                          ")");
        }
        return all;
    }

    // The device comes from the base class, so it already exists when these three members install
    // their fakes in it. The references let a test prepare and inspect the same objects that the
    // game asks.
    FakeSavedState& saved = device.provide<platform::SavedState, FakeSavedState>();
    FakeProgress& progress = device.provide<platform::Progress, FakeProgress>();
    FakeFight& fight = device.provide<platform::Fight, FakeFight>();
    Phone phone;
    Texts logged;
    engine::Thing listening;

private:
    // Keeps the types apart in the text: the string "3" becomes '3' in quotes, the int 3 stays
    // bare, and a float ends in f.
    static std::string textOf(const platform::JavaValue& value) {
        if (const auto* text = std::get_if<std::string>(&value)) return "'" + *text + "'";
        if (const auto* whole = std::get_if<int>(&value)) return std::to_string(*whole);
        if (const auto* number = std::get_if<float>(&value)) return engine::Json(*number).dump() + "f";
        return value.index() == 0 ? "null" : "object";
    }

    static std::string joined(const Texts& texts) {
        std::string all;
        // The separator is left out while the result is still empty. That suits the texts from
        // textOf, which are not empty: even an empty string comes as two quotes.
        for (const std::string& text : texts) all += (all.empty() ? "" : ", ") + text;
        return all;
    }
};
