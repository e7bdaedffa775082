#include "line_meter.h"

#include "battle/fighter/player_root.h"
#include "battle/round/game_begin.h"
#include "battle/round/vyr_game_end_ctrl.h"
#include "data/duel/game_manager.h"
#include "engine/physics/body.h"

namespace workbench {
namespace {

using engine::Vec2;

constexpr int stepsInSecond = 50;

float distanceToStretch(Vec2 point, Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    const float share = way.isZero() ? 0 : std::clamp(dot(point - from, way) / dot(way, way), 0.f, 1.f);
    return distance(point, from + way * share);
}

}  // namespace

void LineMeter::step() {
    if (steps_++ == 0) bytesAtGo_ = {ring_.bytesSent(0), ring_.bytesSent(1)};
    for (const int index : {0, 1}) follow(index);
}

void LineMeter::follow(int index) {
    const int decider = ring_.deciderOf(index);
    const Fighter &original = ring_.fighter(decider, index), &copy = ring_.fighter(1 - decider, index);
    if (!original.alive() || !copy.alive()) return;

    std::deque<Places>& path = paths_[index];
    std::ranges::transform(original.parts(), path.emplace_back().begin(), &engine::Body::position);
    if (path.size() <= stepsInSecond) return;
    path.pop_front();
    for (int part = 0; part < bodyPartCount; ++part, ++samples_) {
        const Vec2 place = copy.parts()[part]->position();
        float nearest = std::numeric_limits<float>::max();
        for (std::size_t i = 1; i < path.size(); ++i)
            nearest = std::min(nearest, distanceToStretch(place, path[i - 1][part], path[i][part]));
        off_ += nearest;
    }
}

bool LineMeter::agree() {
    const auto verdict = [&](int seat) {
        const engine::Device::Use use(ring_.device(seat));
        const std::optional<RoundResult>& result = ring_.begin(seat).gameEndCtrl->result();
        const GameManager& game = GameManager::Instance();
        return std::tuple(result ? result->winningTeam : -1, game.GaucheVictory, game.DroiteVictory,
                          ring_.fighter(seat, 0).health(), ring_.fighter(seat, 1).health());
    };
    return verdict(0) == verdict(1);
}

LineFigures LineMeter::finish() {
    LineFigures figures{.offPath = std::round(float(off_ / std::max(samples_, 1)) * 1000) / 1000};
    for (const int seat : {0, 1})
        figures.bytesPerSecond.push_back(
            int((ring_.bytesSent(seat) - bytesAtGo_[seat]) * stepsInSecond / std::size_t(std::max(steps_, 1))));
    for (int step = 0; step < 2 * stepsInSecond; ++step) ring_.step();
    figures.agree = agree();
    return figures;
}

}  // namespace workbench
