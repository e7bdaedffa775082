// A new player's first month, through the managers alone. The test keeps books of its own from the tables, and after
// every restart the save must agree with them.
#include "data/reward_item_type.h"
#include "engine/services/random.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/maps/map_select_manager.h"
#include "meta/progress_test.h"

using namespace meta;
using namespace testing;
using Duel::DuelType;
using engine::TimeSpan;

namespace {

// These books are kept apart from the managers: rewards are worked out from the tables or from
// what the wheel screen showed, so a manager that pays wrongly cannot correct its own check. The
// starting values are those of a new save, and the fixture adds the default items.
struct Books {
    // What the value means depends on the type: an amount for gold, experience, tickets and help
    // points, an id for the rest. The sets absorb repeats, so a weapon won twice still counts as
    // one, and a type the books do not know fails the test instead of being dropped.
    void Note(int type, int value) {
        switch (static_cast<RewardItemType>(type)) {
            case RewardItemType::Gold: earned += value; break;
            case RewardItemType::Weapon: weapons.insert(value); break;
            case RewardItemType::Map: maps.insert(value); break;
            case RewardItemType::Skin: skins.insert(value); break;
            case RewardItemType::Frame: frames.insert(value); break;
            case RewardItemType::Pendant: pendants.insert(value); break;
            case RewardItemType::Exp: experience += value; break;
            case RewardItemType::Ticket: tickets += value; break;
            case RewardItemType::EachHelpScore: giftedPoints += value; break;
            default: ADD_FAILURE() << "a reward of type " << type;
        }
    }

    // The 15 starting gold sits in the earned sum, because the balance is checked as earned minus
    // spent while the manager's own spending total must equal the spent sum alone.
    int earned = 15, spent = 0, experience = 0, tickets = 3, trophies = 0, rankPoints = 0;
    int giftedPoints = 0, spentPoints = 0;
    // Id 0 is put in by hand for suits, frames and pendants because the save lists it as owned.
    // Weapons and maps have no such entry.
    std::set<int> weapons, skins{0}, maps, frames{0}, pendants{0};
    std::map<int, int> spins;
    // What may be paid only once, by name.
    std::set<std::string> paid;
};

class FirstMonth : public ProgressTest {
protected:
    // Row 0 is left out of all three tables: suit 0 is already in the books, and weapons and maps
    // must not count it.
    FirstMonth() {
        const auto isDefault = [](const auto& row) { return row.id != 0 && row.source == UnlockItemSource::DEFAULT; };
        for (const int id : idsWhere(tables().GetWeaponConfig().weapons, isDefault)) books.weapons.insert(id);
        for (const int id : idsWhere(tables().GetAvatarConfig().avatars, isDefault)) books.skins.insert(id);
        for (const int id : idsWhere(tables().GetMapConfig().maps, isDefault)) books.maps.insert(id);
    }

    // The order matters. Fights come before the pass, so a grade gained in them can be claimed in
    // the same session, and the shop comes last, when the session's gold is in. Chapters and
    // ranked matches join in once the grade has opened them.
    void PlaySession(int day) {
        SetVideosReady(true);
        TakeGifts();
        PlayTask(day);
        if (grade().IsUnLockLevelMode()) PlayChapter();
        // Days 4, 9, 14 and so on are played with odds of 0.1, so that the rank also falls; the
        // end of the test demands at least one demotion.
        if (grade().IsUnLockRankMode()) PlayRankMatch(day % 5 == 4 ? 0.1f : 0.75f);
        ClaimPass();
        SpinWheels();
        TypeCodes(day);
        Shop();
    }

    void CheckBooks() {
        EXPECT_EQ(gold().getGold(), books.earned - books.spent);
        EXPECT_EQ(gold().allExpendGold, books.spent);
        // The manager keeps the experience within the current grade, so the cost of the grades
        // already passed is added back. At grade 2 the total is Exp() plus the needs of grades 0
        // and 1.
        int experience = grade().Exp();
        for (int level = 0; level < grade().Level(); ++level) experience += tables().GetGradeConfig().list[level].exp;
        EXPECT_EQ(experience, books.experience);

        // Equal counts together with the ownership of each booked weapon prove that the two sets
        // are the same, so an extra weapon is caught as well as a lost one.
        EXPECT_EQ(weapons().countOwned(), std::ssize(books.weapons));
        for (const int weapon : books.weapons) EXPECT_TRUE(weapons().IsUnlock(weapon)) << weapon;
        EXPECT_EQ(skins().countOwned(), std::ssize(books.skins));
        EXPECT_THAT(user().UnlockSkins, UnorderedElementsAreArray(books.skins));
        for (const auto& map : tables().GetMapConfig().maps)
            EXPECT_EQ(maps().isUnlock(map.id), books.maps.contains(map.id));
        EXPECT_THAT(user().Unlockframe, UnorderedElementsAreArray(books.frames));
        EXPECT_THAT(user().Unlockpendant, UnorderedElementsAreArray(books.pendants));

        EXPECT_EQ(ranks().getCurrRankPoint(), books.rankPoints);
        const auto& division = tables().GetDivisionConfig().divisions[ranks().getCurrRank()];
        // A division includes its lower bound but not its upper one, so a sum equal to max must
        // already belong to the next division.
        EXPECT_THAT(books.rankPoints, AllOf(Ge(division.min), Lt(division.max)));
        EXPECT_EQ(user().TrophyNum.get(), books.trophies);
        EXPECT_EQ(user().settingSaveData.ticketNum, books.tickets);
        for (const auto& [wheel, spins] : books.spins) EXPECT_EQ(wheels().GetTurnTableTotalRewardCount(wheel), spins);
        // Help points come from three sources: a fixed amount for each grade gained, gifts from
        // rewards, and a deduction for spins of the help wheel.
        const int forGrades = grade().Level() * tables().GetEachHelpConfig().selfUpPoint;
        EXPECT_EQ(friends().GetEachHelpScore(), forGrades + books.giftedPoints - books.spentPoints);
    }

    // Names are matched by their beginning, so asking for "pass" does not count the entries that
    // begin with "advanced pass".
    int TimesPaid(std::string_view kind) const {
        return std::ranges::count_if(books.paid, [&](const std::string& name) { return name.starts_with(kind); });
    }

    Books books;
    int promotions = 0, demotions = 0, specialSpins = 0;

private:
    // The set refuses a name it already holds, and that refusal is the failure. For daily payments
    // the number is the date, for the others it is a level, chapter, division or wheel.
    void NoteOnce(const std::string& kind, int number) {
        EXPECT_TRUE(books.paid.insert(kind + " " + std::to_string(number)).second) << kind << " " << number;
    }

    // Whole days are counted from the wall clock, so both sessions of one date get the same number
    // and a second payment under it is caught.
    static int Today() { return static_cast<int>(wallClock().now().ticks / TimeSpan::ticksPerDay); }

    // What the result page does. Says whether the round was won.
    bool Fight(DuelType mode, int weapon, float odds) {
        // Tasks, chapters and random draws may only hand out a weapon that is enabled and already
        // in the books.
        EXPECT_TRUE(tables().GetWeaponConfig().isEnabled(weapon) && books.weapons.contains(weapon)) << weapon;
        EXPECT_THAT(books.maps, testing::Contains(MapSelectManager::GetInstance().GetRandomMap(mode, true)));
        const bool won = _luck.chance(odds);
        const int pay = won ? 6 : 1;
        gold().addGold(pay);
        books.earned += pay;
        // The experience for a round is random, so it is drawn once and the same number goes to
        // the books and to the grade. A second call could return another value.
        const int experience = grade().GetAddExp(won);
        books.experience += experience;
        // OnUpgrade must stand on the left: with the mode tested first, && would skip it in
        // chapters and ranked matches and their experience would be lost.
        if (grade().OnUpgrade(experience) && mode == DuelType::One) AnswerOffer();
        wallClock().advance(TimeSpan::fromSeconds(55));
        return won;
    }

    static int RandomWeapon() {
        const int weapon = weapons().GetRandomWeapon(Weapon::RandomWeaponType::PlayerOneSingle, true);
        weapons().RemoveForceRandomWeapon(weapon);
        return weapon;
    }

    // The offer depends on an earlier purchase, which Shop reports through OnCosetFlag. Its video
    // is started by PlayAds and finished by EndVideo, and the 80 gold is booked only if it was
    // watched.
    void AnswerOffer() {
        Game::GradeUpRewardManager& offer = Game::GradeUpRewardManager::instance();
        if (!offer.OnShow(grade().Level(), {})) return;
        const bool watched = _luck.chance(0.5f);
        offer.PlayAds();
        EndVideo(watched);
        if (watched) books.earned += 80;
    }

    void TakeGifts() {
        const SystemConfig& config = tables().GetSystemConfig();
        // The second session of a date finds the gifts gone and must leave before NoteOnce, which
        // would otherwise report a double payment.
        if (!gold().canBuyGold()) return;
        NoteOnce("gifts", Today());
        while (gold().canBuyGold()) gold().buyGold(gold().GetGoldReceived());
        // The sum is taken from the table and not from the amounts passed to buyGold, so a wrong
        // step in the manager's sequence shows up in the balance.
        books.earned +=
            config.gold1ByVideo + config.gold2ByVideo + config.gold3ByVideo + config.gold4ByVideo + config.gold5ByVideo;
    }

    void PlayTask(int day) {
        tasks().CheckNewTask();
        // A refresh is tried on days 0, 4, 8 and so on while the task is still open. It has to
        // precede the reading of the task below, as it may change it.
        if (day % 4 == 0 && !tasks().taskFinsh) tasks().RefreshTask();
        const TaskConfig::Task task = *tables().GetTaskConfig().GetTask(tasks().curTaskID);
        // This is read before the fights, since they may finish the task. A task that was already
        // done is still played for gold and experience but books no reward.
        const bool wasDone = tasks().taskFinsh;
        // The loop runs to one win more than the task asks, so four for a task of three, which
        // shows that the extra win does not pay again. Lost rounds are not counted.
        for (int wins = 0; wins <= task.win;) {
            if (!Fight(DuelType::One, task.weapon, 0.6f)) continue;
            tasks().CheckTaskFinish(DuelType::One, task.AI * 3, task.weapon);
            ++wins;
        }
        if (wasDone) return;
        NoteOnce("task", Today());
        books.earned += task.reward;
    }

    void PlayChapter() {
        const ChapterConfig::Chapter& chapter = chapters().getCurrentChapter();
        int passed = 0;
        while (passed < chapter.num && Fight(DuelType::Level, RandomWeapon(), 0.8f)) ++passed;
        // The first lost round ends the run. The chapter is then closed without a reward and is
        // tried again in a later session.
        if (passed < chapter.num) return chapters().endChapter();

        ASSERT_FALSE(chapters().hasAcceptedReward(chapter.id));
        chapters().clear(chapter, chapter.map.front());
        // A map is won with a chapter only if it is the chapter's single one; with two or more,
        // nothing is added to the books.
        if (chapter.map.size() == 1) books.maps.insert(chapter.map.front());
        NoteOnce("chapter", chapter.id);
        books.earned += chapter.rewardGoldEx;
        books.trophies += chapter.rewardCupEx;
        if (chapter.rewardWeapon != 0) books.weapons.insert(chapter.rewardWeapon);
    }

    void PlayRankMatch(float odds) {
        ranks().gameStart();
        for (int battle = 1; battle <= 5; ++battle) {
            if (Fight(DuelType::Rank, RandomWeapon(), odds)) ranks().win();
            else ranks().loss();
            // A ranked match lasts exactly five rounds: the end must not be reported after the
            // fourth and must be after the fifth.
            EXPECT_EQ(ranks().checkBattleEnd(), battle == 5);
        }
        // The change is added as returned, so a lost match can lower the sum. The ranks are
        // compared after this call, when the match has been scored.
        books.rankPoints += ranks().ballteEndScore();
        if (ranks().getCurrRank() > ranks().getPreRank()) ++promotions;
        if (ranks().getCurrRank() < ranks().getPreRank()) ++demotions;
        for (const auto& reward : tables().GetDivisionRewardConfig().divisionRewards) {
            if (ranks().canReveiveReward(reward.id)) {
                NoteOnce("division", reward.id);
                books.earned += reward.rewardGold;
                ranks().receiveReward(reward.id);
            }
            // After the claims, a reward is either received or belongs to a higher division.
            // Falling and climbing back must not offer it again, which NoteOnce above would
            // report.
            EXPECT_TRUE(ranks().hasReceivedReward(reward.id) || reward.divisionId > ranks().getCurrRank());
        }
    }

    void ClaimPass() {
        // One more video per session moves the advanced track forward, and it comes before the
        // claims so that a level it opens is claimed at once.
        pass().SetVideoTime();
        for (const PassConfig::Pass& level : tables().GetPassConfig().passList) {
            Claim(level.level, false, level.nomalRewardTypes, level.nomalRewardIDs);
            Claim(level.level, true, level.advancedRewardTypes, level.advancedRewardIDs);
        }
        EXPECT_FALSE(pass().CheckCanReceive());
    }

    void Claim(int level, bool advanced, const Ids& types, const Ids& values) {
        if (!pass().CanReceived(level, advanced)) return;
        EXPECT_TRUE(pass().ReceiveReward(level, advanced));
        // The same claim is repeated straight away and must be refused, so that a double tap
        // cannot pay twice.
        EXPECT_FALSE(pass().ReceiveReward(level, advanced));
        NoteOnce(advanced ? "advanced pass" : "pass", level);
        for (std::size_t i = 0; i < types.size(); ++i) books.Note(types[i], values[i]);
    }

    void SpinWheels() {
        // The recorded spins are emptied first; otherwise those of earlier sessions would be
        // booked again.
        screens().spins.clear();
        for (const auto& wheel : tables().GetTurnTableConfig().turnTableDataConfigs) Spin(wheel);
        for (const Screens::Spin& spin : screens().spins) {
            // The reward is read from the slot the screen was told to stop at, so the save is held
            // to what the player saw.
            books.Note(spin.slots[spin.rewardIndex].type, spin.slots[spin.rewardIndex].id);
            if (spin.isSpecial) ++specialSpins;
        }
    }

    // The ways to pay are tried in turn: help points on their own wheel, then the free spin, then
    // gold, then a video. A wheel that is too dear, or that loses the 0.3 roll, falls through to
    // the video. Early returns mean that the wheel did not turn, so the count at the end is
    // reached by real spins alone.
    void Spin(const VyrTurnTableManager::Wheel& wheel) {
        const int id = wheel.turnTableID;
        if (wheel.turnTableType == TurnTableConfig::eachHelpType) {
            if (friends().GetEachHelpScore() < wheel.price) return;
            friends().SetCostScore(wheel.price);
            books.spentPoints += wheel.price;
            wheels().TurnTable(id, false, {}, true);
        } else if (wheels().IsTurnTableFirstFree(id)) {
            // The name carries the wheel but no date, so a free spin that came back after a
            // restart or on a new day would fail here.
            NoteOnce("free spin", id);
            wheels().SetTurnTableFirstFree(id);
            wheels().TurnTable(id, false, {}, true);
        } else if (gold().getGold() >= wheel.price && _luck.chance(0.3f)) {
            // TurnTable takes the gold itself, so the price is only booked here, whereas help
            // points are deducted by SetCostScore before the spin.
            books.spent += wheel.price;
            wheels().TurnTable(id, false, {});
        } else {
            if (wallClock().utcNow().ticks < wheels().GetTurnTableAdsCDTime(id)) return;
            const bool watched = _luck.chance(0.7f);
            wheels().TurnTable(id, true, {});
            EndVideo(watched);
            if (!watched) return;
        }
        ++books.spins[id];
    }

    // Every public code comes round several times.
    void TypeCodes(int day) {
        const auto& rows = tables().GetRedeemConfig().redeemInfos;
        const RedeemConfig::RedeemInfo& row = rows[day % rows.size()];
        codes().RedeemCDK(row.code);
        // A repeated code is expected here, so it is passed over quietly instead of going through
        // NoteOnce. Both sessions of a day type the same code, and codes marked isWithPlayer are
        // expected to pay nothing.
        if (!row.isWithPlayer && books.paid.insert("code " + row.code).second) books.Note(row.type, row.count);
    }

    void Shop() {
        for (const int weapon : weapons().getLockedWeaponList()) {
            const WeaponConfig::Weapon& row = tables().GetWeaponConfig().getWeapon(weapon);
            // minusGold comes last because it takes the money when it succeeds; the checks before
            // it keep disabled weapons and those not sold for gold from being charged.
            if (row.isDisable || row.source != UnlockItemSource::GOLD || !gold().minusGold(row.gold)) continue;
            weapons().acceptWeaponInMain(weapon);
            Game::GradeUpRewardManager::instance().OnCosetFlag(FirstCostType::Weapon, weapon);
            books.spent += row.gold;
            books.weapons.insert(weapon);
            return;
        }
    }

    // The fixed seed makes the test's own rolls follow the same sequence in each run.
    engine::Random _luck{7};
};

TEST_F(FirstMonth, NothingIsLostOrGrantedTwice) {
    constexpr int days = 30;
    // The loop stops at the first day with a failure, since the books would disagree on the
    // following days too.
    for (int day = 0; day < days && !HasFailure(); ++day) {
        SCOPED_TRACE("day " + std::to_string(day));
        const engine::DateTime morning = wallClock().now();
        for (const int nextSession : {8, 24}) {
            PlaySession(day);
            CheckBooks();
            // The clock jumps to 8 or 24 hours after the morning, however long the fights took. At
            // 55 seconds a round, a first session has room for 523 rounds before the clock would
            // have to run backwards.
            wallClock().advance(morning + TimeSpan::fromHours(nextSession) - wallClock().now());
            // Some sessions follow one another in one run of the game, also over midnight.
            if ((day + nextSession) % 3 == 0) continue;
            // The restart is skipped after the second session of days 0, 3, 6 and so on, and after
            // the first session of days 1, 4, 7. So one run of the game spans the evening of day 0
            // and both sessions of day 1.
            Restart();
            CheckBooks();
        }
    }
    EXPECT_EQ(TimesPaid("gifts"), days);
    EXPECT_EQ(TimesPaid("task"), days);
    EXPECT_EQ(TimesPaid("pass"), grade().Level());
    EXPECT_EQ(TimesPaid("chapter"), chapters().countUnlockedChapter());
    for (const char* kind : {"chapter", "advanced pass", "division", "code"}) EXPECT_GE(TimesPaid(kind), 3) << kind;
    // A month without a promotion, a demotion or a special spin would leave those paths untried,
    // so it counts as a failure.
    EXPECT_THAT((Ids{promotions, demotions, specialSpins}), Each(Gt(0)));
}

}  // namespace
