/*
 * Leads to the configured link, either directly or by way of the dialog. A player who owns the
 * suit goes straight there, and anybody else sees the suit on a model first and reaches the same
 * link by confirming. Both exits of the dialog report how it was closed and then destroy it.
 */
#include "ui/home/outside/community.h"

#include "engine/services/desktop.h"
#include "meta/skins/skin_manager.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/home/openers.h"
#include "ui/rewards/suit_model.h"

using Skin::SkinManager;

namespace {

const engine::Registered<VyrDiscordEntranceCtrl> entrance;
const engine::Registered<VyrDiscordDialogCtrl> dialog;

constexpr int closedByVisit = 1, closedByCross = 2;

void VisitCommunity() { engine::the<engine::Links>().open(SkinManager::GetDiscordUrl()); }

}  // namespace

// Decided once, on creation: a link that arrives later does not bring this button back.
void VyrDiscordEntranceCtrl::created() { object->setActive(!SkinManager::GetDiscordUrl().empty()); }

void VyrDiscordEntranceCtrl::OnClickDiscord() {
    if (SkinManager::getInstance().checkSkinIsUnlock(discordSuitID)) VisitCommunity();
    else UIHandler::ShowDiscordDialog();
    StatUtilEvent::OnDCClickEvent();
}

void UIHandler::ShowDiscordDialog() { ui::openDialog<VyrDiscordDialogCtrl>("UI/DiscordDialog"); }

void VyrDiscordDialogCtrl::start() { ui::model(*_playerSpine, VyrDiscordEntranceCtrl::discordSuitID); }

void VyrDiscordDialogCtrl::OnClickConfirm() {
    VisitCommunity();
    StatUtilEvent::OnDCCloseEvent(closedByVisit);
    object->destroy();
}

void VyrDiscordDialogCtrl::OnClickClose() {
    StatUtilEvent::OnDCCloseEvent(closedByCross);
    object->destroy();
}
