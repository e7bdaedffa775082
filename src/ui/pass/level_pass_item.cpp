/*
 * Builds one level of the strip, with a row of reward cards for each track, and pays out its
 * claims. SetData makes the cards once and sets the width; Refresh then brings locks, marks and
 * buttons in line with the pass manager. The claim buttons' active state doubles as the answer to
 * CanReceive, which the view uses to find where to scroll. So Refresh has to run before that
 * answer is used.
 */
#include "ui/pass/level_pass_item.h"

#include "meta/grade/player_grade_manager.h"
#include "meta/pass/level_pass_manager.h"
#include "meta/rewards/grant.h"
#include "ui/common.h"
#include "ui/pass/level_pass_view.h"
#include "ui/rewards/card.h"
#include "ui/rewards/openers.h"

using engine::Object;
using engine::Rect;

namespace {

const engine::Registered<LevelPassSubItem> subItem;
const engine::Registered<LevelPassItem> item;

constexpr float widthPerCell = 200;
constexpr float roomForButton = 34;  // the cards stand this much higher while a claim button is below them

}  // namespace

void LevelPassSubItem::InitItem(int type, int id, bool isSought) {
    card->Show(ui::lookOf(static_cast<RewardItemType>(type), id));
    ring->setActive(isSought);
}

void LevelPassSubItem::SetState(bool isLocked, bool isReceived) {
    // The received mark replaces the lock; the two are not shown together.
    _objLock->setActive(isLocked && !isReceived);
    _transReceived->setActive(isReceived);
}

bool LevelPassItem::SetData(const PassConfig::Pass& config, int checkType, int checkID) {
    _config = config;
    bool holdsSought = false;
    const auto fill = [&](Rect& content, const meta::Ids& types, const meta::Ids& ids) {
        meta::forEachReward(types, ids, [&](RewardItemType reward, int id) {
            const int type = static_cast<int>(reward);
            const bool isSought = type == checkType && id == checkID;
            ui::openUnder<LevelPassSubItem>(content.object, cell)->InitItem(type, id, isSought);
            holdsSought |= isSought;
        });
        return content.object->children().size();
    };
    const std::size_t normal = fill(*_nomalContent, config.nomalRewardTypes, config.nomalRewardIDs);
    const std::size_t advanced = fill(*_advancedContent, config.advancedRewardTypes, config.advancedRewardIDs);
    // The fuller track sets the width: three normal and one advanced card give 600, and a level
    // without rewards still takes 200.
    object->need<Rect>().setWidth(widthPerCell * float(std::max({normal, advanced, std::size_t{1}})));

    ShowLevel();
    Refresh();
    // CanReceive reads the buttons that Refresh has just set. It counts only when no id is sought,
    // or claim buttons would compete with the reward the player came for.
    return holdsSought || (checkID == 0 && CanReceive());
}

void LevelPassItem::ShowLevel() {
    const int grade = Game::PlayerGradeManager::GetInstance().Level();
    _txtLevel->setText(std::to_string(_config.level));
    if (_config.level == grade) {
        _imgLevelBG->picture = "pieces/node_now";
    } else if (_config.level < grade) {
        // At grade 5, level 4 gets this picture and level 5 the one above, while level 6 keeps the
        // look it was made with.
        _imgLevelBG->picture = "pieces/node_on";
        _txtLevel->colour = {};
    }
}

void LevelPassItem::Refresh() {
    RefreshTrack(false, *_nomalContent, *_objNomalReceivedButton);
    RefreshTrack(true, *_advancedContent, *_objAdvancedReceivedButton);
}

void LevelPassItem::RefreshTrack(bool isAdvanced, Rect& content, Object& button) {
    const LevelPassManager& pass = LevelPassManager::GetInstance();
    // The normal track is not locked here. An advanced level opens either with the whole track or
    // by itself, through IsLock.
    const bool isLocked = isAdvanced && !pass.activeAdvanced && pass.IsLock(_config.level);
    const std::vector<LevelPassSubItem*> cells = content.object->allBelow<LevelPassSubItem>();
    for (LevelPassSubItem* const reward : cells)
        reward->SetState(isLocked, pass.HasReceived(_config.level, isAdvanced));
    // An empty track gets no button, even if the manager says that the level can be claimed.
    button.setActive(!cells.empty() && pass.CanReceived(_config.level, isAdvanced));
    // Set after the button, whose state it reads; going back to 0 lowers the cards once the reward
    // is claimed.
    content.at.y = button.active() ? roomForButton : 0;
}

void LevelPassItem::Claim(bool isAdvanced) {
    const bool paid = LevelPassManager::GetInstance().ReceiveReward(_config.level, isAdvanced);
    // Before the early return, so the buttons match the manager after a refused claim too. The
    // view's search below also reads these buttons: a stale one would hold the strip at this
    // level.
    Refresh();
    if (!paid) return;
    UIHandler::OpenLevelPassRewardView(isAdvanced ? _config.advancedRewardTypes : _config.nomalRewardTypes,
                                       isAdvanced ? _config.advancedRewardIDs : _config.nomalRewardIDs, isAdvanced, {},
                                       {});
    parentLevelPassView->ReSetItemContentPos(_config.level);
    // Advanced rewards left unclaimed keep the video button grey, and this claim may have taken
    // the last.
    parentLevelPassView->CheckAdvancedButtonState();
}
