#include "engine/visual/pictures.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <utility>

#include "engine/core/device.h"
#include "engine/core/log.h"

namespace engine {
namespace {

constexpr float sameDensity = 1e-4f;  // as a share: a tenth of a pixel over a thousand
constexpr float sharpEnough = 1.2f;   // pixels of a turned picture for each one on the screen
constexpr float roomToGrow = 2.5f;
constexpr float longestSide = 4096;    // what every graphics card takes
constexpr float quickPixels = 150000;  // are made in a few milliseconds
/// A frame that lacks so much shows another map or page.
constexpr std::size_t newPlaceBytes = 16 << 20;

/// Locked things are paler as well as grey: 0.70 x brightness + 52.
void makeGrey(draw::Picture& picture) {
    for (draw::Level& level : picture.levels)
        for (std::uint32_t& pixel : level.pixels) {
            const std::uint32_t opacity = pixel >> 24;
            const float light =
                0.3f * float(pixel >> 16 & 255) + 0.59f * float(pixel >> 8 & 255) + 0.11f * float(pixel & 255);
            // The channels are already multiplied by the opacity, so the 52 is scaled by it too,
            // and the cap keeps the grey from exceeding it. Opaque white becomes 230 and opaque
            // black 52; black at opacity 128 becomes 26.
            const auto grey =
                std::min(opacity, std::uint32_t(0.7f * light + 52.f * float(opacity) / 255));  // premultiplied
            pixel = opacity << 24 | grey << 16 | grey << 8 | grey;
        }
}

/// Repeats the middle column of a picture.
draw::Picture widened(const draw::Picture& narrow, float density, int width) {
    const draw::Level& from = narrow.levels.front();
    const int height = int(std::lround(narrow.box.h * density));
    draw::Level wide{.width = width + 2, .height = height + 2, .pitch = width + 3, .density = density, .pixels = {}};
    wide.pixels.reserve(std::size_t(wide.pitch) * (height + 3));
    for (int y = 0; y < height + 3; ++y) {
        const int row = std::min(y * from.height / (height + 2), from.height - 1);
        wide.pixels.insert(wide.pixels.end(), wide.pitch, from.pixels[std::size_t(row) * from.pitch + from.width / 2]);
    }
    wide.opaque = from.opaque;
    draw::Picture picture{{0, 0, float(width) / density, float(height) / density}, draw::Rim::solid, {}};
    picture.levels.push_back(std::move(wide));
    return picture;
}

float highestDensity(const draw::Box& box) { return (longestSide - 4) / std::max(box.w, box.h); }

// Solves density x density x w x h = `quickPixels`: a box of 600 by 1000 gets 0.5, which is 300 by
// 500 pixels.
float quickDensity(const draw::Box& box) {
    return std::min(std::sqrt(quickPixels / (box.w * box.h)), highestDensity(box));
}

}  // namespace

bool Pictures::Made::busy() const {
    return making.valid() && making.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
}

Pictures::Made* Pictures::Source::exactly(Kind kind, float density) {
    const auto found = std::ranges::find_if(made, [&](const Made& each) {
        const bool anySize = !scalable() && kind.use != Use::strip;
        return each.kind == kind && (anySize || std::fabs(each.density - density) <= density * sameDensity);
    });
    return found == made.end() ? nullptr : &*found;
}

Pictures::Made* Pictures::Source::densest(Kind kind, bool butNotBusy) {
    Made* best = nullptr;
    for (Made& each : made)
        if (each.kind == kind && (!best || each.density > best->density) && !(butNotBusy && each.busy())) best = &each;
    return best;
}

// Screens ask for the same few sizes again and again; the camera never comes to rest at the same size twice.
bool Pictures::Source::hasReplaced(const Made& old) const {
    const auto isNewer = [&](const Made& other) { return other.kind == old.kind && other.drawn > old.drawn; };
    return (old.kind.use == Use::still || old.kind.use == Use::moving) && std::ranges::any_of(made, isNewer);
}

// An empty `file` makes `reportedIfMissing` answer none from now on, and `reported` keeps it from
// adding a second message.
void Pictures::Source::giveUp(const std::runtime_error& error) {
    logError(error.what());
    file.clear();
    reported = true;
}

Pictures::Source& Pictures::sourceOf(const std::string& name) {
    const auto [at, isNew] = sources_.try_emplace(name);
    Source& source = at->second;
    if (!isNew) return source;
    // Searched on the first request only. An SVG wins over a PNG of the same name, but if its box
    // cannot be read the loop goes on to the PNG.
    for (const char* const ending : {".svg", ".png"}) {
        const std::string file = device().assetFile(name + ending);
        if (std::error_code error; !std::filesystem::is_regular_file(file, error)) continue;
        try {
            source.box = draw::readBox(file);
            source.file = file;
            break;
        } catch (const std::runtime_error& error) {
            source.giveUp(error);
        }
    }
    return source;
}

Pictures::Source* Pictures::reportedIfMissing(const std::string& name) {
    if (name.empty()) return nullptr;
    Source& source = sourceOf(name);
    if (!source.file.empty()) return &source;
    if (!std::exchange(source.reported, true)) logWarning("no picture \"" + name + "\"");
    return nullptr;
}

Pictures::Made& Pictures::begin(Source& source, Kind kind, float density, std::launch when) {
    const bool scalable = source.scalable();
    draw::Picture plan = scalable ? draw::planSvg(source.box, density, kind.rim) : draw::planPng(source.box, kind.rim);
    if (kind.use == Use::screen) plan.box = {-plan.box.w / 2, -plan.box.h / 2, plan.box.w, plan.box.h};
    Made& made = source.made.emplace_back(Made{kind, density, std::move(plan)});
    begunBytes_ += made.picture.bytes();
    // The job may run later and on another thread. It takes its own copy of the file name, since
    // `giveUp` clears the source's, and refers to the picture in place, which a list never moves.
    const auto make = [=, file = source.file, &picture = made.picture] {
        if (scalable) draw::drawSvg(file, picture);
        else draw::drawPng(file, picture);
        if (kind.grey) makeGrey(picture);
        if (kind.use == Use::strip) picture = widened(picture, density, kind.width);
    };
    if (kind.use == Use::strip) make();  // its sizes change
    else made.making = std::async(when, make);
    return made;
}

// `get` runs a put-off making on this thread, passes on its exception and leaves the future
// invalid, so a second call does nothing.
void Pictures::await(Source& source, Made& made) {
    try {
        if (made.making.valid()) made.making.get();
    } catch (const std::runtime_error& error) {
        source.giveUp(error);
    }
}

const draw::Picture* Pictures::foundOrMade(Source& source, Made* found, Kind kind, float density, Made* standIn) {
    const bool mayWait = ahead_ || (sideBySide_ && standIn);
    begunAhead_ |= ahead_ && !found;
    try {
        // Deferred work starts at the first `wait` or `get`: in `await` just below, or after
        // composing in `sideBySide`.
        if (!found) found = &begin(source, kind, density, mayWait ? std::launch::async : std::launch::deferred);
    } catch (const std::runtime_error& error) {
        source.giveUp(error);
        return nullptr;
    }
    found->drawn = now_;
    if (ahead_) return &found->picture;
    if (mayWait && found->busy()) return foundOrMade(source, standIn, kind, density);
    if (!sideBySide_) await(source, *found);
    else if (found->making.valid() && !std::ranges::count(awaited_, std::pair(&source, found)))
        awaited_.emplace_back(&source, found);
    return source.file.empty() ? nullptr : &found->picture;
}

void Pictures::sideBySide(const std::function<void()>& composing) {
    ++now_;
    begunBytes_ = 0;
    sideBySide_ = true;
    composing();
    sideBySide_ = false;
    // Before the new ones get their pixels: the last map's and the next one's together would take too much.
    if (begunBytes_ > newPlaceBytes) forgetThoseBefore(now_);
    // `wait` on a deferred future runs the making on the thread that calls it, so the crew shares
    // out the work itself. Exceptions stay in the futures until `await` takes them on this thread.
    // A single picture needs no crew: `await` makes it.
    if (awaited_.size() > 1) {
        if (!crew_) crew_.emplace(draw::Crew::usualSize());
        crew_->share(int(awaited_.size()), [this](int i) { awaited_[std::size_t(i)].second->making.wait(); });
    }
    for (const auto& [source, made] : std::exchange(awaited_, {})) await(*source, *made);
}

bool Pictures::ahead(const std::function<void()>& composing) {
    ahead_ = true;
    composing();
    ahead_ = false;
    // Tells whether something had to be begun, not whether it is finished: a second run over the
    // same pictures gives false even while they are still being made.
    return std::exchange(begunAhead_, false);
}

void Pictures::finish() {
    for (auto& [name, source] : sources_)
        for (Made& made : source.made) await(source, made);
}

const draw::Picture* Pictures::get(const std::string& name, float density, bool grey) {
    Source* const source = reportedIfMissing(name);
    const Kind kind{.use = Use::screen, .grey = grey};
    return source ? foundOrMade(*source, source->exactly(kind, density), kind, density) : nullptr;
}

const draw::Picture* Pictures::strip(const std::string& name, float density, int width) {
    Source* const source = reportedIfMissing(name);
    const Kind kind{.use = Use::strip, .rim = draw::Rim::solid, .width = width};
    return source ? foundOrMade(*source, source->exactly(kind, density), kind, density) : nullptr;
}

const draw::Picture* Pictures::moving(const std::string& name, float density, bool grey) {
    Source* const source = reportedIfMissing(name);
    if (!source) return nullptr;
    const Kind kind{.use = Use::moving, .grey = grey};
    // A frame does not wait for a large picture: a coarse one comes first, and stands in while the sharp one is made.
    Made* const standIn = source->densest(kind, true);
    const float highest = sideBySide_ && !standIn ? quickDensity(source->box) : highestDensity(source->box);
    Made* found = source->densest(kind);
    // An SVG is made for 3 times the density, so one made for density 1 serves until 2.5. Inside
    // `sideBySide` the first one may be coarser: a box of 600 by 1000 gets 0.5, and as that is
    // below 1.2 the next frame begins one of 3 and shows the coarse one meanwhile. A PNG has the
    // same pixels at every size, so the one found is kept.
    if (found && source->scalable() && found->density < std::min(density * sharpEnough, highest)) found = nullptr;
    return foundOrMade(*source, found, kind, std::min(density * sharpEnough * roomToGrow, highest), standIn);
}

const draw::Picture* Pictures::still(const std::string& name, float density, draw::Rim rim, bool zooming) {
    Source* const source = reportedIfMissing(name);
    if (!source) return nullptr;
    const Kind kind{.use = Use::still, .rim = rim};
    density = std::min(density, highestDensity(source->box));
    Made* found = source->exactly(kind, density);
    if (!found && zooming) found = source->densest(kind);
    return foundOrMade(*source, found, kind, density, source->densest(kind, true));
}

draw::Box Pictures::box(const std::string& name) {
    const Source* const source = reportedIfMissing(name);
    return source ? source->box : draw::Box{};
}

void Pictures::tidy(std::size_t keptBytes) {
    // Kept for `sideBySide` as well, which forgets down to the same limit. Before the first `tidy`
    // it is `SIZE_MAX`, and nothing goes.
    keptBytes_ = keptBytes;
    // Passes on the counter of the last call: what was stamped then or later stays. The counter
    // moves on, so that pictures drawn after this call are told from those before it.
    forgetThoseBefore(std::exchange(lastTidy_, ++now_));
}

void Pictures::forgetThoseBefore(int time) {
    struct Spare {
        std::pair<bool, int> dispensable;
        Source* source;
        std::list<Made>::iterator made;
    };
    std::vector<Spare> spares;
    for (auto& [name, source] : sources_)
        for (auto made = source.made.begin(); made != source.made.end(); ++made)
            if (made->drawn < time && !made->busy())
                spares.push_back({{source.hasReplaced(*made), now_ - made->drawn}, &source, made});
    // Falling order: replaced ones first, then the oldest. A replaced picture drawn 1 tick ago
    // goes before an unreplaced one of 50. Erasing from a list leaves the other iterators in
    // `spares` valid.
    std::ranges::sort(spares, std::greater(), &Spare::dispensable);
    std::size_t held = bytes();
    for (const Spare& spare : spares) {
        if (held <= keptBytes_) return;
        held -= spare.made->picture.bytes();
        spare.source->made.erase(spare.made);
    }
}

std::size_t Pictures::bytes() const {
    std::size_t sum = 0;
    for (const auto& [name, source] : sources_)
        for (const Made& made : source.made) sum += made.picture.bytes();
    return sum;
}

}  // namespace engine
