// The state of the current or last fight. It outlasts scenes, so menus and fights speak through it.
#pragma once

#include "data/controller_type.h"
#include "data/duel/duel_data.h"
#include "platform/game/duel_type.h"

class GameManager {
public:
    enum class PageType { FUN_PATTERN_PAGE = 0, LEVEL_PATTERN_PAGE = 1, RANK_PATTERN_PAGE = 2, FUSION_PAGE = 3 };

    static GameManager& Instance();

    // Set by the mode's page.
    Duel::DuelType duelType = Duel::DuelType::One;
    Duel::IDuelData* duelData = nullptr;  // not owned: a record of the settings, of the team battle or of the LAN room
    PageType backPageType = PageType::FUN_PATTERN_PAGE;  // what reopens when "Main" loads

    // The match.
    int round = 0;           // in a chapter the level being fought, from 1
    int funRound = 0;        // rounds of one-player, two-player and team matches
    int GaucheVictory = 0;   // of the left fighter
    int DroiteVictory = 0;   // of the right one
    bool isLeftWin = false;  // the last round's result
    bool isRevived = false;
    double gameStartTime = 0;  // game time; `GetGameTime` counts from here

    // The round. What was drawn for it is read from its lineup.
    int map() const;
    int AiLevel() const;
    int player1Weapon() const;
    int player2Weapon() const;
    Suit player1Suit() const;
    Suit player2Suit() const;
    bool isOnePlayer() const;
    bool IsGameReadying = false;  // the fighters are held before the start
    bool IsGameEnd = false;       // the round has its result

    // The settings in force.
    bool LeftUser = true;
    ControllerType controllerType = ControllerType::TwoHand;
    bool isNotHurtSetting = false;
    float damageMultiplier = 1;

    bool isFirstLaunch = false;  // for the whole of the first run on this device
    bool shareTipsActive = false;

    // These end in `BattleHooks`.
    void OnInit();
    void startDuel();
    void startRound();
    void rankSet();
    void prepairRankPattern();

    /// Whole seconds since the game started.
    int GetGameTime() const;

    void InitAds();
    void LoadRewardedAd();
    void LoadInterstitial();
};
