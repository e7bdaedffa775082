// The pages for which a fight waits.
#include "battle/round/fight_screens.h"
#include "ui/chapters/openers.h"
#include "ui/chapters/revival_dialog.h"
#include "ui/chapters/weapon_picker.h"
#include "ui/common.h"
#include "ui/tips/openers.h"

namespace ui {
namespace {

// Answers the fight's requests by opening dialogs, so the code that asks needs to know only
// FightScreens. Answers travel back through the callbacks, as no method returns one.
class FightPages : public FightScreens {
public:
    void showTwoPlayerTip(const Done& done) override {
        // The view passes an int that done does not take. The lambda holds done by copy, since the
        // caller's reference may be gone when the view closes.
        UIHandler::ShowTwoPlayerControllerView([done](int) { done(); });
    }

    void pickWeapon(const std::vector<int>& offered, const std::function<void(int)>& picked) override {
        SlotWeaponPicker::Open(offered, picked);
    }
    void offerRevival(int chapterId, const std::function<void(bool)>& answer) override {
        ChapterRevivalDialog::Open(chapterId, answer);
    }
    void showChapterWon(const TolvanerLevel::ChapterPay& paid) override { UIHandler::ShowChapterSuccessView(paid); }
    void showChapterLost() override { UIHandler::ShowChapterFailedView(); }
};

const engine::Provided<FightScreens, FightPages> provided;

}  // namespace
}  // namespace ui
