/*
 * Turns poses into whole numbers of a chosen grain and packs a step's reports into bits. A body
 * close to the last one written is stored as a difference from it, others in full. `read` must
 * take the same fields in the same order and widths as `write` puts them, and move `last` on at
 * the same points.
 */
#include "engine/network/pose/report.h"

namespace engine::poses {
namespace {

// Bits for the whole metres, sign included.
constexpr int nearBits = 2;
constexpr int farBits = 8;
// Eight signed bits hold -128 to 127 whole metres, so the clamp keeps a far position from wrapping
// round.
constexpr float farthest = 127;

}  // namespace

PackedPose PackedPose::of(Vec2 position, float angle, Grain grain) {
    const auto units = [&](float metres) {
        return int(std::lrint(std::clamp(metres, -farthest, farthest) * float(1 << grain.metreBits)));
    };
    const int turn = 1 << grain.turnBits;
    // The mask wraps the angle into one turn: with 8 turn bits, -90 degrees gives -64, is stored
    // as 192 and opens as 270.
    return {units(position.x), units(position.y), int(std::lrint(angle / 360 * float(turn)) & (turn - 1))};
}

Pose PackedPose::open(Grain grain) const {
    return {Vec2{float(x), float(y)} / float(1 << grain.metreBits), float(turn) * 360 / float(1 << grain.turnBits)};
}

// For each body: 0 as before; 11 near; 101 far, and whether a count of teleports follows; 100 hidden.
void write(BitWriter& out, std::span<const Report> reports, Grain grain) {
    // With 6 metre bits this is 128 units, or 2 m, and differences of -127 to 127 fit the 8 signed
    // bits of a near pose.
    const int reach = 1 << (grain.metreBits + nearBits - 1);
    PackedPose last;
    out.putCount(int(reports.size()));
    for (const auto& [kind, pose, teleports] : reports) {
        out.put(kind != Report::asBefore, 1);
        if (kind == Report::asBefore) continue;
        const int x = pose.x - last.x, y = pose.y - last.y;
        // The near form has no room for a teleport count, so a body that has one is written as
        // far.
        const bool near = kind == Report::there && !teleports && std::abs(x) < reach && std::abs(y) < reach;
        out.put(near, 1);
        if (!near) {
            out.put(kind == Report::there, 1);
            if (kind == Report::hidden) continue;
            out.put(teleports.has_value(), 1);
            if (teleports) out.put(*teleports, teleportBits);
        }
        const int bits = grain.metreBits + (near ? nearBits : farBits);
        out.put(near ? x : pose.x, bits);
        out.put(near ? y : pose.y, bits);
        out.put(pose.turn, grain.turnBits);
        last = pose;
    }
}

std::vector<Report> read(BitReader& in, Grain grain) {
    // Bits missing at the end read as zeros, which leaves the remaining bodies with their default
    // report.
    std::vector<Report> reports(std::size_t(in.getCount()));
    PackedPose last;
    for (auto& [kind, pose, teleports] : reports) {
        if (!in.get(1)) continue;
        const bool near = in.get(1);
        kind = near || in.get(1) ? Report::there : Report::hidden;
        if (kind == Report::hidden) continue;
        if (!near && in.get(1)) teleports = in.get(teleportBits);
        const int bits = grain.metreBits + (near ? nearBits : farBits);
        pose.x = in.getSigned(bits) + (near ? last.x : 0);
        pose.y = in.getSigned(bits) + (near ? last.y : 0);
        pose.turn = in.get(grain.turnBits);
        last = pose;
    }
    return reports;
}

}  // namespace engine::poses
