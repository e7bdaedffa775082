// Leads the managers' wishes for a dialog to the screens.
#include "engine/core/device.h"
#include "engine/core/scenes.h"
#include "meta/screens.h"
#include "ui/common/opening/screens.h"
#include "ui/common/opening/ui_handler.h"
#include "ui/fight/round/single_mode_result.h"
#include "ui/gold/gold_dialogs.h"
#include "ui/home/dialogs/grade_up_reward.h"
#include "ui/home/dialogs/opinion_dialogs.h"
#include "ui/ranks/openers.h"
#include "ui/rewards/get_item_dialog.h"
#include "ui/rewards/get_skin_dialog.h"
#include "ui/rewards/item_ctrl.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/prize_on_show.h"
#include "ui/tips/openers.h"
#include "ui/wheels/openers.h"

namespace ui {
namespace {

// Each override hands its call on to an opener or to a dialog's own code, so the managers depend
// only on the `meta::Screens` interface. The class has no fields: the layers are looked up anew at
// every call, and a change of scene leaves nothing stale in it.
class MetaScreens : public meta::Screens {
public:
    void ShowNotice(const std::string& key) override { UIHandler::ShowNotices(key); }

    // A prize may lie on either layer, so both are searched. Without a router both layers are
    // null, and the first test answers false before anything is searched.
    bool IsPresentingPrize() const override {
        return pageLayer() && (pageLayer()->below<PrizeOnShow>() || dialogLayer()->below<PrizeOnShow>());
    }

    void ShowRatingDialog() override { TolvanerUI::Dialog::VyrCommentDialogCtrl::show(); }

    void ShowGradeUpOffer(int seconds, const Callback& onDeclined) override {
        openDialog<Game::VyrGradeUpRewardCtrl>("UI/GradeUpRewardView")->OnInit(seconds, onDeclined);
    }

    void ShowGoldPopup(int gold, const Callback& onClosed, const std::string& title) override {
        constexpr int goldCell = 1;
        // The opener takes two parallel lists, one of cell types and one of amounts: 50 gold goes
        // in as {1} and {50}.
        UIHandler::OpenLevelPassRewardView({goldCell}, {gold}, true, onClosed, title);
    }

    void ShowCommonReward(const std::vector<int>& types, const std::vector<int>& idOrCounts) override {
        UIHandler::ShowCommonRewardView(types, idOrCounts, {}, {});
    }

    // This dialog goes under the caller's own `parent`, not on the dialog layer.
    void ShowGetItemDialog(engine::Object* parent, const ItemDialog& dialog) override {
        VyrGetItemDialogCtrl::Open(parent, dialog);
    }

    void ShowGetSkinDialog(engine::Object* parent, int quality, int avatarIndex, const Callback& onAccepted) override {
        openUnder<VyrGetSkinDialog>(parent, "UI/GetSkinDialog")->OnInit(quality, avatarIndex, onAccepted);
    }

    void CreateItemCell(engine::Object* parent, const std::string& templateName,
                        const std::shared_ptr<Item::ItemData>& data, bool displayItemName) override {
        // The caller chooses the template, whose root must carry a `VyrItemCtrl`.
        openUnder<VyrItemCtrl>(parent, engine::Template(templateName))->OnInit(data, displayItemName);
    }

    void ShowFreeGold() override { TolvanerUI::VyrGoldVideoView::Show(); }

    void ShowSpin(const Spin& spin) override {
        UIHandler::ShowTurnTableView(spin.slots, spin.tableId, spin.rewardIndex, spin.animationClip, spin.isSpecial);
    }

    // The result page is looked up by its path in the scene, and where there is none the call does
    // nothing.
    void EndFightResult() override {
        if (const engine::Object* const page = engine::the<engine::Scenes>().find("Canvas/Center/EndMessage"))
            page->need<Game::UISingleModeResult>().GameEnd();
    }

    void ShowRankResult(bool won) override {
        if (won) UIHandler::ShowRankSuccessView();
        else UIHandler::ShowRankFailView();
    }

    void ShowRecommendWeapon(const std::vector<int>& weapons, const Callback& onClosed) override {
        UIHandler::ShowRecommendWeapon(weapons, onClosed);
    }
};

// No other line here refers to this object: defining it is what offers `MetaScreens` as the
// `meta::Screens`.
const engine::Provided<meta::Screens, MetaScreens> provided;

}  // namespace
}  // namespace ui
