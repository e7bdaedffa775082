// Lets computer players fight without a window, and prints one line of JSON for each fight.
#include <cstdio>
#include <map>

#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/map/map_reset.h"
#include "battle/round/game_begin.h"
#include "battle/round/gaming_player_manager.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "command.h"
#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/configs/map_config.h"
#include "data/configs/rows.h"
#include "data/configs/weapon_config.h"
#include "engine/core.h"
#include "engine/physics.h"
#include "engine/services/format.h"
#include "engine/services/parse.h"
#include "engine/services/random.h"
#include "feel_meter.h"
#include "line_meter.h"
#include "ring.h"
#include "sound_meter.h"
#include "stand_in.h"
#include "trouble_meter.h"

namespace workbench {
namespace {

using namespace engine;
using Duel::DuelType;

constexpr const char* usage = R"([OPTION VALUE]...
    Plays one round between computer players and prints it as a line of JSON. Seconds count from "go".
    --mode One           One, Two, Rank, Level, TeamBattle (four fighters) or random (one of these);
                         on two devices NetworkTwo or Fusion, with --delay 60 (ms, one way) and --loss 2 (per cent)
    --weapons 8,26       by fighter; any may be random. Short lists repeat, here and below
    --levels 5,5         --teams 0,0,1,1 (team battle)     --suits 46,12 (else drawn)
    --person newcomer    or careless, expert, spammer, hider, flyer (holds "up") or still: a script plays the first
                         fighter by keys
    --map 1              or random
    --gravity off        in a team battle or NetworkTwo
    --seed 1             --fights 100 goes on with the next seeds
    --shot 12.5=FILE.png as often as wanted; from -2 on. --size 1280x720
    --sound 4            tells what is heard from the versus overlay until so many seconds after the end)";

// In seconds after "go". A fight without a result is given up then, and its winner stays 0.
constexpr float longestFight = 300;

const std::map<std::string, DuelType> modes = {{"One", DuelType::One},
                                               {"Two", DuelType::Two},
                                               {"Rank", DuelType::Rank},
                                               {"Level", DuelType::Level},
                                               {"TeamBattle", DuelType::TeamBattle}};
// Kept apart from the modes above, because "random" draws from those alone.
const std::map<std::string, DuelType> modesOfTwoDevices = {{"NetworkTwo", DuelType::NetworkTwo},
                                                           {"Fusion", DuelType::Fusion}};

/// What was asked for; a 0 is left to chance.
struct Wishes {
    std::string mode = "One", person;
    // The 0 in `suits` has them drawn unless they are asked for. Lists shorter than the number of
    // fighters start over.
    std::vector<int> weapons = {8}, levels = {5}, teams = {0, 0, 1, 1}, suits = {0}, map = {1};
    int seed = 1, fights = 1;
    // Sorted by time, so that fight() can walk through them once with a single iterator; two shots
    // may share a time.
    std::multimap<float, std::string> shots;
    std::optional<float> sound;
};

struct Report {
    int seed = 0;
    std::string mode;
    std::vector<int> weapons;
    int map = 0;
    // 0 if there was no result.
    int winner = 0;  // from 1; in a team battle the team
    float seconds = 0;
    std::vector<float> health;
    bool escaped = false;
    bool notANumber = false;
    Feel feel;
    Trouble trouble;
};
// Boost.Describe knows only the fields named here, so a new field of Report has to be added to
// this list as well.
BOOST_DESCRIBE_STRUCT(Report, (),
                      (seed, mode, weapons, map, winner, seconds, health, escaped, notANumber, feel, trouble))

struct ReportOfTwoDevices : Report, LineFigures {};
// Has no fields of its own. Naming the two bases is what makes their fields known here.
BOOST_DESCRIBE_STRUCT(ReportOfTwoDevices, (Report, LineFigures), ())

void take(Wishes& wishes, Ring& ring, const Option& option) {
    // Units change on the way in: a --delay of 60 milliseconds becomes 0.06 seconds, and a --loss
    // of 2 per cent becomes 0.02.
    const auto& [name, value] = option;
    const auto list = [&] {
        std::vector<int> ids;
        for (const std::string& id : split(option.value, ','))
            ids.push_back(id == "random" ? 0 : Option{option.name, id}.wholeNumbers().front());
        return ids;
    };
    if (name == "--mode") {
        // Refused here, so that the lookup in fight() finds any name that gets through.
        if (value != "random" && !modes.contains(value) && !modesOfTwoDevices.contains(value))
            throw std::runtime_error("there is no mode " + value);
        wishes.mode = value;
    } else if (name == "--shot") {
        // Splits at the first '=', so the file name may contain more of them. Without one, substr
        // takes the whole value, and the test below refuses it even if it is a number.
        const auto sign = value.find('=');
        const auto seconds = parseDouble(value.substr(0, sign));
        if (!seconds || sign == value.npos) throw std::runtime_error("--shot takes SECONDS=FILE");
        wishes.shots.emplace(*seconds, value.substr(sign + 1));
        ring.withPages = true;
    } else if (name == "--size") {
        const std::vector<float> size = option.numbers('x', 2);
        ring.resize(int(size[0]), int(size[1]));
    } else if (name == "--sound") {
        wishes.sound = option.number();
        ring.withPages = true;
    } else if (name == "--weapons") wishes.weapons = list();
    else if (name == "--levels") wishes.levels = option.wholeNumbers();
    else if (name == "--teams") wishes.teams = option.wholeNumbers();
    else if (name == "--suits") wishes.suits = list();
    else if (name == "--map") wishes.map = list();
    else if (name == "--delay") ring.conditions.delay = option.number() / 1000;
    else if (name == "--loss") ring.conditions.loss = option.number() / 100;
    else if (name == "--gravity") ring.weightless = value == "off";
    else if (name == "--person") wishes.person = value;
    else if (name == "--seed") wishes.seed = option.wholeNumbers().front();
    else if (name == "--fights") wishes.fights = option.wholeNumbers().front();
    else throw std::runtime_error("there is no option " + name);
}

template <class Table, class Rows>
int wishedOrDrawn(const std::vector<int>& wished, std::size_t index, const Table& table, const Rows& list) {
    // Weapons 8,26 give four fighters 8, 26, 8 and 26. A 0 falls through to the draw among the
    // enabled rows. The list must not be empty, as its size is the divisor.
    if (const int id = wished.at(index % wished.size())) return id;
    const std::vector<int> enabled = rows::enabledIds(table, list);
    return *the<Random>().pick(enabled);
}

// Draws the map first, then suit and weapon for each fighter in turn. Another order would give
// other line-ups for the same seeds.
Lineup lineupOf(const Wishes& wishes, bool inTeams) {
    ConfigsManager& configs = ConfigsManager::getInstance();
    const auto& maps = configs.GetMapConfig();
    const auto& weapons = configs.GetWeaponConfig();
    const auto& suits = configs.GetAvatarConfig();

    // Outside a team battle --teams has no effect: two fighters meet, one on each side.
    const std::vector<int> teams = inTeams ? wishes.teams : std::vector{0, 1};
    const auto isTeam = [](int team) { return team >= 0 && team < layers::fighters; };
    if (teams.size() < 2 || teams.size() > layers::fighters || !std::ranges::all_of(teams, isTeam))
        throw std::runtime_error("--teams takes two to four numbers from 0 to 3");

    Lineup lineup{.map = wishedOrDrawn(wishes.map, 0, maps, maps.maps)};
    for (std::size_t i = 0; i < teams.size(); ++i) {
        const int hero = wishedOrDrawn(wishes.suits, i, suits, suits.avatars);
        // In a team battle the skin follows the team, so that team mates share one; otherwise it
        // follows the slot.
        lineup.entrants.push_back(
            {.team = teams[i],
             .aiLevel = wishes.levels[i % wishes.levels.size()],
             .weapon = wishedOrDrawn(wishes.weapons, i, weapons, weapons.weapons),
             .suit = Suit(hero, hero, inTeams ? teams[i] : Suit::defaultOfSlot(int(i))._skinIndex)});
    }
    return lineup;
}

// The marks are only ever set, so one bad step is enough to show in the report. Dead fighters are
// passed over.
void watch(const GamingPlayerManager& stage, Report& report) {
    for (const auto& fighter : stage.playerRoots) {
        if (!fighter->alive()) continue;
        report.escaped |= !stage.objMap->arena.contains(fighter->position());
        report.notANumber |= !std::isfinite(fighter->health());
        // One test serves for all three: a sum with an infinite or undefined term is not finite
        // either.
        for (const Body* const body : fighter->parts())
            report.notANumber |= !std::isfinite(body->position().length() + body->velocity().length() + body->angle());
    }
}

Json fight(Ring& ring, const Wishes& wishes, int seed) {
    // Comes before the first draw, because the mode, the line-up and the chances of the fight
    // depend on it.
    the<Random>().reseed(std::uint64_t(seed));
    Report report{.seed = seed, .mode = wishes.mode};
    // A std::map is sorted by name, so adding a mode changes which one a seed picks.
    if (wishes.mode == "random")
        report.mode = std::next(modes.begin(), the<Random>().range(0, int(modes.size())))->first;
    const DuelType type = (modes.contains(report.mode) ? modes : modesOfTwoDevices).at(report.mode);
    const Lineup lineup = lineupOf(wishes, type == DuelType::TeamBattle);
    ring.open(type, lineup);
    const GamingPlayerManager& stage = *ring.begin(0)._gamingPlayerManager;
    // A reference, not a copy: it is empty now, and the loop below sees the result appear through
    // it.
    const std::optional<RoundResult>& result = ring.begin(0).gameEndCtrl->result();

    // Only possible now that the ring has opened and the fighters exist. The meters below need
    // them as well.
    if (!wishes.person.empty()) StandIn::takeOver(*stage.playerRoots.front(), wishes.person);
    FeelMeter meter;
    TroubleMeter troubleMeter;
    LineMeter lineMeter(ring);
    std::optional<SoundMeter> soundMeter;
    if (wishes.sound) soundMeter.emplace();
    int stepsToHear = int(wishes.sound.value_or(0) / stepSeconds);
    auto shot = wishes.shots.begin();
    // Until there is a result only the time limit counts. After it, each call uses up one of the
    // steps that --sound asked for; without that option the count is 0 and the loop ends at once.
    const auto goesOn = [&] {
        if (!result) return report.seconds < longestFight;
        return stepsToHear-- > 0;
    };
    // Shots that are still due keep the fight running, even past its result or the time limit.
    // While they do, goesOn() is not called, so the steps for listening are not used up.
    for (int step = 1; shot != wishes.shots.end() || goesOn(); ++step) {
        // Both are read before the step, so that the step in which the round ends still counts for
        // the time and for the trouble meter.
        const bool running = !result, roundRan = Fighters::roundRuns();
        ring.step();
        if (soundMeter) soundMeter->listen(stepSeconds);
        // Worked out from the step number instead of being added up, so errors do not grow. It is
        // negative until "go", which is how a shot can be asked for at -2.
        const float seconds = std::round((float(step) * stepSeconds - GameBegin::readySeconds) * 100) / 100;
        // Stands still once there is a result, though the loop may go on for shots or sound.
        if (running) report.seconds = seconds;
        if (Fighters::roundRuns()) meter.step();
        if (roundRan) troubleMeter.step();  // the last blow counts as well
        if (Fighters::roundRuns() && ring.seats() == 2) lineMeter.step();
        watch(stage, report);
        // Several shots can fall due in one step. Each is taken at the first step that reaches its
        // time.
        for (; shot != wishes.shots.end() && shot->first <= seconds; ++shot) ring.picture().savePng(shot->second);
    }

    report.map = lineup.map;
    report.feel = meter.feel();
    report.trouble = troubleMeter.trouble();
    // Teams count from 0 inside the game and from 1 in the report, which leaves 0 for a fight
    // without a result.
    report.winner = result ? result->winningTeam + 1 : 0;
    for (const Entrant& entrant : lineup.entrants) report.weapons.push_back(entrant.weapon);
    for (const auto& fighter : stage.playerRoots) report.health.push_back(std::round(fighter->health() * 1000) / 1000);
    // The figures of the line between the devices are added only when there are two.
    Json json = ring.seats() == 1 ? toJson(report) : toJson(ReportOfTwoDevices{report, lineMeter.finish()});
    if (soundMeter) json.set("sound", toJson(soundMeter->hearing()));
    return json;
}

int run(Words words) {
    Ring ring;
    Wishes wishes;
    for (const Option& option : optionsOf(words)) take(wishes, ring, option);
    // With --seed 5 --fights 3 the seeds are 5, 6 and 7. The options are taken once, and the same
    // ring serves each fight.
    for (int i = 0; i < wishes.fights; ++i) std::puts(fight(ring, wishes, wishes.seed + i).dump().c_str());
    return ring.exitCode();
}

const Command command("fight", usage, run);

}  // namespace
}  // namespace workbench
