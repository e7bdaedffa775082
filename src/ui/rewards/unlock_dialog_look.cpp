// What the unlock dialog shows for each way of getting a thing.
#include <boost/algorithm/string/replace.hpp>

#include "data/player/user_data_manager.h"
#include "meta/common/video_counts.h"
#include "meta/skins/skin_manager.h"
#include "ui/common.h"
#include "ui/rewards/suit_model.h"
#include "ui/rewards/unlock_dialog.h"

using namespace engine;

namespace TolvanerUI {
namespace {

// The template hides these lines, so setting the text alone would show nothing.
void ShowLine(Label& line, const std::string& key, std::vector<std::string> values = {}) {
    line.object->setActive(true);
    line.setKey(key, std::move(values));
}

}  // namespace

// The order matters. `_item` comes first because everything below reads it, `ShowItem` precedes
// `ShowWays` because tips depend on whether the credit is visible, and the skip button comes last
// because it looks at what the others switched on. That test covers all children of its parent,
// itself included, so it counts on the button being hidden until then. Meant for a fresh dialog,
// since most steps only switch things on.
void VyrUnlockDialogCtrl::Init(UnlockDialogType type, int unlockitemindex) {
    _item = {type == UnlockDialogType::Weapon, unlockitemindex};
    ShowItem();
    ShowWays();
    UpdateAdsAndCost();
    // Where nothing can be done here, the dialog still has a button that goes on.
    _skipButton->setActive(std::ranges::none_of(_skipButton->parent()->children(), &Object::active));
}

void VyrUnlockDialogCtrl::ShowItem() {
    _titleText->setKey(_item.isWeapon ? "UI/WeaponUnlock" : "UI/SkinUnlock");
    _card->Show(_item.Look());
    // A weapon is shown as the card's picture, a suit on the figure, so exactly one of the two is
    // active.
    _card->icon->object->setActive(_item.isWeapon);
    _playerSpine->object->setActive(!_item.isWeapon);
    if (!_item.isWeapon) ui::model(*_playerSpine, _item.id);
    _description->setText(_item.Description());
    _discordName->setActive(!_item.Credit().empty());
    // The credit uses a bar as its line break: "a|b" is shown as two lines.
    _discordTextName->setText(boost::replace_all_copy(_item.Credit(), "|", "\n"));
}

// The gold and video buttons follow from the source alone; the switch adds the tips and the other
// buttons. Sources without a case get nothing more here, and a weapon from `VIDEO` gets its line
// in `UpdateAdsAndCost`.
void VyrUnlockDialogCtrl::ShowWays() {
    using enum UnlockItemSource;
    const UnlockItemSource source = _item.Source();
    const bool hasCommunity = !Skin::SkinManager::GetDiscordUrl().empty();
    getButtonGold->setActive(source == GOLD || source == GOLDORVIDEO);
    _getButton->setActive(meta::takesVideos(source));
    switch (source) {
        case GOLD:
            // A suit sold only for gold shows its price button without a tip.
            if (_item.isWeapon) ShowTip("WEAPON/GeneralTip");
            break;
        case GOLDORVIDEO: ShowTip(_item.isWeapon ? "WEAPON/GeneralTip" : "HERO/GeneralTip"); break;
        // Without a community link there is nowhere to send the player for a code, so the chapter
        // that gives the thing is named instead, if there is one.
        case REDRRM_CODE:
            if (hasCommunity) ShowTip("HERO/RedeemTip");
            else ShowChapter();
            _objDiscord->setActive(hasCommunity);
            break;
        case HALLOWMAS:
            // A weapon of this source gets no tip, picture or link, which can leave the skip
            // button as its only way on.
            if (_item.isWeapon) break;
            ShowTip("Label/Shop/Season");
            _hallowenImg->setActive(true);
            _objDiscord->setActive(hasCommunity);
            break;
        case TURNTABLE_ONE: ShowWheel("UI/SliverBoxGet"); break;
        case TURNTABLE_TWO: ShowWheel("UI/GoldBoxGet2"); break;
        case TURNTABLE_THREE: ShowWheel("EachHelpEvent/SpinItemTip"); break;
        // Both hints can stand together, because the tip and the wheel's line use different
        // labels.
        case REDRRM_CODEORTURNTABLE_THREE:
            if (hasCommunity) ShowTip("HERO/RedeemTip");
            ShowLine(*_treasureText, "EachHelpEvent/SpinItemTip");
            _dcorTurntableobj->setActive(true);
            break;
        case MEDAL_COLLECTION:
            ShowMedals();
            // Adds a second way beside the medals; for a suit it shows nothing, as `Chapter` gives
            // 0.
            ShowChapter();
            break;
        default: break;
    }
}

// Reads the state that `ShowItem` has set. Only weapons can have a credit, so a suit's tip is not
// held back.
void VyrUnlockDialogCtrl::ShowTip(const std::string& key) {
    if (!_discordName->active()) ShowLine(*_decText, key);  // the credit has its place
}

void VyrUnlockDialogCtrl::ShowChapter() {
    // Chapter 0 means that no chapter gives the thing, and the line stays as it was.
    if (const int chapter = _item.Chapter()) ShowLine(*_decText, "Chapter/WinIt", {std::to_string(chapter)});
}

void VyrUnlockDialogCtrl::ShowWheel(const std::string& key) {
    ShowLine(*_treasureText, key);
    _treasureGetButton->setActive(true);
}

// With 30 medals the line gets the values 50, 30 and 50 in yellow, and the button is visible but
// cannot be pressed. From 50 on the line is green and the button works.
void VyrUnlockDialogCtrl::ShowMedals() {
    const int medals = UserDataManager::GetInstance().CareerMedalCount;
    const bool isEnough = medals >= _maxMedalUnlockNum;
    const std::string needed = std::to_string(_maxMedalUnlockNum);
    ShowLine(*_medalTipText, "UI/OnlineItemGet", {needed, std::to_string(medals), needed});
    // `ShowLine` activates only the label itself, not the object that holds it.
    _medalTipText->object->parent()->setActive(true);
    _medalTipText->colour = Colour::hex(isEnough ? 0x00FF00 : 0xFFEB04);
    _medalGetBtn->object->setActive(true);
    _medalGetBtn->setInteractable(isEnough);
}

// Runs at the start and again after a video that has not yet unlocked the thing. Price and counter
// are written even where their buttons are hidden. After one video of three the counter reads
// "1/3".
void VyrUnlockDialogCtrl::UpdateAdsAndCost() {
    const std::string watched = std::to_string(_item.VideosWatched()), needed = std::to_string(_item.VideosNeeded());
    _goldNum->setText(std::to_string(_item.Price()));
    _skinNeedAd->setText(watched + "/" + needed);
    // Limited to weapons that come from videos alone; one from `GOLDORVIDEO` shows just the
    // counter.
    if (_item.isWeapon && _item.Source() == UnlockItemSource::VIDEO)
        ShowLine(*_adText, "UI/VideoRemain", {watched, needed});
}

}  // namespace TolvanerUI
