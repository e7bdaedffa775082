#include "engine/network/pose_sync.h"

#include "engine/core/device.h"
#include "engine/network/link.h"
#include "engine/physics/physics.h"

namespace engine {
namespace {

constexpr int stampBits = 16;
constexpr int addressBits = 5;
constexpr int noMoreGroups = (1 << addressBits) - 1;
static_assert(Address::count <= noMoreGroups);

constexpr std::size_t roomForPoses = net::longestMessage - 20;
constexpr std::size_t longestReport = 8;

// Bytes in a step that an online player's fighter and weapon may take. Beyond them, what the weapon has let fly is told
// only in every third step.
constexpr int usualBytes = 63;
constexpr int mostSaved = 100, mostOwed = 2000;
constexpr int thinning = 3;

poses::Grain grainAt(std::size_t address) {
    const std::size_t kind = address / Address::indexes;
    return kind == Address::fighter  ? poses::fighterGrain
           : kind == Address::weapon ? poses::weaponGrain
                                     : poses::mapGrain;
}

}  // namespace

PoseSync::PoseSync(Link& link) : link_(link), openedInStep_(device().steps()) {
    the<Physics>();  // so that it listens first
    device().onTick.add(this, &PoseSync::beforePhysics);
    device().onPhysics.add(this, &PoseSync::afterPhysics);
    device().onSend.add(this, &PoseSync::send);
}

PoseSync::~PoseSync() {
    for (Part& part : parts_) part.copies.release();
}

// From the link's opening, so that a fight does not depend on how long its devices have been running.
std::int64_t PoseSync::steps() const { return device().steps() - openedInStep_; }

void PoseSync::findBodies() {
    for (std::size_t address = 0; address < parts_.size(); ++address) {
        Part& part = parts_[address];
        Group* const group = link_.groups()[address];
        if (part.group != group || part.group.lost()) part = {.group = group};
        if (!group) continue;
        for (const auto& objects = group->objects(); part.objects < objects.size(); ++part.objects) {
            Body* const body = objects[part.objects] ? objects[part.objects]->get<Body>() : nullptr;
            if (!body) continue;
            if (group->decides()) part.originals.emplace_back(*body);
            else part.copies.add(*body);
        }
    }
}

// The guest on the LAN strikes nobody, so his copies need no force of their own and can lie exactly on their paths.
bool PoseSync::steers() const { return link_.rule() == Link::Rule::ownersDecide; }

// Each of two interlaced figures hangs on the other's copy, which does not fall before its original does: they would
// hover, or climb. So a copy that bears somebody in the air for long gives way downwards.
float PoseSync::sagOfFigure() {
    constexpr int patience = 12, longest = 42;
    constexpr float sagPerStep = 0.03f;
    const auto partOf = [&](Address::Kind kind, int seat) -> const Part& { return parts_[Address{kind, seat}.byte()]; };
    const int other = 1 - link_.seat();
    const poses::Copies& figure = partOf(Address::fighter, other).copies;
    const bool hangs = (figure.lean() || partOf(Address::weapon, other).copies.lean()) && !figure.stand() &&
                       std::ranges::none_of(partOf(Address::fighter, link_.seat()).originals, &poses::Original::stands);
    hanging_ = std::clamp(hanging_ + (hangs ? 1 : -2), 0, longest);
    return float(std::max(hanging_ - patience, 0)) * sagPerStep;
}

void PoseSync::beforePhysics() {
    findBodies();
    const double when = clock_.advance(steps()) - (steers() ? 0 : 1);
    const float sag = steers() ? sagOfFigure() : 0;
    for (Part& part : parts_)
        if (part.group)
            part.copies.aim(when, clock_.newest(), part.group->address().kind >= Address::fighter ? sag : 0);
    if (!steers()) return;

    // A figure is placed as a whole, with its weapon, or its joints would fling what was left behind.
    std::array<bool, Address::indexes> lost{};
    for (Part& part : parts_) {
        if (!part.group) continue;
        const auto [kind, index] = part.group->address();
        if (kind == Address::fighter) lost[std::size_t(index)] = part.copies.astray();
        part.copies.steer(kind >= Address::fighter && lost[std::size_t(index)]);
    }
}

void PoseSync::afterPhysics() {
    for (Part& part : parts_) part.copies.place(!steers());
}

void PoseSync::send() {
    if (!device().inStep()) return;
    findBodies();
    if (std::ranges::all_of(parts_, [](const Part& part) { return part.originals.empty(); })) return;

    const bool isSparing = steers() && saved_ < 0 && steps() % thinning != 0;
    saved_ = std::clamp(saved_ + usualBytes, -mostOwed, mostSaved);
    poses::BitWriter out;
    out.put(int(steps() & 0xffff), stampBits);
    for (std::size_t address = 0; address < parts_.size(); ++address) {
        const std::size_t kind = address / Address::indexes, before = out.size();
        reports_.clear();
        std::size_t bytes = out.size() + parts_[address].originals.size() / 8, told = 0;
        for (poses::Original& original : parts_[address].originals) {
            if (bytes > roomForPoses) break;
            reports_.push_back(original.report(grainAt(address), isSparing && kind == Address::weapon));
            if (reports_.back().kind == poses::Report::asBefore) continue;
            told = reports_.size();
            bytes += longestReport;
        }
        if (told == 0) continue;
        out.put(int(address), addressBits);
        poses::write(out, std::span(reports_).first(told), grainAt(address));
        if (kind != Address::map) saved_ -= int(out.size() - before);
    }
    out.put(noMoreGroups, addressBits);

    wire::Writer entry{{entryMark}};
    entry.write(out.finish());
    link_.post(net::Lane::quick, entry.bytes);
}

void PoseSync::take(std::span<const std::uint8_t> entry) {
    poses::BitReader in(entry);
    const int stamp = in.get(stampBits);
    std::array<std::vector<poses::Report>, Address::count> reports;
    for (int address = in.get(addressBits), before = -1; address != noMoreGroups; address = in.get(addressBits)) {
        if (address <= std::exchange(before, address) || address >= Address::count)
            throw wire::Damaged("no such group");
        reports[std::size_t(address)] = poses::read(in, grainAt(std::size_t(address)));
    }
    if (!in.atEnd()) throw wire::Damaged("poses of the wrong length");

    // What arrives in a frame is there for the next step.
    const std::optional<std::int64_t> step = clock_.arrived(stamp, steps() + !device().inStep());
    if (!step) return;
    findBodies();
    for (std::size_t address = 0; address < parts_.size(); ++address)
        parts_[address].copies.take(*step, reports[address], grainAt(address));
}

}  // namespace engine
