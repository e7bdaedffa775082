/*
 * Lets the player try on a picture, frame and pendant before keeping them. Init copies the worn
 * ids into three working ones, builds the cells and draws the choice. A tap on an owned cell comes
 * back through Selected, which changes one working id and has the preview and marks drawn anew.
 * The settings are written only in OnSaveBtnClick, so closing the page drops the choice.
 */
#include "ui/profile/player_icon_change_view.h"

#include "data/configs/avatar_config.h"
#include "data/configs/configs_manager.h"
#include "data/configs/frame_config.h"
#include "data/configs/pendant_config.h"
#include "data/player/player_data_base.h"
#include "data/player/user_data_manager.h"
#include "data/red_dot_manager.h"
#include "meta/skins/skin_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/widgets/portrait.h"
#include "ui/profile/openers.h"

namespace {

const engine::Registered<PlayerIconChangeView> registered;

constexpr int notOnOffer = 1;  // the `ip` of a frame or pendant that gets no cell, owned or not

Skin::SkinManager& Skins() { return Skin::SkinManager::getInstance(); }

// Puts the owned items first, and with them their cells. The first list is taken by value, so the
// caller's own list stays as it is. Duplicates are not removed: an id in both lists would get two
// cells.
std::vector<int> Joined(std::vector<int> owned, const std::vector<int>& locked) {
    owned.insert(owned.end(), locked.begin(), locked.end());
    return owned;
}

}  // namespace

void UIHandler::ShowPlayerIconChangeView(Callback callback) {
    ui::openPage<PlayerIconChangeView>("UI/Data/PlayerIconChangeView")->Init(std::move(callback));
}

void PlayerIconChangeView::Init(std::function<void()> handle) {
    _changeIconHnadle = std::move(handle);
    const Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
    _playerNameText->setText(settings.name);
    // The working ids start from what is worn, so saving after changing only the frame writes the
    // same picture and pendant back.
    _curIconSelectIndex = settings.iconid;
    _curFrameSelectIndex = settings._frameid;
    _curPendantSelectIndex = settings._pendantid;

    CreateIcons();
    CreateFrame();
    CreatePendant();
    // Has to follow the three Create calls, because it marks the cells they have made.
    ShowChoices();
    // Lines the scroll areas up with the first tab. It does nothing unless that tab's toggle is
    // already on.
    OnToggleBtnClick(0);
    // Opening the page is enough to clear the red dot; nothing has to be chosen.
    RedDotManager::Instance().SetRedDotState(RedDotType::changeSkin, false);
}

void PlayerIconChangeView::CreateIcons() {
    for (const int id : Joined(Skins().getUnlockSkinList(), Skins().getLockSkinList()))
        if (ConfigsManager::getInstance().GetAvatarConfig().isEnabled(id))
            createItem(id, IconType::icon, Skins().getSkinIconSprite(id));
}

void PlayerIconChangeView::CreateFrame() {
    for (const int id : Joined(UserDataManager::GetInstance().Unlockframe, Skins().getLockframeList()))
        if (ConfigsManager::getInstance().GetFrameConfig().GetIp(id) != notOnOffer)
            createItem(id, IconType::frame, Skins().getSkinFrameSprite(id));
}

void PlayerIconChangeView::CreatePendant() {
    for (const int id : Joined(UserDataManager::GetInstance().Unlockpendant, Skins().getLockPendantList()))
        if (ConfigsManager::getInstance().GetPendantConfig().GetIp(id) != notOnOffer)
            createItem(id, IconType::pendant, Skins().getSkinPendantSprite(id));
}

void PlayerIconChangeView::createItem(int id, IconType type, const std::string& sprite) {
    // The number of the IconType picks the parent: a frame, 1, goes under _contents[1]. The order
    // of the lists and the values of the enum must agree.
    const engine::Ref<IconItem> item = ui::openUnder<IconItem>(_contents[int(type)], _iconItemPre);
    item->object->name = std::to_string(id);
    // The cell calls back through a bare `this`, so no cell may be tapped after the page is gone.
    item->Init(sprite, id, type, std::bind_front(&PlayerIconChangeView::Selected, this));
}

void PlayerIconChangeView::OnToggleBtnClick(int index) {
    if (!tabs[index]->value) return;  // the tab that is left tells too
    // Exactly the area of this tab stays visible.
    for (int tab = 0; tab < std::ssize(_objScrolls); ++tab) _objScrolls[tab]->setActive(tab == index);
    StatUtilEvent::OnLeaderboardEvent("Profile_changepage", std::to_string(index), "");
}

void PlayerIconChangeView::Selected(int index, IconType type) {
    if (type == IconType::icon) _curIconSelectIndex = index;
    else if (type == IconType::frame) _curFrameSelectIndex = index;
    else _curPendantSelectIndex = index;
    // Set by any choice, even of the item that was already chosen.
    _canSave = true;
    ShowChoices();
}

void PlayerIconChangeView::ShowChoices() {
    preview->show(_curIconSelectIndex, _curFrameSelectIndex, _curPendantSelectIndex);
    const std::array choices{_curIconSelectIndex, _curFrameSelectIndex, _curPendantSelectIndex};
    // Goes over all cells of all tabs, since the mark must also leave the cell chosen before. Each
    // child of a content object is taken for an IconItem, so nothing else may be placed there.
    for (std::size_t tab = 0; tab < choices.size(); ++tab)
        for (engine::Object* const cell : _contents[tab]->children()) cell->need<IconItem>().ShowChoice(choices[tab]);
}

void PlayerIconChangeView::OnSaveBtnClick() {
    // Without a choice nothing is written and no callback runs, but the press is still reported
    // and the page closes.
    if (_canSave) {
        Common::SettingSaveData& settings = UserDataManager::GetInstance().settingSaveData;
        settings.iconid = _curIconSelectIndex;
        settings._frameid = _curFrameSelectIndex;
        settings._pendantid = _curPendantSelectIndex;
        // The settings are filled and saved before the callback runs, because the profile reads
        // the worn look from them to redraw the picture and to see whether it changed.
        UserDataManager::GetInstance().SaveSettingSaveData();
        ui::run(_changeIconHnadle);
        _isChangeIcon = true;
        PlayerDataBase::Instance().SaveToCould();
    }
    const std::string choices =
        engine::format("{0}_{1}_{2}", _curIconSelectIndex, _curFrameSelectIndex, _curPendantSelectIndex);
    StatUtilEvent::OnLeaderboardEvent("Profile_save", choices, "");
    CloseView();
}

void PlayerIconChangeView::CloseView() {
    object->destroy();
    // Reports the picture from the settings, so one that was only tried on does not count.
    StatUtilEvent::OnProfileCloseEvent("profile_close", _isChangeIcon ? "1" : "0",
                                       UserDataManager::GetInstance().settingSaveData.iconid);
}
