// Lets a scripted wielder use a weapon's skill on a standing enemy, and draws twelve moments of it on one sheet.
#include <cstdio>
#include <map>

#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/fighter/steering/player_direction.h"
#include "battle/round/camera_dual_joystick.h"
#include "battle/round/game_begin.h"
#include "battle/weapon/logic.h"
#include "battle/weapon/new_weapon_manager.h"
#include "command.h"
#include "engine/core.h"
#include "engine/core/type.h"
#include "engine/services/random.h"
#include "engine/visual/camera.h"
#include "ring.h"

namespace workbench {
namespace {

using namespace engine;
using Duel::DuelType;
using weapons::Phase;

constexpr const char* usage = R"(ID [OPTION VALUE]...
    Waits for the skill, aims it at a standing enemy, uses it again while it takes that, and prints a line of JSON,
    which also names the file that the weapon lives in.
    --family local       lan or online: both screens, the host's at the left
    --sheet FILE.png     twelve moments, from ready to the end; the line tells when. --height 14 (metres shown, at least)
    --seat 0             1: the wielder stands at the right, and on two devices is the guest
    --apart 9            metres      --aim 30 (degrees above the enemy)      --enemy 8 (else unarmed)      --map 1
    --hold 2             seconds for which the stick goes on pointing at the enemy after each use
    --kind 1             of a skill that draws one      --seconds 6 (watch so long after the use)      --seed 1)";

constexpr int moments = 12;
constexpr float aimSeconds = 0.3f, betweenUses = 1.1f, patience = 8, longestWait = 30, longestSkill = 15,
                afterglow = 0.6f;
constexpr int mostUses = 6;

// An unset kind leaves the weapon its own odds, and unset seconds let the watch last until the
// skill has died down. An enemy of 0 stands for one without a weapon.
struct Trial {
    int id = 0, seat = 0, enemy = 0, map = 1, seed = 1;
    DuelType type = DuelType::Two;
    float apart = 9, aim = 0, hold = 0, height = 14;
    std::optional<int> kind;
    std::optional<float> seconds;
    std::string sheet;
};

struct Outcome {
    int weapon = 0;
    std::string source;      // the file of its logic
    float readyAfter = 0;    // seconds from the arming
    float skillSeconds = 0;  // for which it ran, or its bullets flew
    int uses = 0;
    float damage = 0;            // to the enemy, from the first use on
    float moved = 0;             // metres that the wielder has come to the right since
    std::vector<float> moments;  // seconds from that use
};
// toJson() sees only the members named here, so a new field of Outcome has to be added to this
// list to be printed.
BOOST_DESCRIBE_STRUCT(Outcome, (), (weapon, source, readyAfter, skillSeconds, uses, damage, moved, moments))

float secondsOf(int steps) { return std::round(float(steps) * stepSeconds * 100) / 100; }

// Plays one whole trial in its constructor: sets the stage, waits for the skill, uses it and
// watches it out, so outcome and pictures are complete once it exists. Every passage of time goes
// through step(), which steers the wielder, moves the ring and takes the pictures that are due. It
// keeps references to ring and trial, so both must outlive it.
class Demonstration {
public:
    /// Takes pictures so many steps after the first use, and one before the aiming.
    Demonstration(Ring& ring, const Trial& trial, std::vector<int> pictureSteps = {})
        : ring_(ring), trial_(trial), pictureSteps_(std::move(pictureSteps)) {
        setStage();
        awaitSkill();
        if (!pictureSteps_.empty()) pictures.push_back(ring_.picture());
        // Read before the flick, so that damage done while the stick is being released counts too.
        const float health = enemy().health();
        flick();
        const float from = original(trial_.seat).position().x;
        // Until here the count is -1, which keeps step() from counting or taking pictures. The
        // clock of all later moments starts with this line, after the first release.
        stepsSinceUse = 0;
        watchSkill();
        outcome.moved = std::round((original(trial_.seat).position().x - from) * 10) / 10;
        outcome.damage = std::round((health - enemy().health()) * 1000) / 1000;
    }

    Outcome outcome;
    int stepsSinceUse = -1;
    std::vector<Snapshot> pictures;

private:
    // On two devices each fighter exists twice. Place and health are read on the device that moves
    // him, not from the other one's copy.
    Fighter& original(int index) { return ring_.fighter(ring_.deciderOf(index), index); }
    Fighter& enemy() { return original(1 - trial_.seat); }
    weapons::Logic& weapon() {
        auto& weapons = ring_.device(ring_.deciderOf(trial_.seat)).the<Game::NewWeaponManager>();
        // A cast to a reference throws if the weapon has another kind of logic, so the callers
        // need no check.
        return dynamic_cast<weapons::Logic&>(*weapons.weaponOf(original(trial_.seat)));
    }

    void setStage() {
        // Seeded before the round opens, so that what is drawn while it is being set up repeats as
        // well.
        the<Random>().reseed(std::uint64_t(trial_.seed));
        Lineup lineup{.map = trial_.map};
        // Without --enemy both entrants get the weapon under trial, and the enemy's is destroyed
        // further down, once the round stands.
        for (const int seat : {0, 1})
            lineup.entrants.push_back({.team = seat,
                                       .stick = StickSide(seat),
                                       .weapon = seat != trial_.seat && trial_.enemy ? trial_.enemy : trial_.id,
                                       .suit = Suit(1 + seat, 1 + seat, Suit::defaultOfSlot(seat)._skinIndex)});
        ring_.open(trial_.type, lineup);
        for (const int index : {0, 1}) {
            // Makes the deciding device the current one until the end of this pass, so the
            // teleport happens where the fighter is moved. With --apart 9 the two stand at -4.5
            // and 4.5, each at the height he already had.
            const Device::Use use(ring_.device(ring_.deciderOf(index)));
            original(index).teleport({(float(index) - 0.5f) * trial_.apart, original(index).position().y});
        }
        for (int seat = 0; seat < ring_.seats(); ++seat) ring_.begin(seat).camera->camera->leastHeight = trial_.height;
        // The enemy's weapon has to go on every device, or one of the two screens would still show
        // him armed.
        for (int seat = 0; seat < ring_.seats() && !trial_.enemy; ++seat) {
            const Device::Use use(ring_.device(seat));
            Game::NewWeaponManager::instance().weaponOf(ring_.fighter(seat, 1 - trial_.seat))->DestroyWeapon();
        }
        if (!trial_.kind) return;
        // A reference, so the change reaches the weapon itself. With all odds at 0 but one, the
        // draw can only give that kind. A negative kind becomes a huge index in the comparison and
        // is refused like one that is too large.
        std::vector<float>& odds = weapon().kindOdds;
        if (std::size_t(*trial_.kind) >= odds.size()) throw std::runtime_error("it draws no such kind");
        std::ranges::fill(odds, 0.f);
        odds[std::size_t(*trial_.kind)] = 1;
    }

    void step(bool pushes) {
        // On one device this is 0 for either wielder, on two it is the wielder's own seat, since
        // his stick has to be moved on his own device.
        const int steerer = std::min(trial_.seat, ring_.seats() - 1);
        // Aimed anew in each step, from trunk to trunk, so the stick follows both fighters. The
        // angle changes sign when the enemy is at the left, which keeps --aim above him on either
        // side.
        const Vec2 way = enemy().tranBodyUpper->position() - original(trial_.seat).tranBodyUpper->position();
        StickInput& input = ring_.fighter(steerer, trial_.seat).playerDirection->input;
        input.twoHand = false;
        input.stick =
            pushes ? way.unit().turned(way.x < 0 ? -trial_.aim : trial_.aim) * StickInput::fullLength : Vec2{};
        ring_.step();
        if (stepsSinceUse < 0) return;
        // Counts how many pictures want this step. After a very short skill several moments fall
        // on the same one, and each still gets its picture, so the sheet stays full.
        for (auto due = std::ranges::count(pictureSteps_, ++stepsSinceUse); due > 0; --due)
            pictures.push_back(ring_.picture());
    }
    void run(float seconds, bool pushes) {
        // Rounded, not cut: a quotient that comes out just under a whole number would otherwise
        // lose a step.
        for (long count = std::lround(seconds / stepSeconds); count > 0; --count) step(pushes);
    }
    // One use is pointing for 0.3 s and then letting go. After the first use these steps count in
    // stepsSinceUse like all others, so pictures may fall into them.
    void flick() {
        run(aimSeconds, true);
        // On the LAN the guest's release has a way to go.
        run(3 * stepSeconds, false);
        ++outcome.uses;
    }

    /// A skill that does not come by waiting may need a bump.
    void awaitSkill() {
        int steps = 0;
        // He stands still for the first 8 s, then pushes towards the enemy in the hope of touching
        // him, and gives up after 30 s.
        for (; weapon().phase() != Phase::Ready; ++steps) {
            if (secondsOf(steps) > longestWait) throw std::runtime_error("the skill never became ready");
            step(secondsOf(steps) > patience);
        }
        outcome.weapon = weapon().weaponId;
        const std::string& source = weapon().type().source;
        // Keeps the path from its last src/ on: "/work/src/a.cpp" becomes "src/a.cpp", the same
        // wherever the sources lie.
        outcome.source = source.substr(source.rfind("src/"));
        outcome.readyAfter = secondsOf(steps);
        while (!Fighters::roundRuns()) step(false);
        // Lets the fighters come to rest after any pushing. readyAfter is already taken, so this
        // pause is not part of it.
        run(afterglow, false);
    }

    void watchSkill() {
        int lastUse = 0, lastBusy = 0;
        // The weapon may stop running while its bullets are still out, so they keep the watch
        // going too.
        const auto busy = [&] {
            return weapon().running() || std::ranges::any_of(weapon().bullets(), &weapons::Bullet::IsGameObjectDirty);
        };
        const auto watches = [&] {
            // With --seconds the watch has a fixed length. Otherwise it ends 0.6 s after the last
            // busy step, or after 15 s if the skill never rests.
            if (trial_.seconds) return secondsOf(stepsSinceUse) < *trial_.seconds;
            return secondsOf(stepsSinceUse - lastBusy) < afterglow && secondsOf(stepsSinceUse) < longestSkill;
        };
        while (watches()) {
            const float sinceUse = secondsOf(stepsSinceUse - lastUse);
            // Further uses wait for the longer of 1.1 s and --hold, so a hold of 2 is finished
            // before the next flick. The first use is already counted, which leaves five more at
            // most.
            if (weapon().takesUse() && sinceUse >= std::max(betweenUses, trial_.hold) && outcome.uses < mostUses) {
                flick();
                lastUse = stepsSinceUse;
            }
            step(sinceUse < trial_.hold);
            if (busy()) lastBusy = stepsSinceUse;
        }
        // Measured from the first use to the last busy step, so pauses between several uses are
        // included.
        outcome.skillSeconds = secondsOf(lastBusy);
    }

    Ring& ring_;
    const Trial& trial_;
    const std::vector<int> pictureSteps_;
};

Trial trialOf(Words words) {
    const std::map<std::string, DuelType> families = {
        {"local", DuelType::Two}, {"lan", DuelType::NetworkTwo}, {"online", DuelType::Fusion}};
    if (words.empty()) throw std::runtime_error("which weapon?");
    Trial trial{.id = int(Option{"ID", words.front()}.number())};
    for (const Option& option : optionsOf(words.subspan(1))) {
        const auto& [name, value] = option;
        // A family that is not in the map fails this condition, passes all the others and ends in
        // the error below, which therefore names the value as well.
        if (name == "--family" && families.contains(value)) trial.type = families.at(value);
        else if (name == "--sheet") trial.sheet = value;
        else if (name == "--height") trial.height = option.number();
        else if (name == "--seat") trial.seat = option.number() != 0;
        else if (name == "--apart") trial.apart = option.number();
        else if (name == "--aim") trial.aim = option.number();
        else if (name == "--enemy") trial.enemy = int(option.number());
        else if (name == "--map") trial.map = int(option.number());
        else if (name == "--hold") trial.hold = option.number();
        else if (name == "--kind") trial.kind = int(option.number());
        else if (name == "--seconds") trial.seconds = option.number();
        else if (name == "--seed") trial.seed = int(option.number());
        else throw std::runtime_error("there is no option " + name + " " + value);
    }
    return trial;
}

int run(Words words) {
    Ring ring;
    const Trial trial = trialOf(words);
    const bool alone = trial.type == DuelType::Two;

    // On a new device the same seed gives the same fight, so a first run can tell when to take the pictures of the
    // second.
    const Demonstration first(ring, trial);
    // The printed figures come from this first run; the second one only supplies the pictures.
    Outcome outcome = first.outcome;
    if (!trial.sheet.empty()) {
        std::vector<int> steps;
        // The first picture is taken before the aiming, which lasts 0.3 s, hence the time below
        // zero.
        outcome.moments = {-aimSeconds};
        for (int moment = 1; moment < moments; ++moment) {
            // Closer together at first, where most happens.
            const float share = std::pow(float(moment) / (moments - 1), 1.3f);
            // For a fight of 300 steps the first of these is step 13, the sixth 136 and the last
            // 300. At least 1, because step() raises the count before it compares, so a picture at
            // 0 would never be due.
            steps.push_back(std::max(1, int(share * float(first.stepsSinceUse))));
            outcome.moments.push_back(secondsOf(steps.back()));
        }
        Ring second;
        // Two devices are drawn side by side, so a picture is 640 wide alone and 960 for a pair.
        // Three or two in a row then fill about the same width.
        second.resize(alone ? 640 : 480, alone ? 360 : 270);
        sheetOf(Demonstration(second, trial, steps).pictures, alone ? 3 : 2).savePng(trial.sheet);
    }
    std::puts(toJson(outcome).dump().c_str());
    return ring.exitCode();
}

const Command command("weapon", usage, run);

}  // namespace
}  // namespace workbench
