// Everything that is kept of the player, apart from what single managers store under keys of their own.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/duel/ai_level_util.h"
#include "data/player/level_save_data.h"
#include "data/player/network_duel_save_data.h"
#include "data/player/setting_save_data.h"
#include "data/player/stored.h"
#include "engine/services/date_time.h"

/// A `Stored` value is written through when it is assigned. Lists and records are changed in place and then saved.
class UserDataManager {
public:
    static constexpr int noRank = 9999999;

    UserDataManager();
    static UserDataManager& GetInstance();

    /// Reads again what a cloud restore has replaced.
    void Refresh();

    Stored<int> gold{"USER_GOLD_KEY", 15};
    // The day's gifts and tickets for videos: when they were last refilled, and how many are left.
    Stored<engine::DateTime> buyGoldTime{"USER_BUY_GOLD_TIME_KEY"};
    Stored<int> buyGoldTimes{"USER_BUY_GOLD_TIMES_KEY"};
    Stored<engine::DateTime> buyTicketTime{"USER_BUY_TICKET_TIME_KEY"};
    Stored<int> buyTicketTimes{"USER_BUY_TICKET_TIMES_KEY"};

    Stored<bool> banAds{"USER_BAN_ADS_KEY"};
    Stored<bool> isGuideFinished{"USER_GUIDE_FINISHED_KEY"};  // the tutorial
    Stored<int> targetFrameRate{"USER_FRAMERATE_KET", -1};
    Stored<std::int64_t> rateClosetime{"RATE_CLOSETIME_KEY"};
    Stored<int> rateShowCount{"RATE_SHOW_COUNT_KEY"};

    // What is owned. Suits, frames and pendants start as [0].
    std::vector<int> UnlockSkins;
    std::vector<int> Unlockframe;
    std::vector<int> Unlockpendant;
    std::vector<int> unlockMapList;
    void SaveUnlockSkins();  // also tells analytics, and pushes the cloud save
    void SaveUnlockframe();
    void SaveUnlockpendant();
    void SaveUnlockMapList();
    /// The owned weapons that are not disabled.
    std::vector<int> duelWeaponList() const;

    // The videos still needed, by id.
    std::vector<int> weaponVideoTimes;
    std::vector<int> skinVideoTimes;
    void SaveWeaponVideoTimes();
    void SaveSkinVideoTimes();

    // The ranks.
    Stored<int> rankPoint{"USER_RANKPOINT_KEY"};
    std::vector<int> rankRewards;  // waiting
    std::vector<int> rankReceivedRewards;
    std::vector<std::string> rankBuffs;  // each as JSON
    void SaveRankRewards();
    void SaveRankReceivedRewards();
    void SaveRankBuffs();

    // The boards: trophies come from chapters, medals from online duels.
    Stored<int> TrophyNum{"TROPHYNUM_KEY"};
    Stored<int> WeekTrophyNum{"WEEKLY_TROPHYNUM_KEY"};
    Stored<int> FusionRankPoint{"FUSION_RANK_POINT_KEY"};
    Stored<int> FusionWeekRankPoint{"FUSION_WEEK_RANK_POINT_KEY"};
    Stored<int> CareerMedalCount{"CAREER_MEDAL_COUNT_KEY"};
    Stored<int> Bestoverallrank{"BEST_OVERALL_RANK_KEY", noRank};
    Stored<int> Bestweeklylrank{"BEST_WEEKLY_RANK_KEY", noRank};
    Stored<int> Bestmedaloverall{"BEST_OVERALL_MEDAL_KEY", noRank};
    Stored<int> Bestmedalweekly{"BEST_WEEKLY_MEDAL_KEY", noRank};
    std::vector<int> Claimframe;  // the rank thresholds whose reward was taken; start as [0]
    std::vector<int> Claimpendant;
    void SaveClaimframe();
    void SaveClaimpendant();
    /// Both may be negative, and report the new scores to the boards.
    void AddCup(int cup);
    void AddMedal(int medal);

    // Games played.
    Stored<int> SoloGameCount{"USER_SOLO_GAME_COUNT_KEY"};
    Stored<int> PkGameCount{"USER_PK_GAME_COUNT_KEY"};
    Stored<int> PKEfficientCount{"USER_PK_EFFICIENT_COUNT_KEY"};
    Stored<int> TeamGameCount{"USER_TEAM_GAME_COUNT_KEY"};
    Stored<int> RankGameCount{"USER_RANK_GAME_COUNTKEY"};
    Stored<int> LevelGameCount{"USER_LEVEL_GAME_COUNT_KEY"};
    Stored<int> networkGameCount{"USER_NETWORK_GAME_COUNT_KEY"};
    Stored<int> funPatternCount{"USER_FUN_PATTERN_COUNT_KEY"};
    Stored<int> userTotalGameCount{"USER_TOTAL_GAME_COUNT_KEY"};
    /// Computer players beaten.
    Stored<int>& aiKills(Game::AILevel band);

    TolvanerLevel::LevelSaveData levelSaveData;
    Common::SettingSaveData settingSaveData;
    NetworkDuelSaveData networkDuelData;
    void SaveLevelSaveData();
    void SaveSettingSaveData();

private:
    void loadProgress();
    void loadSettings();
    void reportScores(int overall, int weekly, const std::string& kind);

    Stored<int> easyKills_{"USER_EASY_AI_KILLS_KEY"};
    Stored<int> mediumKills_{"USER_MEDIUM_AI_KILLS_KEY"};
    Stored<int> hardKills_{"USER_HARD_AI_KILLS_KEY"};
};
