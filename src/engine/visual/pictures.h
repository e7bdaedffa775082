// Pictures by name (the path below assets/, without ending), SVG or PNG, made for the size in which they are seen.
#pragma once

#include <functional>
#include <future>
#include <list>
#include <optional>
#include <string>
#include <unordered_map>

#include "engine/draw/crew.h"
#include "engine/draw/picture.h"

namespace engine {

/// A `density` is pixels on the screen for each unit of the drawing. Where a file is missing or damaged the answer is
/// none: the game goes on without the picture, and the log says so once. Answers are valid until the next frame or
/// `tidy`.
class Pictures {
public:
    /// For screens: made at exactly this density, with the pivot in the middle.
    const draw::Picture* get(const std::string& name, float density, bool grey = false);
    /// A strip whose columns are all alike, made `width` pixels wide: a sky that is copied, not stretched, in each
    /// frame.
    const draw::Picture* strip(const std::string& name, float density, int width);
    /// For what turns and grows: dense enough for this density and every smaller one.
    const draw::Picture* moving(const std::string& name, float density, bool grey = false);
    /// For what stands upright: made at exactly this density, so that it is copied. While the view is `zooming`, one
    /// made earlier stands in: a large drawing takes longer to make than several frames last.
    const draw::Picture* still(const std::string& name, float density, draw::Rim, bool zooming = false);

    /// Runs `composing`, during which new pictures are made side by side, and waits for them. Not for those that have
    /// a stand-in of another size: they are made in the background, and a later frame gets them. Where a lot is new,
    /// what this frame does not draw is forgotten first, as in `tidy`.
    void sideBySide(const std::function<void()>& composing);
    /// Runs `composing` for something that nobody sees yet. Pictures that it lacks are made in the background, and the
    /// answer is whether there were any.
    bool ahead(const std::function<void()>& composing);
    /// Waits for those in the background too.
    void finish();

    /// What a picture covers, without making it.
    draw::Box box(const std::string& name);
    /// Asks without a word in the log, for pictures that may well be missing.
    bool exists(const std::string& name) { return !sourceOf(name).file.empty(); }
    /// Forgets pictures until no more than so many bytes are left: first the sizes that another one has replaced, then
    /// what was drawn longest ago. What was drawn since the last call stays in any case. Between two frames only.
    void tidy(std::size_t keptBytes);
    std::size_t bytes() const;

private:
    enum class Use { screen, strip, moving, still };
    struct Kind {
        Use use;
        draw::Rim rim = draw::Rim::clear;
        bool grey = false;
        int width = 0;

        bool operator==(const Kind&) const = default;
    };
    struct Made {
        Kind kind;
        float density;
        draw::Picture picture;
        int drawn = 0;             // when it was last
        std::future<void> making;  // of its pixels, until they are there; goes before the picture

        bool busy() const;
    };
    struct Source {
        std::string file;  // empty where there is none
        draw::Box box;
        bool reported = false;
        std::list<Made> made;  // a list: frames point into it

        /// The pixels of a PNG file are the same for every size.
        bool scalable() const { return file.ends_with(".svg"); }
        Made* exactly(Kind, float density);
        Made* densest(Kind, bool butNotBusy = false);
        bool hasReplaced(const Made&) const;
        void giveUp(const std::runtime_error&);
    };

    Source& sourceOf(const std::string& name);
    Source* reportedIfMissing(const std::string& name);
    const draw::Picture* foundOrMade(Source&, Made* found, Kind, float density, Made* standIn = nullptr);
    Made& begin(Source&, Kind, float density, std::launch);
    static void await(Source&, Made&);
    void forgetThoseBefore(int time);

    std::unordered_map<std::string, Source> sources_;
    bool sideBySide_ = false, ahead_ = false, begunAhead_ = false;
    std::vector<std::pair<Source*, Made*>> awaited_;
    std::optional<draw::Crew> crew_;
    int now_ = 1, lastTidy_ = 0;  // counts frames and calls of `tidy`
    std::size_t begunBytes_ = 0;  // in this frame
    std::size_t keptBytes_ = SIZE_MAX;
};

}  // namespace engine
