/*
 * Runs the profile page: shows name, ID, picture, statistics and the state of the cloud account,
 * and handles what the player does there. start fills the page through InitData, which runs again
 * once the cloud's copy has been loaded. Renaming, codes, signing in and the choice of a picture
 * are done elsewhere; the page starts them and then shows anew what they may have changed. Answers
 * that come later hold a Ref to the page and test it, since the page may be closed by then.
 */
#include "ui/profile/player_data_view.h"

#include "data/player/player_data_base.h"
#include "data/player/player_data_manager.h"
#include "data/player/user_data_manager.h"
#include "engine/services/desktop.h"
#include "engine/services/language.h"
#include "meta/codes/redeem_manager.h"
#include "platform/account/cloud_account.h"
#include "platform/analytics/stat_util_event.h"
#include "ui/common.h"
#include "ui/common/dialogs/alert_dialog.h"
#include "ui/common/opening/router.h"
#include "ui/common/widgets/portrait.h"
#include "ui/home/home_page.h"
#include "ui/home/sign_in.h"
#include "ui/profile/data_base.h"
#include "ui/profile/openers.h"
#include "ui/profile/player_names.h"

using engine::Ref;

namespace {

const engine::Registered<VyrPlayerDataView> registered;

UserDataManager& User() { return UserDataManager::GetInstance(); }

ServersAbstractManager& Account() { return ServerManagerEditor::Instance(); }

// Gathers the three ids in one array, so that two looks can be compared with a single !=.
std::array<int, 3> WornLook() {
    const Common::SettingSaveData& settings = User().settingSaveData;
    return {settings.iconid, settings._frameid, settings._pendantid};
}

}  // namespace

void UIHandler::ShowPlayerDataView(Callback callback, Callback loadCallback) {
    const Ref<VyrPlayerDataView> view = ui::openPage<VyrPlayerDataView>("UI/PlayerDataView");
    view->_callBack = std::move(callback);
    view->_loadCallBack = std::move(loadCallback);
}

void VyrPlayerDataView::start() {
    // Nothing has been typed yet, so this brings the button in line with the field from the start.
    OnInputRedeemCodeValueChange();
    StatUtilEvent::OnPlayerDataShowEvent("data_show");
    ShowConnection(Account().Authenticated());
    InitData();
}

void VyrPlayerDataView::InitData() {
    _inputName->setQuietly(User().settingSaveData.name);
    _txtUID->setText(PlayerDataManager::GetInstance().EncryptPlayerDataID);
    _onlineRankPointText->setText(std::to_string(User().FusionRankPoint.get()));
    ChangePlayerIcon();
    _data->Init();
}

// InitData comes through here too, so _callBack runs on the first filling and after a load from
// the cloud, not only after a new choice.
void VyrPlayerDataView::ChangePlayerIcon() {
    portrait->showOwn();
    ui::run(_callBack);
}

void VyrPlayerDataView::OnInputRedeemCodeValueChange() {
    _objRedeemButton->setInteractable(!_inputRedeemCode->text.empty());
}

void VyrPlayerDataView::OnRedeemButtonClick() {
    StatUtilEvent::OnRedeemEvent("recommend_click");
    RedeemManager::GetInstance().RedeemCDK(_inputRedeemCode->text);
    // The field is emptied whatever came of the code.
    _inputRedeemCode->set("");
    _data->Init();  // a code may have brought a weapon, a suit or experience
    ui::run(_loadCallBack);
    // There may be no home page at the moment, hence the test.
    if (const auto home = TolvanerUI::VyrMainRouteCtrl::GetMainRouteCtrl()->homePageCtrl) home->Refresh();
}

void VyrPlayerDataView::OnInputNameValueChangeEnd() {
    ui::renamePlayer(/*isFirst*/ true, _inputName->text);
    // Puts the saved name back into the field, so that it shows what was kept even where that
    // differs from what was typed.
    _inputName->setQuietly(User().settingSaveData.name);
}

void VyrPlayerDataView::OnCopyButtonCilck() {
    engine::the<engine::Clipboard>().setText(_txtUID->text);
    UIHandler::ShowNotices("DATA/IDCOPIED");
    StatUtilEvent::OnRedeemEvent("id_copy");
}

void VyrPlayerDataView::OnIconChangeClick() {
    // The look is noted while the capture is built, before the chooser opens. If it was {3, 0, 2}
    // and is {3, 1, 2} when the callback runs, the frame has changed and the flag is set. The flag
    // stays set, even if a later visit brings the old look back.
    UIHandler::ShowPlayerIconChangeView([view = Ref(this), before = WornLook()] {
        if (!view) return;
        if (WornLook() != before) view->_isChangeIcon = true;
        view->ChangePlayerIcon();
    });
    StatUtilEvent::OnProfileClickEvent("profile_open");
}

void VyrPlayerDataView::OnCloseButtonClick() {
    _inputName->stopEditing();  // a name that is still being written counts
    object->destroy();
    StatUtilEvent::OnPlayerDataCloseEvent("data_close", _isChangeIcon);
}

void VyrPlayerDataView::OnLoginButtonClick() {
    if (Account().Authenticated()) return;
    // Set before signing in, so that a later sign-out already finds its way to this page.
    ListenForSignOut();
    // The page cannot be closed by its button while the sign-in runs. Each of the three handlers
    // below gives the button back; a new way out of the sign-in has to do so too.
    _closeBtn->setInteractable(false);

    const Ref view(this);
    const auto release = [view] {
        if (view) view->_closeBtn->setInteractable(true);
    };
    // A failed sign-in only gives the button back and leaves the shown state as it was.
    const auto answered = [view, release](bool success) {
        release();
        if (!success || !view) return;
        ui::tellWhetherSignedIn();
        view->ShowConnection(Account().Authenticated());
    };
    // Holds its own copy of the load callback, so the rest of the game hears of the new progress
    // even if the page is gone. Only the refilling needs the page.
    const auto restored = [view, release, loaded = _loadCallBack] {
        release();
        ui::run(loaded);
        if (view) view->InitData();
    };
    ui::signIn({answered, restored, release});
}

void VyrPlayerDataView::OnSignOutBtnClick() {
    if (!Account().Authenticated()) return;
    // Nothing is redrawn here after signing out; that is left to this callback.
    ListenForSignOut();
    Account().SignOut(false);
    StatUtilEvent::OnLogOutEvent("logout_click");
}

void VyrPlayerDataView::OnSaveBtnClick() {
    if (Account().Authenticated()) PlayerDataBase::Instance().SaveToCould();
}

void VyrPlayerDataView::OnDeleteBtnClick() {
    if (!Account().Authenticated()) return;
    const auto& texts = engine::the<engine::Language>();
    const Ref question = VyrAlertDialog::Load();
    question->init(texts.text("Label/Profile/Delete"), texts.text("Label/Profile/KeptHere"), texts.text("UI/Cancel"),
                   texts.text("Label/Yes"));
    question->alertEvent.add(nullptr, [](VyrAlertDialog::AlertSelect answer) {
        // The account is asked again, because the player may no longer be signed in when the
        // answer comes.
        if (answer == VyrAlertDialog::AlertSelect::No && Account().Authenticated()) Account().DeletCould();
    });
}

void VyrPlayerDataView::ListenForSignOut() {
    Account().SetSignOutCallBack([view = Ref(this)] {
        if (view) view->SignOutHandle();
    });
}

// First draws the state as signed in or not, then writes over it where there is no cloud service
// at all. That part has to stay last: it replaces the text and colours set above, explains that
// progress is kept on the device and takes the sign-in button away.
void VyrPlayerDataView::ShowConnection(bool isSignedIn) {
    _objLoginButton->setActive(!isSignedIn);
    signedInButtons->setActive(isSignedIn);
    _connectedText->setKey(isSignedIn ? "DATA/Connected" : "DATA/NotConnected");
    _connectedText->colour = _cloudimg->colour = isSignedIn ? connectedColour : notConnectedColour;
    _cloudimg->picture = isSignedIn ? "icons/i_cloud" : "icons/i_offline";
    if (Account().HasService()) return;
    _connectedText->setKey("DATA/NoService");
    _connectedText->colour = _cloudimg->colour = signInTip->colour;
    signInTip->setKey("Label/Profile/KeptHere");
    signInButton->setActive(false);
}
