#include "battle/round/duel_manager.h"

#include "battle/modes/fun_mode.h"
#include "battle/modes/level_mode.h"
#include "battle/modes/rank_mode.h"
#include "battle/modes/team_mode.h"
#include "data/duel/battle_hooks.h"
#include "data/duel/game_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "engine/services/random.h"
#include "framework/audio/audio_manager.h"
#include "framework/start/preload_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/maps/map_manager.h"
#include "platform/analytics/stat_util.h"

namespace Duel {
namespace {

std::unique_ptr<Mode> modeOf(DuelType type) {
    switch (type) {
        case DuelType::Rank: return std::make_unique<RankMode>();
        case DuelType::Level: return std::make_unique<LevelMode>();
        case DuelType::TeamBattle: return std::make_unique<TeamMode>();
        default: return std::make_unique<FunMode>();
    }
}

struct Hooks final : BattleHooks {
    void onInit() override {
        PreloadManager::GetInstance().Register([] { Map::MapManager::GetInstance().Refresh(); });
        Game::GradeUpRewardManager::instance().OnInit();
        const bool knowsTheGame = UserDataManager::GetInstance().isGuideFinished;
        if (knowsTheGame) Common::StatUtil::onEvent("gt_7_homepagefinish");
        engine::the<engine::Scenes>().load(knowsTheGame ? "Main" : "Guide");
    }
    void startDuel() override { DuelManager::Instance().startDuel(); }
    void startRound() override { DuelManager::Instance().startRound(); }
    void rankSet() override { RankMode::drawMatch(); }
    void prepairRankPattern() override { RankMode::prepareRound(); }
};
const engine::Provided<BattleHooks, Hooks> provided;

}  // namespace

DuelManager& DuelManager::Instance() { return engine::the<DuelManager>(); }

void DuelManager::startDuel() { startDuel(modeOf(GameManager::Instance().duelType)); }

void DuelManager::startDuel(std::unique_ptr<Mode> mode) { mode_ = std::move(mode); }

Mode& DuelManager::mode() {
    if (!mode_) startDuel();
    return *mode_;
}

void DuelManager::startRound() {
    countRound();
    lineup = mode().draw();
    lineup.seed = unsigned(engine::the<engine::Random>().range(0, std::numeric_limits<int>::max()));
    publishLineup();
}

void DuelManager::followRound(const Lineup& drawn) {
    countRound();
    lineup = drawn;
}

void DuelManager::countRound() {
    GameManager& game = GameManager::Instance();
    const Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
    ++game.round;
    game.LeftUser = settings.isLeftCtrl;
    game.controllerType = settings.controllerType;
    Audio::AudioManager::Instance().PlayBGAudio();
}

void DuelManager::publishLineup() const {
    GameManager& game = GameManager::Instance();
    const Entrant &left = lineup.entrants.front(), &right = lineup.entrants.back();
    game.map = lineup.map;
    game.isOnePlayer = lineup.countHumans() == 1;
    game.AiLevel = right.aiLevel;
    game.player1Weapon = Common::StatUtil::currentWeapon() = left.weapon;
    game.player2Weapon = Common::StatUtil::currentWeaponR() = right.weapon;
    game.player1Suit = left.suit;
    game.player2Suit = right.suit;
}

}  // namespace Duel
