// What `GameManager` has the fight do and tell.
#include "battle/modes/rank_mode.h"
#include "battle/round/duel_manager.h"
#include "data/duel/battle_hooks.h"
#include "data/player/user_data_manager.h"
#include "engine/core.h"
#include "framework/start/preload_manager.h"
#include "meta/grade/grade_up_reward_manager.h"
#include "meta/maps/map_manager.h"
#include "platform/analytics/stat_util.h"

namespace {

// Answers GameManager's calls by passing them on to the duel manager and the rank mode, so that it
// depends on the BattleHooks interface alone.
struct Hooks final : BattleHooks {
    void onInit() override {
        PreloadManager::GetInstance().Register([] { Map::MapManager::GetInstance().Refresh(); });
        Game::GradeUpRewardManager::instance().OnInit();
        // A player who has not finished the guide is sent there, and the home page event is left
        // out.
        const bool knowsTheGame = UserDataManager::GetInstance().isGuideFinished;
        if (knowsTheGame) Common::StatUtil::onEvent("gt_7_homepagefinish");
        engine::the<engine::Scenes>().load(knowsTheGame ? "Main" : "Guide");
    }
    void startDuel() override { Duel::DuelManager::Instance().startDuel(); }
    void startRound() override { Duel::DuelManager::Instance().startRound(); }
    void rankSet() override { RankMode::drawMatch(); }
    void prepairRankPattern() override { RankMode::prepareRound(); }

    RoundFacts facts() const override {
        const Lineup& lineup = Duel::DuelManager::Instance().lineup;
        // Before a lineup is drawn there are no entrants, and front and back of an empty vector
        // are undefined.
        if (lineup.entrants.empty()) return {};
        // In a team round with more than two entrants, back is the last of them and not the
        // second.
        const Entrant &left = lineup.entrants.front(), &right = lineup.entrants.back();
        return {lineup.map, right.aiLevel, left.weapon, right.weapon, left.suit, right.suit, lineup.countHumans() == 1};
    }
};
// Being a global, it puts the hooks in place during static initialisation.
const engine::Provided<BattleHooks, Hooks> provided;

}  // namespace
