// Taps at random on whatever a finger can reach, through menus and fights. Whatever it does, the game has to go on.
#include <random>

#include "data/duel/game_manager.h"
#include "session_test.h"
#include "ui/common.h"
#include "ui/stage/base_page.h"

using namespace engine;

namespace {
struct Save {
    const char* name;
    int level;  // 0: the game has never been started
    int gold;
    std::uint64_t seed;
};

// Googletest finds this by the type of its argument, and PrintToStringParamName makes it the
// test's name. The names therefore have to be unique and free of spaces and punctuation.
void PrintTo(const Save& save, std::ostream* out) { *out << save.name; }

// The seeds run from 1 to 5 without a gap, which keeps the shifted seeds apart as well.
constexpr Save saves[] = {
    {"FirstLaunch", 0, 0, 1}, {"Beginner", 1, 120, 2}, {"Penniless", 12, 0, 3},
    {"Regular", 12, 700, 4},  {"Rich", 40, 90'000, 5},
};
constexpr int outings = 20, tapsPerOuting = 80;

/// What a player looks for to get out, the most promising first.
constexpr const char* waysOut[] = {
    "No",       "Close", "Back",   "Home",  "PauseButton",      "Panel/Main",  "Main",
    "Continue", "Save",  "GiveUp", "Slot1", "Buttons/Chapters", "Answers/Yes",
};
/// Pure chance would pause every fight at once and leave it, so every other outing leans towards these.
constexpr const char* waysOn[] = {
    "Start", "Fight", "Local", "Team", "Chapters", "Ranked", "Continue", "Resume",
    "Save",  "Slot2", "Pay",   "Main", "Back",     "Yes",    "Buy",      "Close",
};
/// While time stands still, one of these has to be there to set it going again.
constexpr const char* keepersOfThePause[] = {"Setting Layer", "AlertDialog", "TwoPlayerControllerView", "Resume",
                                             "Editor"};
/// Toasts; and rewards, since a late video pays while another reward is being shown.
constexpr const char* mayPileUp[] = {"NoticeMessage", "OfflineDialog", "LevelPassRewardView", "CommonRewardView",
                                     "TurnTableView"};

// Acts at random, checks after each act that the game is sound, and finds its way home after each
// outing. Its chances all come from dice_, seeded like the device, so that a failing seed can be
// played again.
class Monkey : public SessionTest, public testing::WithParamInterface<Save> {
protected:
    Monkey() : SessionTest(seed()), dice_(seed()) {}

    /// MONKEY_SEED=n sends it down other roads.
    static std::uint64_t seed() {
        const char* const shift = std::getenv("MONKEY_SEED");
        // Each step of n skips a whole set of seeds: Rich with n = 2 gets 5 + 5 * 2 = 15, which no
        // other save gets for any n.
        return GetParam().seed + (shift ? std::size(saves) * std::stoul(shift) : 0);
    }

    // The world and the fight are changed first and the targets gathered afterwards, so that the
    // choice is made from what can be reached now.
    void act(bool isKeen) {
        if (oneIn(10)) changeTheWorld();
        if (inAFight() && (isKeen || oneIn(4))) fellSomebody();
        std::vector<Object*> targets = reachableControls();
        // Three of four keen acts keep only the controls named in waysOn. That may leave none, and
        // then the act is just a wait.
        if (isKeen && !oneIn(4))
            std::erase_if(targets, [](const Object* target) { return !std::ranges::count(waysOn, target->name); });
        if (targets.empty()) return wait(1);
        const Vec2 place = choose(targets);
        // Each chance applies only if those before it have failed: two fingers in 1 of 8 acts, a
        // drag in 1/20 of the remaining 7/8, a key in 1/20 of what is left, otherwise a plain tap.
        if (oneIn(8)) tapWithTwoFingers(place, choose(targets));
        else if (oneIn(20)) hand::drag(place, {float(below(1280)), float(below(720))});
        else if (oneIn(20)) hand::key(oneIn(2) ? "Escape" : "Return");
        else hand::tap(place, 0);
        // One text brings markup, letters beyond Latin and a placeholder into whatever field is
        // being edited.
        if (TextField::edited()) hand::type(oneIn(2) ? "<b>Ёж {0}" : "7");
        // 0.5 stands here four times, so it comes in 4 of 9 cases; the short pauses tap into
        // screens that are still changing.
        constexpr float pauses[] = {0.02f, 0.1f, 0.2f, 0.3f, 0.5f, 0.5f, 0.5f, 0.5f, 1.5f};
        wait(pauses[below(std::size(pauses))]);
    }

    void expectSound() {
        EXPECT_GE(gold(), 0);
        if (device().timeScale != 1) {
            EXPECT_TRUE(std::ranges::any_of(keepersOfThePause, shown)) << "time stands still";
        }
        const bool showsLateAd = shown("AdPicture") || shown("LevelPassRewardView");
        if (inAFight() && device().timeScale > 0 && !showsLateAd) {
            EXPECT_TRUE(reachable("PauseButton")) << "the fight goes on beneath a screen";
        }
        if (scene() == "Main") {
            const auto pages = ui::pageLayer()->allBelow<TolvanerUI::Common::VyrBasePageCtrl>();
            EXPECT_LE(pages.size(), 1u) << "pages lie on top of each other";
        }
        // One set serves both layers, so a name open on the page layer and again on the dialog
        // layer counts as twice too.
        std::set<std::string> open;
        for (const Object* const layer : {ui::pageLayer(), ui::dialogLayer()})
            for (const Object* const screen : layer->children())
                if (screen->active() && !testing::Value(screen->name, testing::AnyOfArray(mayPileUp))) {
                    EXPECT_TRUE(open.insert(screen->name).second) << screen->name << " is open twice";
                }
    }

    void goHome() {
        constexpr int patience = 80;
        // An ad left silent has to be answered while ads still says silent; the next line makes
        // all later ones close at once.
        answerWaitingAd();
        phone().ads = Phone::Ad::closed;
        wait();
        for (int tries = 0; tries < patience && !atHome(); ++tries) {
            if (const Object* const way = wayOut()) {
                note(*way);
                hand::tap(hand::middleOf(*way));
            } else if (shown("Open list")) {
                // An open list is left by a tap in the corner of the screen.
                hand::tap(Vec2{1, 1});
            } else {
                wait();
            }
        }
        ASSERT_TRUE(atHome());
        EXPECT_EQ(device().timeScale, 1);
    }

    std::string lastTaps() const {
        constexpr std::size_t told = 14;
        std::string text = "the last taps:";
        // Of 30 taps the first 16 are dropped, of 5 none. Without the min, the unsigned
        // subtraction would wrap around for a short trail.
        for (const std::string& path : trail_ | std::views::drop(trail_.size() - std::min(trail_.size(), told)))
            text += "\n  " + path;
        return text;
    }

    bool oneIn(std::size_t count) { return below(count) == 0; }
    std::map<std::string, int> timesTapped;

private:
    // From 0 to count - 1. The count must not be zero, which is why act turns back on an empty
    // list before it chooses.
    std::size_t below(std::size_t count) { return dice_() % count; }
    static bool inAFight() { return scene() != "Main" && Fighters::roundRuns(); }

    static std::vector<Object*> reachableControls() {
        std::vector<Object*> found;
        for (const Control* const control : the<Scenes>().findAll<Control>()) {
            Object* const target = control->object;
            // A scroll view is no target in itself, and a control that something else covers
            // cannot be reached by a finger.
            if (control->live() && control->interactable && !target->get<ScrollView>() &&
                hand::obstacle(*target).empty())
                found.push_back(target);
        }
        return found;
    }

    static const Object* wayOut() {
        const std::vector<Object*> targets = reachableControls();
        // The outer loop goes over the names, so a promising way wins wherever its control stands
        // in the list. The slash makes the last part match whole: Main does not fit a control
        // called MapMain.
        for (const std::string way : waysOut)
            for (const Object* const target : targets)
                if (target->path().ends_with("/" + way)) return target;
        return nullptr;
    }

    /// Of two controls the less worn, so that it gets to the far corners.
    Vec2 choose(const std::vector<Object*>& targets) {
        const Object *const one = targets[below(targets.size())], *const other = targets[below(targets.size())];
        // Tapped 3 times wins against 5, and a tie goes to the first. Looking a path up enters it
        // with a count of zero, so the map's size also counts controls that were considered but
        // not chosen.
        const Object& chosen = timesTapped[one->path()] <= timesTapped[other->path()] ? *one : *other;
        note(chosen);
        return hand::middleOf(chosen);
    }

    void note(const Object& target) {
        // Noted before the tap, which may take the control away.
        ++timesTapped[target.path()];
        trail_.push_back(format("{0:0.00} s: {1}", device().time(Clock::real), target.path()));
    }

    static void tapWithTwoFingers(Vec2 one, Vec2 other) {
        hand::press(other, 1);
        hand::tap(one, 0);
        hand::lift(other, 1);
    }

    void fellSomebody() {
        // Two times in three it is the opponent, otherwise any index from 0 to 3. That makes 3 of
        // 4 for index 1; an index without a fighter is passed over.
        Fighter* const victim = Fighters::Instance().withIndex(oneIn(3) ? int(below(4)) : 1);
        if (victim) victim->barre->TakeDamage(100);
    }

    void answerWaitingAd() {
        if (phone().ads == Phone::Ad::silent && !phone().shownAds.empty())
            phone().endAd(oneIn(2) ? CallBackStatus::CALL_SUCCESS : CallBackStatus::CALL_CANCEL);
    }

    void changeTheWorld() {
        using enum Phone::Ad;
        using Network = platform::Reachability::Kind;
        constexpr Phone::Ad answers[] = {watched, watched, watched, closed, failed, notReady, silent, picture};
        // Must come before a new answer is set: once ads is no longer silent, the waiting ad would
        // not be recognised and would stay open.
        answerWaitingAd();
        phone().ads = answers[below(std::size(answers))];
        phone().adSeconds = oneIn(3) ? 1 : 0;
        the<platform::Reachability>().kind = oneIn(10) ? Network::none : Network::localNetwork;
        if (oneIn(10)) the<WallClock>().advance(TimeSpan::fromHours(9));
    }

    std::mt19937_64 dice_;
    std::vector<std::string> trail_;
};
}  // namespace

// Outings with odd numbers are keen. The loops end at the first failure, so that the trail stops
// close to its cause.
TEST_P(Monkey, NeverBreaksTheGameNorGetsStuck) {
    if (GetParam().level > 0) prepareVeteran(GetParam().level, GetParam().gold);
    launch();
    for (int outing = 0; outing < outings && !HasFailure(); ++outing) {
        for (int i = 0; i < tapsPerOuting && !HasFailure(); ++i) {
            act(outing % 2);
            expectSound();
        }
        // Neither a launch nor the way home may follow a failure, or the picture below would show
        // another screen.
        if (HasFailure()) break;
        // Now and then the game is restarted from wherever the outing ended, even out of a fight.
        if (oneIn(6)) launch();
        goHome();
    }
    if (HasFailure()) station(format("monkey{0}", seed()));
    EXPECT_FALSE(HasFailure()) << lastTaps();
    EXPECT_GT(timesTapped.size(), 100u) << "it has not got far";
}

INSTANTIATE_TEST_SUITE_P(Saves, Monkey, testing::ValuesIn(saves), testing::PrintToStringParamName());
