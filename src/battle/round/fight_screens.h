// The pages for which a fight has to wait. `src/ui` fills this; without screens every question answers itself.
// Pages that only show something listen to the events of `GameBegin` and `VyrGameEndCtrl` instead.
#pragma once

#include <functional>
#include <vector>

namespace TolvanerLevel {
struct ChapterPay;
}

class FightScreens {
public:
    using Done = std::function<void()>;

    virtual ~FightScreens() = default;

    /// Before the first fight of two people on one device.
    virtual void showTwoPlayerTip(const Done& done) { done(); }

    // A chapter.
    virtual void pickWeapon(const std::vector<int>& offered, const std::function<void(int weapon)>& picked) {
        picked(offered.front());
    }
    /// The page takes the price, gold or a video, before it answers true.
    virtual void offerRevival(int /*chapterId*/, const std::function<void(bool revived)>& answer) { answer(false); }
    /// All is booked when these two open. They lead back to the menus or into a new run.
    virtual void showChapterWon(const TolvanerLevel::ChapterPay&) {}
    virtual void showChapterLost() {}
};
