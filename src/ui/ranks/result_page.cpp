/*
 * Shows how a rank match ended, then starts another or returns to the scene "Main". Victory and
 * defeat differ only in the layout that is opened; the class and its filling are the same. Both
 * ways on ignore taps until the delay begun in init has passed, while the score details can be
 * opened at once.
 */
#include "ui/ranks/result_page.h"

#include "battle/round/game_begin.h"
#include "data/duel/game_manager.h"
#include "data/player/player_data_base.h"
#include "meta/rank/rank_manager.h"
#include "ui/common.h"
#include "ui/ranks/openers.h"
#include "ui/ranks/score_detail_dialog.h"

namespace {

const engine::Registered<VyrResultPage> registered;

constexpr float deafSeconds = 0.5f;
constexpr ui::ScoreColours onDark{.gain = engine::Colour::hex(0xFFE35B), .loss = engine::Colour::hex(0xF5725E)};

}  // namespace

void UIHandler::ShowRankSuccessView() { ui::openBeneathDialogs<VyrResultPage>("UI/Rank/SuccessResultPage")->init(); }

void UIHandler::ShowRankFailView() { ui::openBeneathDialogs<VyrResultPage>("UI/Rank/FailedResultPage")->init(); }

void VyrResultPage::init() {
    const auto& ranks = Rank::RankManager::getInstance();
    // Without point entries there would be nothing to list, so the way to the details is hidden.
    _objDetail->setActive(!ranks.GetRankPointInfos().empty());
    ui::renderScoreText(*_txtDivisionScore, ranks.ballteEndScore(), onDark);
    if (ranks.getRankAddRate() > 0) _txtScoreBuf->setText(engine::format("+{0}%", ranks.getRankAddRate()));
    // Requested on opening, so it does not depend on which way the player leaves.
    PlayerDataBase::Instance().SaveToCould();
    after(deafSeconds, &VyrResultPage::showReward, engine::Clock::real);
}

void VyrResultPage::continueDuel() {
    if (!_isClickContinue) return;
    GameManager& game = GameManager::Instance();
    game.rankSet();
    // No scene is loaded on this path, so the old match's wins and round have to be cleared by
    // hand before ReEnter.
    game.GaucheVictory = game.DroiteVictory = game.round = 0;
    Rank::RankManager::getInstance().gameStart();
    GameBegin::GetInstance()->ReEnter();
    object->destroy();
}

void VyrResultPage::OnClickBack() {
    if (_isClickContinue) engine::the<engine::Scenes>().load("Main");
}

void VyrResultPage::showScoreDetail() {
    ui::openUnder<TolvanerUI::VyrScoreDetailDialogCtrl>(object->parent(), "UI/Rank/ScoreDetailDialog")
        ->initScoreDetail(Rank::RankManager::getInstance().GetRankPointInfos());
}
