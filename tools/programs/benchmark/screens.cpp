// Every page and dialog, opened for the first time in a run: within 100 ms, and then 16 ms for each frame.
#include <climits>

#include "data/configs/configs_manager.h"
#include "data/configs/weapon_config.h"
#include "data/player/user_data_manager.h"
#include "engine/input/hand.h"
#include "meta/weapons/weapon_manager.h"
#include "monitor.h"
#include "ui/boards/openers.h"
#include "ui/chapters/openers.h"
#include "ui/common.h"
#include "ui/friends/openers.h"
#include "ui/gold/openers.h"
#include "ui/home/openers.h"
#include "ui/pass/openers.h"
#include "ui/profile/openers.h"
#include "ui/ranks/openers.h"
#include "ui/rehearsal/rehearsal.h"
#include "ui/rewards/openers.h"
#include "ui/settings/setting_layer.h"
#include "ui/stage/openers.h"
#include "ui/tips/openers.h"
#include "ui/wheels/openers.h"

namespace {
using namespace engine;
using namespace UIHandler;

// One row of the table below. openScreen first brings up `from`, then measures `open`, so whatever
// `from` loads is not charged to the screen itself.
struct Screen {
    const char* name;
    std::function<void()> open;
    std::function<void()> from = ShowHomePageView;  // the page that is up already; none is the title
};

/// As a tap on it would, for screens that only their owner can open.
std::function<void()> pressing(const char* path) {
    // The path is looked up when the returned function runs, not when the table is built: at that
    // time there is no device and no page to search. The page that holds the button must therefore
    // be the row's `from`.
    return [path] { hand::find(path)->need<Button>().onClick(); };
}

std::function<void()> choosing(const char* path) {
    // Sets the toggle instead of clicking it, for pages that are chosen by a row of pickers.
    return [path] { hand::find(path)->need<Toggle>().set(true); };
}

// Runs the device step by step until another scene has replaced the title. It has no time limit,
// so it returns only once the scene changes.
void leaveTitle() {
    while (the<Scenes>().name() == "Start") device().run(stepSeconds);
}

// A row without a third value starts from the home page. "home" passes an empty one, so openScreen
// stays on the title and leaving it is the very thing that is measured.
const Screen screens[] = {
    {"home", leaveTitle, {}},
    {"fun", ShowFunPatternPage},
    {"twoPlayers", ShowFunTwoPlayerPage},
    {"team", ShowTeamBattlePage},
    {"ranks", ShowRankPatternPage},
    {"chapters", ShowLevelPatternPage},
    {"maps", pressing("MapPicker"), ShowFunPatternPage},
    {"weapons", choosing("LeftPickers/Weapons"), ShowFunPatternPage},
    {"suits", choosing("LeftPickers/Skins"), ShowFunPatternPage},
    {"settings", [] { VyrSettingLayer::Show(false); }},
    {"twoPlayerQuestion", [] { ShowTwoPlayerSelectView({}); }},
    {"twoPlayerControls", [] { ShowTwoPlayerControllerView({}); }},
    {"alert", [] { ShowAlertView("Alert", {}, {}); }},
    {"newVersion", ShowVersionUpdateDialog},
    {"community", ShowDiscordDialog},
    {"recommendation",
     [] {
         ShowRecommendWeapon({10, 11, 22}, {});
     }},
    {"profile", [] { ShowPlayerDataView({}, {}); }},
    {"name", ShowPlayerNameView},
    {"portraits", [] { ShowPlayerIconChangeView({}); }},
    {"friends", ShowPlayerEachHelpView},
    {"friendsTip", ShowPlayerEachHelpTipView},
    {"leaderboards", ShowLeaderboardView},
    {"leaderboardRewards", [] { ShowLeaderboardRewardView({}); }},
    {"shop", ShowShopMainView},
    {"gold", ShowBuyGold},
    {"unlock", [] { showUnlockDialog(TolvanerUI::UnlockDialogType::Weapon, 10, {}, {}, {}); }},
    {"reward", [] { ShowCommonRewardView({1}, {10}, {}, ""); }},
    {"pass", [] { OpenLevelPassView(0, 0, {}); }},
    {"wheels", [] { ShowTurnTableMainView(1); }},
    {"odds", [] { ShowProbabilityShowView(1); }},
};

/// The uppermost one that has been opened since `before` was listed.
ScrollView* newScrollView(const std::vector<ScrollView*>& before) {
    // Searched from the back, so the last view that is not in `before` wins. The answer is null if
    // the screen brought no list of its own.
    for (ScrollView* const view : the<Interface>().root()->allBelow<ScrollView>() | std::views::reverse)
        if (std::ranges::find(before, view) == before.end()) return view;
    return nullptr;
}

/// As if the game had only so many, and the player owned them all.
void keepWeapons(int count) {
    // With a count of 12, weapon 12 is unlocked and weapon 13 disabled. The |= keeps a weapon
    // disabled that the table had disabled already, and such a weapon is not unlocked either.
    for (WeaponConfig::Weapon& weapon : ConfigsManager::getInstance().table<WeaponConfig>().weapons) {
        weapon.isDisable |= weapon.id > count;
        if (!weapon.isDisable) Weapon::WeaponManager::weaponMgr().unlock(weapon.id);
    }
}

// Each run makes a device of its own, since only the first opening is of interest. The order
// matters: start, underlying page, a second of rest, then the measured opening, then two seconds
// of scrolling.
void openScreen(benchmark::State& state, const Screen& screen, int ownedWeapons) {
    Device device;
    const Device::Use use(device);
    Monitor monitor(720);
    UserDataManager::GetInstance().isGuideFinished = true;
    // 0 leaves the table as it was loaded. This comes before any page is opened, so the pages see
    // the changed table from the start.
    if (ownedWeapons) keepWeapons(ownedWeapons);
    the<Scenes>().loadNow("Start");
    monitor.run(0.1f);
    if (screen.from) {
        leaveTitle();
        ui::loadEmptyMenus();
        monitor.frame(screen.from);
    }
    monitor.run(1);
    // Listed before the opening, so that newScrollView can tell the screen's own list from those
    // of the page below it.
    const std::vector<ScrollView*> before = the<Interface>().root()->allBelow<ScrollView>();
    // Drops the costs of the start and of the page below, which would otherwise count as part of
    // the opening.
    monitor.forget();

    // Registered with a single iteration: a second one would open a screen that has been opened
    // before.
    for (auto _ : state) {
        monitor.frame(screen.open);
        monitor.run(1);  // bounces end, dialogs grow in
    }
    monitor.reportWorst(state, "open");

    ScrollView* const view = newScrollView(before);
    // Two seconds of frames. The loop includes its last value, so the view goes the whole way,
    // from (0, 1) at the first frame to (1, 0) at the last.
    constexpr int frames = 2 * Monitor::framesInSecond;
    for (int i = 0; i <= frames; ++i) {
        if (view) view->setPosition({float(i) / frames, 1 - float(i) / frames});
        // Runs without a scroll view too; then these are the frames of the open screen at rest.
        monitor.frame();
    }
    state.counters["usualWork"] = monitor.usualWork();
    monitor.reportWorst(state, "frame");
    if (view) state.SetLabel("scrolled");
}

// Registers while the program's static objects are made, and has to stand below `screens`, because
// objects of one file are initialized in the order of their definition. The value only gives the
// call something to initialize.
const bool registered = [] {
    for (const Screen& screen : screens)
        benchmark::RegisterBenchmark((std::string("screen/") + screen.name).c_str(), openScreen, screen, 0)
            ->Iterations(1);
    // The collection, which should open and scroll the same however much is in it.
    const Screen& collection = *std::ranges::find(screens, std::string_view("weapons"), &Screen::name);
    // INT_MAX is not 0, so keepWeapons does run, but no id is greater: no weapon is disabled for
    // its number and the enabled ones are unlocked.
    for (const auto& [name, weapons] : {std::pair{"collection/12", 12}, {"collection/all", INT_MAX}})
        benchmark::RegisterBenchmark(name, openScreen, collection, weapons)->Iterations(1);
    return true;
}();

}  // namespace
