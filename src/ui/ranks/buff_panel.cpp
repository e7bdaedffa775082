/*
 * Draws the two boost tiles from the rank manager's state and opens the video dialog for the boost
 * that is tapped. Every refresh asks the manager anew and hands both boosts to the tiles, which
 * keep no state of their own. The dialog's start event leads to the same refresh, so a new boost
 * appears without waiting for the next tick.
 */
#include "ui/ranks/buff_panel.h"

#include <cmath>

#include "engine/services/wall_clock.h"
#include "meta/rank/rank_manager.h"
#include "ui/common.h"
#include "ui/ranks/buff_video_dialog.h"

namespace {

const engine::Registered<RankBuffTile> tile;
const engine::Registered<VyrRankPage> panel;

/// The second that is passing counts as gone: thirty minutes start at 29:59.
std::string getTimeSpanString(const Rank::RankBuffTime& buff) {
    constexpr long minute = 60;
    const long passed = std::lround((engine::the<engine::WallClock>().now() - buff.startTime).totalSeconds());
    // With maxMin 30 and 90 seconds passed, 1800 - 1 - 90 = 1709 seconds are left, shown as 28:29.
    // The floor of 0 keeps an expired span from showing negative figures.
    const long left = std::max(0L, buff.maxMin * minute - 1 - passed);
    return engine::format("{0:00}:{1:00}", left / minute, left % minute);
}

}  // namespace

void RankBuffTile::Show(const Rank::RankBuff& buff) {
    running->setActive(!buff.Over());
    idle->setActive(buff.Over());
    object->need<engine::Button>().setOn(buff.Over());  // another video would add nothing to a running boost
    if (buff.Over()) return;
    // What is not timed is cast to RankBuffCount without a check, so a third kind of boost would
    // need a branch of its own.
    if (const auto* const timed = dynamic_cast<const Rank::RankBuffTime*>(&buff)) {
        caption->setKey("Division/Title12");
        amount->setText(getTimeSpanString(*timed));
    } else {
        caption->setKey("Division/Title13");
        amount->setText(std::to_string(static_cast<const Rank::RankBuffCount&>(buff).count));
    }
}

void VyrRankPage::created() {
    refreshBySec();
    repeat(1, 1, &VyrRankPage::refreshBySec, engine::Clock::real);
}

void VyrRankPage::refreshBySec() {
    auto& ranks = Rank::RankManager::getInstance();
    honer->Show(ranks.getRankBuffByType(Rank::RankBuffType::KratosGlory));
    shelter->Show(ranks.getRankBuffByType(Rank::RankBuffType::KratosAegis));
}

void VyrRankPage::Offer(Rank::RankBuffType type) {
    const auto dialog = ui::openDialog<VyrRankBuffRewardVideo>(rankBuffBuyLayer);
    dialog->init(type);
    dialog->onStarted.add(this, &VyrRankPage::refreshBySec);
}
