/*
 * Runs the game's start-up and keeps the counters of a match, leaving what needs the fight itself
 * to `BattleHooks`. The framework's hooks first apply the saved sound settings, then run `OnInit`,
 * and turn to ads once the preloads are finished. The map, weapons and suits of a round are not
 * stored here: each getter asks the battle hooks afresh.
 */
#include "data/duel/game_manager.h"

#include <cmath>

#include "data/duel/battle_hooks.h"
#include "data/player/user_data_manager.h"
#include "data/time/minute_timer.h"
#include "engine/core/device.h"
#include "engine/services/language.h"
#include "engine/storage/preferences.h"
#include "framework/audio/audio_manager.h"
#include "framework/start/frame_rate_manager.h"
#include "framework/start/hooks.h"
#include "framework/start/init.h"
#include "framework/start/preload_manager.h"
#include "platform/ads/ad_manager_max.h"
#include "platform/analytics/business_track_event.h"
#include "platform/analytics/stat_util.h"

namespace {

BattleHooks& battle() { return engine::the<BattleHooks>(); }

struct StartUp : framework::GameHooks {
    void OnEntryStart() override {
        const Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
        auto& audio = Audio::AudioManager::Instance();
        audio.SetBgmVolume(settings.bgmVolume);
        audio.SetAudioVolume(settings.audioVolume);
        // The settings store whether sound is on, the audio manager whether it is muted, hence the
        // negation here and below.
        audio.SetBgmMute(!settings.bgmOn);
        audio.SetAudioMute(!settings.audioOn);
    }

    void OnInit() override { GameManager::Instance().OnInit(); }

    void OnPreloadsFinished() override {
        GameManager& game = GameManager::Instance();
        // Ads are initialised before the first rewarded ad and interstitial are requested.
        game.InitAds();
        game.LoadRewardedAd();
        game.LoadInterstitial();
    }
};

// Nothing uses this object by name; its construction offers `StartUp` as the framework's hooks.
const engine::Provided<framework::GameHooks, StartUp> provided;

}  // namespace

GameManager& GameManager::Instance() { return engine::the<GameManager>(); }

void GameManager::OnInit() {
    auto& language = engine::the<engine::Language>();
    // The saved language is set first, so that the preload and the language event below already
    // work with it.
    language.set(UserDataManager::GetInstance().settingSaveData.language);

    // The answer is kept in a field before the preference is written, so the rest of this run
    // still counts as the first.
    isFirstLaunch = Init::IsFirstOpen();
    if (isFirstLaunch) engine::the<engine::Preferences>().setInt("first_open", 1);

    PreloadManager::GetInstance().StartPreload();
    BusinessTrackEvent::instance().OnInit();
    Common::StatUtil::onEvent("language_type", {{"language_id", "L_" + language.name()}});
    Common::StatUtil::onEvent("gt_5_loadingclose");
    engine::the<MinuteTimer>().start();
    battle().onInit();
    FrameRateManager::GetInstance().OnInit();
}

// Clears the counters before calling the battle hook, which relies on finding them at zero.
// `isLeftWin`, `IsGameReadying` and `IsGameEnd` are not touched here.
void GameManager::startDuel() {
    GaucheVictory = 0;
    DroiteVictory = 0;
    round = 0;
    funRound = 0;
    isRevived = false;
    gameStartTime = engine::device().time();
    battle().startDuel();
}

void GameManager::startRound() { battle().startRound(); }
void GameManager::rankSet() { battle().rankSet(); }
void GameManager::prepairRankPattern() { battle().prepairRankPattern(); }

// `facts()` returns a fresh record by value, so each of these getters reflects the lineup at the
// moment of the call. Without an override the defaults come back, such as map 0 and AI level 1.
int GameManager::map() const { return battle().facts().map; }
int GameManager::AiLevel() const { return battle().facts().aiLevel; }
int GameManager::player1Weapon() const { return battle().facts().leftWeapon; }
int GameManager::player2Weapon() const { return battle().facts().rightWeapon; }
Suit GameManager::player1Suit() const { return battle().facts().leftSuit; }
Suit GameManager::player2Suit() const { return battle().facts().rightSuit; }
bool GameManager::isOnePlayer() const { return battle().facts().isOnePlayer; }

// Rounds to the nearest second rather than cutting off: 90.6 gives 91. Under the default rounding
// mode exact halves go to the even number, so 2.5 gives 2.
int GameManager::GetGameTime() const { return int(std::nearbyint(engine::device().time() - gameStartTime)); }

void GameManager::InitAds() { Ad::AdManagerMax::getInstance().init(); }
void GameManager::LoadRewardedAd() { Ad::AdManagerMax::getInstance().LoadRewardedAd(); }
void GameManager::LoadInterstitial() { Ad::AdManagerMax::getInstance().LoadInterstitial(); }
