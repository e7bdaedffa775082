// The pages for which a fight waits.
#include "battle/round/fight_screens.h"
#include "ui/common.h"

namespace ui {
namespace {

class FightPages : public FightScreens {
public:
    void showTwoPlayerTip(const Done& done) override {
        UIHandler::ShowTwoPlayerControllerView([done](int) { done(); });
    }
};

const engine::Provided<FightScreens, FightPages> provided;

}  // namespace
}  // namespace ui
