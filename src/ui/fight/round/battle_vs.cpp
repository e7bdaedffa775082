/*
 * Builds a coloured stripe for each side and times the show at the start of a round.
 * InitByGameBegin lets the band and the first shout come and go within the given seconds, with
 * ticks spread over them; Go then pops up its own shout and switches the whole object off.
 * InitByGameBegin must come first, since it restarts the object and shrinks rectGo to nothing.
 */
#include "ui/fight/round/battle_vs.h"

#include "battle/controls/two_hand_controller.h"
#include "battle/round/game_begin.h"
#include "data/duel/game_manager.h"
#include "framework/audio/audio_manager.h"
#include "ui/common.h"
#include "ui/fight/round/score_board.h"
#include "ui/fight/round/sides.h"

using namespace engine;

namespace {

const Registered<BattleVS> registered;

constexpr float slideSeconds = 0.25f;
constexpr float goSeconds = 0.35f;                      // at its full size
constexpr float bandAway = 340;                         // above the screen
constexpr float crowdedGap = 30, crowdedScale = 0.66f;  // heads and score of three or four sides
constexpr float roomForPause = 56;
constexpr const char* ticks[] = {"tick3", "tick2", "tick1"};

// Lasts the standing time plus two slides: for Go 0.35 + 2 * 0.25 = 0.85 seconds. The scale is
// zeroed right away, so the shout is not seen at full size before its tween begins.
Tween popUp(Object& shout, float standing) {
    shout.setScale({});
    return Sequence()
        .append(tween::scale(shout, {1, 1}, slideSeconds).eased(Ease::outBack))
        .wait(standing)
        .append(tween::scale(shout, {}, slideSeconds).eased(Ease::inBack))
        .tween();
}

}  // namespace

void BattleVS::SetPlayerData(const std::vector<Side>& sides) {
    stripes->destroyChildren();
    // There must be at least one side, and each needs a member, whose colour the stripe takes.
    // With three sides the middle stripe runs from a third to two thirds of the width.
    const float share = 1.f / float(sides.size());
    // From right to left, so that each stripe's slanted edge lies over its neighbour.
    for (std::size_t i = sides.size(); i-- > 0;) {
        const bool last = i + 1 == sides.size();
        Object& copy = stamp(*stripe, *stripes);
        Rect& rect = copy.need<Rect>();
        rect.anchorMin.x = share * float(i);
        rect.anchorMax.x = share * float(i + 1);
        Image& colour = copy.find("Colour")->need<Image>();
        colour.colour = sides[i].members.front().colour();
        if (last) colour.picture = "pieces/vs_right";
        copy.find("Slash")->setActive(!last);

        SideView& view = *copy.below<SideView>();
        // Only in a pair does the right side face the left; three or four sides all look the same
        // way and are shrunk instead.
        view.Show(sides[i], last && sides.size() == 2);
        if (sides.size() == 2) continue;
        view.object->need<Row>().gap = crowdedGap;
        view.object->setScale({crowdedScale, crowdedScale});
        if (last) view.object->need<Rect>().at.x = -roomForPause;
    }
    roundLabel->setKey("Label/Fight/Round", {std::to_string(GameManager::Instance().round)});
}

void BattleVS::InitByGameBegin(const std::vector<Side>& sides, float seconds) {
    object->restart();
    SetPlayerData(sides);
    oneStickTip->setActive(GameBegin::lineup().countHumans() > 0 && !TwoHandController::GetInstance().isTwoHand);
    rectGo->setScale({});
    // Both slides are taken out of the total: of 3 seconds, 2.5 are left to stand. The total
    // should therefore not be under 0.5.
    const float standing = seconds - 2 * slideSeconds;
    play(popUp(*rectReady, standing));

    band->at.y = bandAway;
    play(Sequence()
             .append(tween::part(*band, &Rect::at, &Vec2::y, 0, slideSeconds).eased(Ease::outCubic))
             .wait(standing)
             .append(tween::part(*band, &Rect::at, &Vec2::y, bandAway, slideSeconds).eased(Ease::inQuad))
             .tween());

    // With 3 seconds the ticks sound at 0, 1 and 2. None falls on the end, where Go plays its own
    // sound.
    const float beat = seconds / float(std::size(ticks));
    for (std::size_t i = 0; i < std::size(ticks); ++i)
        after(beat * float(i), [i] { Audio::AudioManager::Instance().PlayAudioEffect(ticks[i]); });
}

void BattleVS::Go() {
    Audio::AudioManager::Instance().PlayAudioEffect("go");
    // Switching off waits for the shout to shrink away; done at once, it would hide the shout as
    // well.
    play(popUp(*rectGo, goSeconds).then([this] { object->setActive(false); }));
}
