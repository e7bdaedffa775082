// The profile: name, ID, picture, codes, the cloud save and the statistics. `UIHandler::ShowPlayerDataView` opens it.
#pragma once

#include "engine/interface/button.h"
#include "engine/interface/text_field.h"

class DataBase;
class Portrait;

class VyrPlayerDataView : public engine::Behaviour {
public:
    engine::Ref<engine::TextField> _inputName, _inputRedeemCode;
    // signInTip also lends its colour to the connection text and the cloud when there is no
    // service.
    engine::Ref<engine::Label> _txtUID, _onlineRankPointText, _connectedText, signInTip;
    engine::Ref<engine::Button> _objRedeemButton, _closeBtn;
    // _objLoginButton and signedInButtons take turns, so one of them is shown at a time.
    // signInButton is hidden on its own when there is no service.
    engine::Ref<engine::Object> _objLoginButton, signInButton, signedInButtons;
    engine::Ref<engine::Image> _cloudimg;
    // Used for the connection text and the cloud picture alike.
    engine::Colour connectedColour, notConnectedColour;
    engine::Ref<Portrait> portrait;
    engine::Ref<DataBase> _data;

    std::function<void()> _callBack;      // after the picture was shown anew
    std::function<void()> _loadCallBack;  // after a code or the cloud's copy has changed the progress

    void OnInputRedeemCodeValueChange();
    void OnRedeemButtonClick();
    // Only starts the editing. The text is taken over in OnInputNameValueChangeEnd.
    void OnNameButtonClick() { _inputName->edit(); }
    void OnInputNameValueChangeEnd();
    void OnCopyButtonCilck();
    void OnIconChangeClick();
    void OnCloseButtonClick();

    void OnLoginButtonClick();
    void OnSignOutBtnClick();
    void OnSaveBtnClick();
    void OnDeleteBtnClick();

    void start() override;

private:
    void InitData();
    void ChangePlayerIcon();
    void ListenForSignOut();
    // Shows the signed-out state without asking the account again.
    void SignOutHandle() { ShowConnection(false); }
    void ShowConnection(bool isSignedIn);

    // Set when the chooser has left another look behind, and reported when the page closes.
    bool _isChangeIcon = false;
};
// Only what is listed here can be found through Boost.Describe, so a new field or handler that is
// to be reached that way must be added. The callbacks are left out, as ShowPlayerDataView sets
// them in code.
BOOST_DESCRIBE_STRUCT(VyrPlayerDataView, (),
                      (_inputName, _inputRedeemCode, _txtUID, _onlineRankPointText, _connectedText, signInTip,
                       _objRedeemButton, _closeBtn, _objLoginButton, signInButton, signedInButtons, _cloudimg,
                       connectedColour, notConnectedColour, portrait, _data, OnInputRedeemCodeValueChange,
                       OnRedeemButtonClick, OnNameButtonClick, OnInputNameValueChangeEnd, OnCopyButtonCilck,
                       OnIconChangeClick, OnCloseButtonClick, OnLoginButtonClick, OnSignOutBtnClick, OnSaveBtnClick,
                       OnDeleteBtnClick))
