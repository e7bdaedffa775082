/*
 * Shows a tween at a given time by splitting that time into a round and a share of it. A plain
 * tween hands the eased share to its show function; a sequence turns it into a time within the
 * round and passes it to its pieces, in order when going forward and in reverse when going back.
 * The pieces are playbacks themselves, so sequences can nest.
 */
#include "engine/core/inner/playback.h"

#include <ranges>

namespace engine {

Playback::Playback(Tween tween) : tween_(std::move(tween)) {
    for (const Tween& piece : tween_.pieces) pieces_.emplace_back(piece);
}

bool Playback::showAt(double passed, const GoesOn& goesOn) {
    if (passed == end || tween_.seconds <= 0 || (tween_.loops >= 0 && passed + timeSlack >= length())) {
        // An endless tween has negative loops, so the larger value keeps the round it had reached.
        showRound(std::max(tween_.loops - 1, round_), 1, goesOn);
        return true;
    }
    // With rounds of 0.5 s, 1.2 s gives round 2 and share 0.4. At 0.999999 s the slack already
    // gives round 2, and the share, slightly below zero, is lifted to 0.
    const int round = int((passed + timeSlack) / tween_.seconds);
    if (round > round_) showRound(round_, 1, goesOn);  // a sequence gets to finish before it starts over
    showRound(round, float(std::max(0.0, passed / tween_.seconds - round)), goesOn);
    return false;
}

void Playback::showRound(int round, float share, const GoesOn& goesOn) {
    if (!goesOn()) return;
    if (round > round_ && tween_.loop != Loop::yoyo) rewind();
    round_ = round;
    const bool backwards = tween_.loop == Loop::yoyo && round % 2 == 1;
    const float shown = eased(tween_.ease, backwards ? 1 - share : share);
    if (tween_.show) return tween_.show(shown + (tween_.loop == Loop::incremental ? float(round) : 0));

    // Infinity less any finite delay is still infinity, so a full share brings the pieces to their
    // end whatever rounding did to their lengths.
    const double time = shown >= 1 ? end : shown * tween_.seconds;
    if (time < std::exchange(time_, time)) goBack(time, goesOn);
    else if (!backwards) goForward(time, goesOn);
}

void Playback::goForward(double time, const GoesOn& goesOn) {
    for (Playback& piece : pieces_) {
        const double passed = time - piece.tween_.delay;
        if (piece.finished_ || passed + timeSlack < 0 || piece.tween_.target.lost()) continue;
        piece.begun_ = true;
        if (!piece.showAt(std::max(passed, 0.0), goesOn) || !goesOn() || std::exchange(piece.finished_, true)) continue;
        if (piece.tween_.done) piece.tween_.done();
    }
}

void Playback::goBack(double time, const GoesOn& goesOn) {
    for (Playback& piece : std::views::reverse(pieces_)) {
        const double passed = time - piece.tween_.delay;
        if (!piece.begun_ || passed > piece.length() || piece.tween_.target.lost()) continue;
        piece.finished_ = false;
        piece.begun_ = passed > 0;
        piece.showAt(std::max(passed, 0.0), goesOn);
    }
}

void Playback::rewind() {
    time_ = 0;
    for (Playback& piece : pieces_) {
        piece.begun_ = piece.finished_ = false;
        piece.round_ = 0;
        piece.rewind();
    }
}

}  // namespace engine
