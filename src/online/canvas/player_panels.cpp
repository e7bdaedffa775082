/*
 * Fills and moves the panels of the two players. The shared base puts in portrait, name and stars
 * from the player's record. The head panel adds the slide and the flight of a newly won star, the
 * result panel the outcome. SetPlayerData sets the stars at once, while DoStarTween animates a
 * single one.
 */
#include "online/canvas/player_panels.h"

#include "online/session/player_object.h"
#include "ui/common.h"
#include "ui/common/widgets/portrait.h"

using namespace engine;

namespace {

const Registered<FusionGamingPlayerHeadUI> registeredHead;
const Registered<FusionGamingPlayerResultUI> registeredResult;

constexpr float aboveScreen = 160;

}  // namespace

void online::PlayerPanel::SetPlayerData(const PlayerObject* player) {
    object->setActive(player);
    if (!player) return;
    const Card& card = player->card();
    portrait->show(card.HeadIconID, card.FrameID, card.PendantID);
    txtName->setText(card.PlayerName);
    SetStart(player->playerScore);
}

// Counts down along the list: with 2 of 3 stars the tests are 2 > 0, 1 > 0 and 0 > 0, so the first
// two are lit and the last is not.
void online::PlayerPanel::SetStart(int StarCount) {
    for (const Rect* const star : imgStarList) star->object->setActive(StarCount-- > 0);
}

// The running slide is cancelled first, or two would pull at the same position. The head is
// switched on for either direction, so that its motion can be seen, and switched off only once it
// has gone.
void FusionGamingPlayerHeadUI::slide(bool intoSight, float seconds) {
    sliding_.cancel();
    objHead->object->setActive(true);
    sliding_ =
        play(tween::part(*objHead, &Rect::at, &Vec2::y, intoSight ? 0 : aboveScreen, seconds).then([this, intoSight] {
            objHead->object->setActive(intoSight);
        }));
}

void FusionGamingPlayerHeadUI::DoStarTween(int starIndex) {
    Rect& star = *imgStarList.at(std::size_t(starIndex));
    Object& look = *star.object;
    look.setActive(true);
    look.setScale({1, 1});
    // The star jumps to the start in world terms, then flies to a local position of zero, which is
    // its own empty place.
    star.setWorld(starTweenPos->world());
    play(Sequence()
             .append(tween::scale(look, {6, 6}, 0.1f))
             .wait(0.1f)
             .append(tween::value(star, &Rect::at, {}, 0.5f))
             .join(tween::scale(look, {1, 1}, 0.5f))
             .append(tween::scale(look, {1.5f, 1.5f}, 0.25f))
             .append(tween::scale(look, {1, 1}, 0.25f))
             .tween());
}

void FusionGamingPlayerResultUI::SetResult(bool isWin) {
    objResultWin->setActive(isWin);
    objResultLose->setActive(!isWin);
    txtResult->setText(isWin ? "+1" : "-1");
}
