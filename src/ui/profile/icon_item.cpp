/*
 * Runs one cell of the chooser: finds out whether the player owns the item, draws its state and
 * decides what a tap does. A tap on an owned item goes to the select action. A locked one with a
 * price leads through a dialog to Buy, and one without a price only brings up a notice. After a
 * purchase the cell turns itself into an owned one and repeats the tap, so the new item is chosen
 * at once.
 */
#include "ui/profile/icon_item.h"

#include "data/configs/configs_manager.h"
#include "data/configs/frame_config.h"
#include "data/configs/pendant_config.h"
#include "data/player/user_data_manager.h"
#include "engine/services/language.h"
#include "meta/gold/gold_manager.h"
#include "meta/skins/skin_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/widgets/portrait.h"
#include "ui/gold/gold_offer.h"
#include "ui/profile/ornament_offer.h"

static const engine::Registered<IconItem> registered;
static const engine::Registered<ui::OrnamentOffer> ornamentOffer;

// As drawn, the sign for "none" is too pale for the blue behind it.
static constexpr engine::Colour noneTint = engine::Colour::hex(0x8890C8);

void IconItem::Init(const std::string& sprite, int index, IconType type, SelectAction action) {
    _index = index;
    _type = type;
    _selectaction = std::move(action);

    const auto& skins = Skin::SkinManager::getInstance();
    ConfigsManager& tables = ConfigsManager::getInstance();
    switch (type) {
        // A picture gets neither price nor source here. Its _gold stays 0, so a locked picture is
        // never offered for gold.
        case IconType::icon: _isUnlock = skins.checkSkinIsUnlock(index); break;
        case IconType::frame:
            _isUnlock = skins.checkFrameIsUnlock(index);
            _unlockItemSource = tables.GetFrameConfig().Getposition(index);
            _gold = tables.GetFrameConfig().GetGold(index);
            break;
        case IconType::pendant:
            _isUnlock = skins.checkPendantIsUnlock(index);
            _unlockItemSource = tables.GetPendantConfig().Getposition(index);
            _gold = tables.GetPendantConfig().GetGold(index);
            break;
    }

    // An item without a sprite keeps its cell, but hidden.
    object->setActive(!sprite.empty());
    _iconImg->picture = sprite;
    if (index == 0) _iconImg->colour = noneTint;
    price->setText(std::to_string(_gold));
    ShowLock();
}

void IconItem::ShowLock() {
    const bool isForSale = !_isUnlock && _gold > 0;
    _iconImg->grey = !_isUnlock;
    _unlockImg->setActive(_isUnlock);
    _lockImg->setActive(!_isUnlock);
    // The price wins over the badge: a locked frame that comes with a code shows the badge at 0
    // gold, but only the price at 500. The label's parent is switched, so what surrounds the
    // number goes with it.
    price->object->parent()->setActive(isForSale);
    _imgdiscord->setActive(!isForSale && _unlockItemSource == UnlockItemSource::REDRRM_CODE);
}

void IconItem::OnToggleSelect() {
    if (!_isUnlock) return _gold > 0 ? OfferForGold() : UIHandler::ShowNotices(LockNotice());
    ui::run(_selectaction, _index, _type);
    StatUtilEvent::OnLeaderboardEvent("Profile_click", std::to_string(int(_type)), std::to_string(_index));
}

void IconItem::OfferForGold() {
    const int balance = Gold::GoldManager::getInstance().getGold();
    // Asked before the dialog opens, so that nobody confirms a purchase that cannot be paid.
    if (balance < _gold) return ui::tellOfTooLittleGold();
    const auto& skins = Skin::SkinManager::getInstance();
    const auto& worn = UserDataManager::GetInstance().settingSaveData;
    const bool isFrame = _type == IconType::frame;
    const auto offer = ui::openDialog<ui::OrnamentOffer>("UI/Data/OrnamentOffer");
    offer->title->setText(isFrame ? skins.GetFrameName(_index) : skins.GetPendaneName(_index));
    // Only the offered kind is replaced; the other two parts are those the player wears now.
    offer->portrait->show(worn.iconid, isFrame ? _index : worn._frameid, isFrame ? worn._pendantid : _index);
    const std::string question = engine::the<engine::Language>().text("Label/Profile/Buy");
    offer->Init(engine::format(question, _gold, balance),
                [item = engine::Ref(this)] {
                    // The cell may be gone by the time the player answers.
                    if (item) item->Buy();
                },
                {});
}

void IconItem::Buy() {
    // Payment comes first, and a refusal leaves everything locked. The balance may have changed
    // since the offer was made.
    if (!Gold::GoldManager::getInstance().minusGold(_gold)) return;
    if (_type == IconType::frame) Skin::SkinManager::getInstance().UnlockFrame(_index);
    else Skin::SkinManager::getInstance().UnlockPendant(_index);
    // Must be set before OnToggleSelect runs, which would otherwise take the item for locked and
    // offer it again.
    _isUnlock = true;
    ShowLock();
    OnToggleSelect();
}

std::string IconItem::LockNotice() const {
    if (_type == IconType::icon) return "DATA/PROFILEPICTURE/TIP";
    // Asked before the kind, because frames and pendants share the notice about codes.
    if (_unlockItemSource == UnlockItemSource::REDRRM_CODE) return "DATA/PROFILEPICTURE/FRAMETIP2";
    const bool isFromWheel = _unlockItemSource == UnlockItemSource::TURNTABLE_TWO;
    if (_type == IconType::frame)
        return isFromWheel ? "DATA/PROFILEPICTURE/FRAMETIP3" : "DATA/PROFILEPICTURE/FRAMETIP1";
    return isFromWheel ? "DATA/PROFILEPICTURE/PENDANTTIP3" : "DATA/PROFILEPICTURE/PENDANTTIP1";
}
