// Plays the game for months without fighting: people of some kinds go through its modes, shop, pass and wheels, and
// chance decides each round. Everything else is the game's own code, so the forecast always knows its present rules.
#include <cmath>
#include <cstdio>
#include <numeric>

#include "battle/round/mode.h"
#include "command.h"
#include "data/configs/all_tables.h"
#include "data/duel/game_manager.h"
#include "data/reward_item_type.h"
#include "engine/core.h"
#include "engine/services/format.h"
#include "engine/services/random.h"
#include "meta/chapters/chapter_manager.h"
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

namespace workbench {
namespace {

using namespace meta;
using Duel::DuelType;
using TolvanerLevel::ChapterManager;

// What is assumed about people.
struct Person {
    std::string name;
    int minutesADay;
    float skill;  // the share of rounds won against a computer player of the level `usualLevel`
    int videosADay;
};
const Person people[] = {
    {"10 minutes, 40 %", 10, 0.4f, 1}, {"1 hour, 55 %", 60, 0.55f, 2}, {"3 hours, 70 %", 180, 0.7f, 3}};
constexpr float masterSkill = 0.85f;  // a fourth one, only for the chapters
constexpr int roundSeconds = 55;      // with its result and the way to the next one
constexpr float levelStep = 0.3f;     // one computer level more lowers ln(odds) of winning by this much
constexpr int easyLevel = 2, usualLevel = 5, hardLevel = 8;
constexpr float mostRoundsForTask = 8;  // a longer one is swapped, or left alone
constexpr float worthATry = 0.003f, worthARevival = 0.2f;

constexpr int days = 90;
constexpr int patience = 500;  // days for which the last weapon is waited for

/// One person's copy of the game, which is current while he lives.
class Player {
public:
    Player(const Person& person, int seed) : person_(person), device_({.seed = std::uint64_t(seed) + 1}) {
        device_.provide<Screens>();  // nobody looks at the real ones
        wallClock().set(engine::DateTime::of(2031, 3, 10, 9));
        look();
        news_.clear();  // what everybody has from the start
    }

    void day() {
        planned_ += person_.minutesADay * 60;  // who plays on a little today stops sooner tomorrow
        wallClock().advance(engine::TimeSpan::fromHours(24));
        watchVideos();
        const bool likesTask = findsShortTask();
        while (clock_ < planned_) {
            const float wish = luck().value();
            if (likesTask && !tasks().taskFinsh) duel(levelOfTask(), task().weapon);
            else if (grade().IsUnLockRankMode() && wish < 0.35f) climb();
            else if (grade().IsUnLockLevelMode() && wish < 0.6f && hope(chapters().getCurrentChapter(), 1) > worthATry)
                tryChapter(chapters().getCurrentChapter());
            else
                for (int i = 0; i < 3; ++i) duel(usualLevel, 0);
            spend();
        }
        spinWheels();
        look();
    }

    bool tryChapter(const ChapterConfig::Chapter& chapter) {
        Duel::LevelPatternDuelData& chosen = user().settingSaveData.levelDuelData;
        chosen.chapterId = chapter.id;
        chosen.isResumeArchive = false;
        GameManager::Instance().round = 1;
        const auto mode = modeOf(DuelType::Level);
        for (;; chosen.isResumeArchive = true) {
            const bool won = fight(*mode);
            if (!chapters().getLevelArchive()) return won;
            if (won) continue;
            const bool revives = hope(chapter, GameManager::Instance().round) > worthARevival;
            if (revives && gold().minusGold(chapter.revive_cost)) continue;
            chapters().endChapter();
            return false;
        }
    }

    static Gold::GoldManager& gold() { return Gold::GoldManager::getInstance(); }
    static Weapon::WeaponManager& weapons() { return Weapon::WeaponManager::weaponMgr(); }
    static Skin::SkinManager& suits() { return Skin::SkinManager::getInstance(); }
    static Game::PlayerGradeManager& grade() { return Game::PlayerGradeManager::GetInstance(); }
    static Rank::RankManager& ranks() { return Rank::RankManager::getInstance(); }
    static LevelPassManager& pass() { return LevelPassManager::GetInstance(); }
    static ChapterManager& chapters() { return ChapterManager::getInstance(); }
    static VyrTurnTableManager& wheels() { return VyrTurnTableManager::GetInstance(); }
    static EachHelpManager& friends() { return EachHelpManager::Instance(); }
    static DailyTaskManager& tasks() { return DailyTaskManager::GetInstance(); }

    static bool ownsAllWeapons() {
        return weapons().countOwned() + 1 == std::ssize(tables().GetWeaponConfig().weapons);  // without "random"
    }
    static int passRewards() {
        int taken = 0;
        for (const PassConfig::Pass& row : tables().GetPassConfig().passList)
            taken += pass().HasReceived(row.level, false) + pass().HasReceived(row.level, true);
        return taken;
    }
    /// The minutes of play at which something new came: a weapon, suit or map, a mode, chapter, star or rank reward.
    const std::vector<float>& news() const { return news_; }

private:
    static engine::Random& luck() { return engine::the<engine::Random>(); }

    float chance(int level) const {
        return 1 / (1 + std::exp(levelStep * float(level - usualLevel)) * (1 - person_.skill) / person_.skill);
    }

    /// Of winning all levels from this one on.
    float hope(const ChapterConfig::Chapter& chapter, int level) const {
        return std::pow(chance(chapter.aiLevel), float(chapter.num - level + 1));
    }

    static std::unique_ptr<Mode> modeOf(DuelType type) {
        GameManager::Instance().duelType = type;
        return Mode::make(type);
    }

    bool fight(Mode& mode) {
        const Lineup lineup = mode.draw();
        RoundResult result;
        result.isWin = luck().chance(chance(lineup.entrants[1].aiLevel));
        result.winningTeam = result.isWin ? 0 : 1;
        mode.conclude(lineup, result);
        clock_ += roundSeconds;
        if (result.gradeRose) takePass();
        look();
        return result.isWin;
    }

    void duel(int level, int weapon) {
        Duel::FunPatternDuelData& chosen = user().settingSaveData.funDuelData;
        chosen.aiLevel = level;
        chosen.player1Weapon = weapon;
        fight(*modeOf(DuelType::One));
    }

    void climb() {
        const auto mode = modeOf(DuelType::Rank);
        ranks().gameStart();
        GameManager::Instance().rankSet();
        while (ranks().getBattleIndex() < Rank::RankManager::battlesPerMatch) fight(*mode);
        for (const auto& reward : tables().GetDivisionRewardConfig().divisionRewards)
            if (ranks().canReveiveReward(reward.id)) ranks().receiveReward(reward.id);
    }

    static const TaskConfig::Task& task() { return *tables().GetTaskConfig().GetTask(tasks().curTaskID); }
    static int levelOfTask() { return std::array{easyLevel, usualLevel, hardLevel}.at(std::size_t(task().AI - 1)); }

    bool findsShortTask() const {
        const auto isShort = [this] { return float(task().win) / chance(levelOfTask()) <= mostRoundsForTask; };
        tasks().CheckNewTask();
        while (!isShort() && tasks().refreshCount > 0) tasks().RefreshTask();
        return isShort();
    }

    /// The first one of a day pays gold, the others count for the pass.
    void watchVideos() {
        if (person_.videosADay > 0) gold().buyGold(gold().GetGoldReceived());
        for (int video = 1; video < person_.videosADay; ++video) pass().SetVideoTime();
        takePass();
    }

    static void takePass() {
        for (const PassConfig::Pass& row : tables().GetPassConfig().passList)
            for (const bool advanced : {false, true})
                if (pass().CanReceived(row.level, advanced)) pass().ReceiveReward(row.level, advanced);
    }

    /// The first in display order, which is that of the prices; 0 if there is none.
    static int firstOnSale(const Ids& locked, const std::function<UnlockItemSource(int)>& source) {
        const auto sold = std::ranges::find_if(locked, [&](int id) {
            return source(id) == UnlockItemSource::GOLD || source(id) == UnlockItemSource::GOLDORVIDEO;
        });
        return sold == locked.end() ? 0 : *sold;
    }

    static bool hasWeaponToWin(const VyrTurnTableManager::Wheel& wheel) {
        const auto lacking = wheels().GetUnownedPrizes(wheel.turnTableID);
        return wheel.turnTableType != TurnTableConfig::eachHelpType &&
               std::ranges::count(lacking, int(RewardItemType::Weapon), &VyrTurnTableManager::Slot::type);
    }

    /// Buys the cheapest weapon, every fifth time a suit; spins where that costs a quarter of the next weapon.
    void spend() {
        for (;;) {
            const int weapon =
                firstOnSale(weapons().getLockedWeaponList(), [](int id) { return weapons().getWeaponSource(id); });
            const int suit = firstOnSale(suits().getLockSkinList(), [](int id) { return suits().getSkinSource(id); });
            const int price = weapons().getWeaponCostGold(weapon);
            const auto& all = tables().GetTurnTableConfig().turnTableDataConfigs;
            const auto wheel = std::ranges::find_if(
                all, [&](const auto& each) { return hasWeaponToWin(each) && (!weapon || price >= 4 * each.price); });
            if (wheel != all.end()) {
                if (gold().getGold() < wheel->price) return;
                wheels().TurnTable(wheel->turnTableID, false, {});
            } else if (suit && (!weapon || bought_ % 5 == 4)) {
                if (!gold().minusGold(suits().getSkinPrice(suit))) return;
                suits().unlockNewSkin(suit);
                ++bought_;
            } else {
                if (!weapon || !gold().minusGold(price)) return;
                weapons().unlock(weapon);
                ++bought_;
            }
        }
    }

    /// The first time is free; one wheel takes the points that come with each grade.
    static void spinWheels() {
        for (const auto& wheel : tables().GetTurnTableConfig().turnTableDataConfigs) {
            const int id = wheel.turnTableID;
            const auto spin = [id] { wheels().TurnTable(id, false, {}, /*isFree*/ true); };
            if (wheel.turnTableType == TurnTableConfig::eachHelpType) {
                while (friends().GetEachHelpScore() >= wheel.price && !wheels().IsTurnTableAllReward(id)) {
                    friends().SetCostScore(wheel.price);
                    spin();
                }
            } else if (wheels().IsTurnTableFirstFree(id)) {
                wheels().SetTurnTableFirstFree(id);
                spin();
            }
        }
    }

    void look() {
        bestRank_ = std::max(bestRank_, ranks().getCurrRank());
        const auto isOpen = [](const MapConfig::Map& map) { return Map::MapManager::GetInstance().isUnlock(map.id); };
        const int treasures = weapons().countOwned() + suits().countOwned() + bestRank_ +
                              int(std::ranges::count_if(tables().GetMapConfig().maps, isOpen)) +
                              grade().IsUnLockTeamMode() + grade().IsUnLockLevelMode() + grade().IsUnLockRankMode() +
                              int(user().rankReceivedRewards.size()) + chapters().countUnlockedChapter();
        if (std::exchange(treasures_, treasures) < treasures) news_.push_back(float(clock_) / 60);
    }

    const Person person_;
    engine::Device device_;
    engine::Device::Use use_{device_};
    int clock_ = 0, planned_ = 0;  // seconds of play
    int bought_ = 0, bestRank_ = 1, treasures_ = 0;
    std::vector<float> news_;
};

template <class T>
T middle(std::vector<T> values) {
    std::ranges::nth_element(values, values.begin() + std::ssize(values) / 2);
    return values[values.size() / 2];
}

void printCurves(const Person& person, int runs) {
    constexpr int shown[] = {1, 2, 3, 4, 5, 6, 7, 14, 30, 60, days};
    constexpr int columns = 6;
    std::map<int, std::array<float, columns>> sums;
    for (int run = 0; run < runs; ++run) {
        Player player(person, run);
        for (int day = 1; day <= days; ++day) {
            player.day();
            if (!std::ranges::count(shown, day)) continue;
            const int now[] = {Player::weapons().countOwned(),
                               Player::grade().Level(),
                               Player::grade().IsUnLockRankMode() ? Player::ranks().getCurrRank() : 0,
                               Player::gold().getGold() + Player::gold().allExpendGold,
                               Player::passRewards(),
                               Player::chapters().countUnlockedChapter()};
            for (int column = 0; column < columns; ++column) sums[day][column] += float(now[column]) / float(runs);
        }
    }
    std::printf("\n%s, %d video(s)\n  day  weapons  grade  rank star   gold  pass  chapters\n", person.name.c_str(),
                person.videosADay);
    for (const auto& [day, mean] : sums)
        std::printf("  %3d  %7.0f  %5.1f  %9.1f  %5.0f  %4.0f  %8.1f\n", day, mean[0], mean[1], mean[2], mean[3],
                    mean[4], mean[5]);
}

/// How many days bring something new, and when the last weapon comes.
void printNews(const Person& person, int runs) {
    int freshDays = 0, freshInFirstWeek = 0;
    std::vector<int> pauses, lastWeapons;
    for (int run = 0; run < runs; ++run) {
        Player player(person, run);
        int since = 0, longest = 0, complete = patience;
        for (int day = 1; day <= days || (day <= patience && complete == patience); ++day) {
            const std::size_t known = player.news().size();
            player.day();
            if (complete == patience && Player::ownsAllWeapons()) complete = day;
            if (day > days) continue;
            const bool isFresh = player.news().size() > known;
            freshDays += isFresh;
            freshInFirstWeek += isFresh && day <= 7;
            since = isFresh ? 0 : since + 1;
            longest = std::max(longest, since);
        }
        pauses.push_back(longest);
        lastWeapons.push_back(complete);
    }
    const int last = middle(lastWeapons);
    std::printf(
        "%s: something new on %.1f of the first 7 days, on %.0f of %d; longest pause %d days; the last weapon %s\n",
        person.name.c_str(), float(freshInFirstWeek) / float(runs), float(freshDays) / float(runs), days,
        middle(pauses),
        last < patience ? engine::format("on day {0}", last).c_str()
                        : engine::format("not within {0} days", patience).c_str());
}

/// In one sitting, of somebody who wins half of the rounds.
void printFirstHour(int runs) {
    constexpr float hour = 60;
    std::vector<float> longest, waits;
    for (int run = 0; run < runs; ++run) {
        Player player({"", int(hour), 0.5f, 0}, run);
        player.day();
        float last = 0, most = 0;
        std::vector<float> times = player.news();
        times.push_back(hour);
        for (const float time : times) {
            if (time > hour || time == last) continue;
            waits.push_back(time - last);
            most = std::max(most, time - std::exchange(last, time));
        }
        longest.push_back(most);
    }
    std::ranges::sort(waits);
    std::printf(
        "\nFirst hour: something new every %.1f minutes; nine of ten waits are shorter than %.1f, the longest "
        "takes %.1f in the middle run\n",
        std::accumulate(waits.begin(), waits.end(), 0.f) / float(waits.size()), waits[waits.size() * 9 / 10],
        middle(longest));
}

void printChapters(int tries) {
    std::vector<Person> each(std::begin(people), std::end(people));
    each.push_back({"", 0, masterSkill, 0});
    std::map<int, std::vector<float>> won;
    for (const Person& person : each) {
        Player player(person, 0);
        for (const ChapterConfig::Chapter& chapter : tables().GetChapterConfig().chapters) {
            if (chapter.id == 0) continue;
            int wins = 0;
            for (int i = 0; i < tries; ++i) {
                Player::gold().addGold(chapter.revive_cost);
                wins += player.tryChapter(chapter);
            }
            won[chapter.id].push_back(100 * float(wins) / float(tries));
        }
    }
    std::printf("\nChapter won at one try, %%:");
    for (const Person& person : each) std::printf("  %.0f %%", 100 * person.skill);
    for (const auto& [chapter, shares] : won) {
        std::printf("\n  %2d", chapter);
        for (const float share : shares) std::printf("  %5.1f", share);
    }
    std::puts("");
}

int run(Words words) {
    int runs = 16;
    for (const Option& option : optionsOf(words)) {
        if (option.name != "--runs" || option.number() < 1) throw std::runtime_error("takes --runs 16");
        runs = int(option.number());
    }
    for (const Person& person : people) {
        printCurves(person, runs);
        Person without = person;
        without.videosADay = 0;
        printCurves(without, runs);
    }
    std::puts("");
    for (const Person& person : people) printNews(person, (runs + 2) / 3);
    printFirstHour(20 * runs);
    printChapters(100 * runs);
    return 0;
}

const Command command("forecast", R"([--runs 16]
    Plays 90 days with three kinds of people, and prints what they get and when. docs/economy.md quotes it.)",
                      run);

}  // namespace
}  // namespace workbench
