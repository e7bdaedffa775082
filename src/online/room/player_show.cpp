/*
 * Draws a player's card into his place and remembers it, so that the page can call Show each frame
 * at little cost. An equal card ends the call; one that differs elsewhere leaves the figure's
 * dress alone.
 */
#include "online/room/player_show.h"

#include "data/duel/suit.h"
#include "ui/common.h"
#include "ui/common/widgets/portrait.h"
#include "ui/stage/preview/player_spine.h"

static const engine::Registered<OnlinePlayerShowUI> registered;

void OnlinePlayerShowUI::Show(const online::Card& card, bool isOwn) {
    const std::optional<online::Card> before = std::exchange(shown_, card);
    if (before == card) return;
    portrait->show(card.HeadIconID, card.FrameID, card.PendantID);
    txtName->setText(card.PlayerName);
    _txtScore->setText(std::to_string(card.playerRankPoint));
    _editorImg->setActive(card.IsEdit && !isOwn);
    readyMark->setActive(card.IsReady);
    _playerSpine->SetSpineRaycast(isOwn && !card.IsReady);

    // The tuples hold references into the two cards, so nothing is copied for the comparison.
    const auto look = [](const online::Card& of) { return std::tie(of.SkinIndex, of.WeaponIndex, of.ColorIndex); };
    if (before && look(*before) == look(card)) return;
    _playerSpine->Dress(Suit(card.SkinIndex, card.SkinIndex, card.ColorIndex), card.WeaponIndex);
    // At the first showing there is no earlier look, and the figure is dressed without a hop.
    if (before) _playerSpine->Hop();
}
