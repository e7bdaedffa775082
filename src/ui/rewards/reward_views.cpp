/*
 * Opens and fills the two reward popups. Each `OnShow` walks the types and values, turns each
 * shown reward into a look and adds a card for it, then calls `Present` to keep the callback and
 * set the title. The views differ only in that translation: the common one goes straight to
 * `ui::lookOf`, the pass one through `LookInPopup`. Closing is shared by both in the base class.
 */
#include "ui/rewards/reward_views.h"

#include "engine/services/language.h"
#include "meta/rewards/grant.h"
#include "ui/common.h"
#include "ui/rewards/card.h"
#include "ui/rewards/openers.h"

namespace {

const engine::Registered<VyrCommonRewardView> commonView;
const engine::Registered<LevelPassRewardView> passView;

// Must see the type before `ui::lookOf` does, because that function would read the popup's own
// codes as ordinary reward types.
ui::RewardLook LookInPopup(RewardItemType type, int value, bool isAdvanced) {
    // Plain gold gets `shop_gold_1`; advanced gold falls through to `ui::lookOf` and gets
    // `shop_gold_2`.
    if (type == RewardItemType::Gold && !isAdvanced) return ui::lookOfAmount("LevelPass/shop_gold_1", value);
    // Switches on the number because the cases belong to `LevelPassRewardView::Code`, a different
    // enum from the type's.
    switch (int(type)) {
        case LevelPassRewardView::passPlate:
            // The plate ignores `value`, since it is neither counted nor looked up by id.
            return {"LevelPass/tongx_paiz_1", engine::the<engine::Language>().text("Label/Pass/Bonus")};
        case LevelPassRewardView::cups: return ui::lookOfAmount("Item/item_3", value);
        case LevelPassRewardView::tickets: return ui::lookOf(RewardItemType::Ticket, value);
        default: return ui::lookOf(type, value);
    }
}

}  // namespace

void UIHandler::ShowCommonRewardView(Ints types, Ints idOrCounts, Callback closeCallback, Text title) {
    ui::openDialog<VyrCommonRewardView>("UI/Common/CommonRewardView")
        ->OnShow(types, idOrCounts, std::move(closeCallback), title);
}

// Among the dialogs, since the result pages that pay through it lie there and would cover it.
void UIHandler::OpenLevelPassRewardView(Ints types, Ints ids, bool isAdvanced, Callback closeCallback, Text title) {
    ui::openDialog<LevelPassRewardView>("UI/LevelPass/LevelPassRewardView")
        ->OnShow(types, ids, isAdvanced, std::move(closeCallback), title);
}

void ui::RewardView::AddCard(const RewardLook& look) {
    openUnder<Card>(_itemParent, "UI/Piece/RewardCard")->Show(look);
}

void ui::RewardView::Present(std::function<void()> closeCallback, const std::string& title) {
    _closeCallback = std::move(closeCallback);
    if (!title.empty()) _textTitle->setText(title);
}

void ui::RewardView::OnCloseButonClick() {
    // The popup is told to go before the callback runs, so a screen that the callback opens comes
    // after it.
    object->destroy();
    ui::run(_closeCallback);
}

void VyrCommonRewardView::OnShow(const std::vector<int>& types, const std::vector<int>& ids,
                                 std::function<void()> closeCallback, const std::string& title) {
    meta::forEachReward(types, ids, [this](RewardItemType type, int value) {
        // Removal of ads gets no card, so a list with nothing else in it opens the dialog without
        // cards.
        if (type != RewardItemType::NoAds) AddCard(ui::lookOf(type, value));
    });
    Present(std::move(closeCallback), title);
}

void LevelPassRewardView::OnShow(const std::vector<int>& types, const std::vector<int>& ids, bool isAdvanced,
                                 std::function<void()> closeCallback, const std::string& title) {
    // The lambda borrows `isAdvanced` from this call, so it must not be kept beyond it.
    meta::forEachReward(types, ids,
                        [&](RewardItemType type, int value) { AddCard(LookInPopup(type, value, isAdvanced)); });
    Present(std::move(closeCallback), title);
}
