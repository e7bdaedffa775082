/*
 * Fills one side's suit panel and turns a tap into head and body marks. Listed gives the order of
 * the cards, Fill draws them, and sync and Choose set the marks from the host's record. While the
 * panel is enabled it redraws on unlock and video events. The pick itself goes out as an event,
 * and this code leaves writing it to the host.
 */
#include "ui/packs/skin_pack_view.h"

#include "battle/settings/mode_traits.h"
#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "meta/skins/skin_manager.h"
#include "ui/common.h"
#include "ui/packs/suit_parts.h"
#include "ui/rewards/openers.h"
#include "ui/rewards/purchase.h"

using Duel::DuelType;
using Skin::RandomSkinType;

namespace Pack {
namespace {

const engine::Registered<SkinPackView> registered;

Skin::SkinManager& Skins() { return Skin::SkinManager::getInstance(); }

}  // namespace

void SkinPackView::enabled() {
    Skins().unlockShowRedDot = false;
    Skins().skinUnlockEvent.add(this, &SkinPackView::Refill);
    Skins().skinVideoEvent.add(this, &SkinPackView::Refill);
}

void SkinPackView::disabled() {
    Skins().unlockShowRedDot = true;
    Skins().skinUnlockEvent.remove(this);
    Skins().skinVideoEvent.remove(this);
}

std::optional<RandomSkinType> SkinPackView::Pool() const {
    const ModeTraits& mode = ModeTraits::of(duelType);
    const auto pool = mode.skinPools[isLeft ? 0 : 1];
    // A team mode must have a pool, as it is read unchecked here. The slot is added to it, so slot
    // 2 takes the value two after the pool's own.
    return mode.inTeams ? RandomSkinType(int(*pool) + TeamSlot()) : pool;
}

std::vector<int> SkinPackView::Listed() const {
    const AvatarConfig& table = ConfigsManager::getInstance().GetAvatarConfig();
    std::vector<int> ids{0};
    for (const std::vector<int>& group : {Skins().getUnlockSkinList(), Skins().getLockSkinList()}) {
        for (const int skin : group) {
            const bool fitsMode = duelType != DuelType::NetworkTwo || table.getAvatar(skin).isWifi;
            if (table.isEnabled(skin) && fitsMode) ids.push_back(skin);
        }
    }
    return ids;
}

void SkinPackView::Fill(PackItem& cell, int index) const {
    cell.refresh(PackItemType::Skin, index);
    if (const auto pool = Pool()) cell.SetRandomState(*pool);
}

void SkinPackView::sync() {
    const Suit& suit = OwnSuit();
    // Two marks can show a head and a body from different suits, say 3 and 5, and two zeros mark
    // random. With 0 and 5 no set of cards would tell the truth, so none is marked.
    const bool isHalfRandom = (suit._avatarIndex == 0) != (suit._dressIndex == 0);
    if (isHalfRandom) Mark({});
    else Mark({suit._avatarIndex, suit._dressIndex});
}

void SkinPackView::Unlock(int index) {
    const ui::Unlockable item{.isWeapon = false, .id = index};
    if (item.IsInPass()) return ui::showInPass(item, "3_2");

    UIHandler::showUnlockDialog(TolvanerUI::UnlockDialogType::Skin, index, {}, {}, {});
    const auto owns = [](int id) { return id == 0 || Skins().checkSkinIsUnlock(id); };
    // Random, 0, counts as owned. Both parts are looked at, since head and body can come from
    // different suits.
    if (owns(OwnSuit()._avatarIndex) && owns(OwnSuit()._dressIndex)) return;
    OwnSuit().ResetTempSuit();
    Choose(0);  // or board and figure would go on showing a suit that the fight does not use
}

void SkinPackView::Choose(int index) {
    // Work out the parts before the event goes out: the host may write the pick into this same
    // suit while handling it.
    const auto [head, body] = ui::partsAfterPicking(OwnSuit(), index);
    Mark({head, body});
    packChooseEvent(isLeft, index);
}

}  // namespace Pack
