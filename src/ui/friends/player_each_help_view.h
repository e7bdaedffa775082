// Playing with friends: the season's prizes and the points on one page, the two IDs on the next.
// `UIHandler::ShowPlayerEachHelpView` opens it.
#pragma once

#include "engine/core/templates.h"
#include "engine/interface/button.h"
#include "engine/interface/scroll_view.h"
#include "engine/interface/text_field.h"

/// How points are won. `UIHandler::ShowPlayerEachHelpTipView` opens it.
class PlayerEachHelpTipView : public engine::Behaviour {
public:
    void OnCloseBtnClick() { object->destroy(); }
};
BOOST_DESCRIBE_STRUCT(PlayerEachHelpTipView, (), (OnCloseBtnClick))

class PlayerEachHelpView : public engine::Behaviour {
public:
    engine::Ref<engine::Label> _titleText, _playerCountText, _playerEachHelpScore;
    engine::Ref<engine::Image> _sessoinImg;
    engine::Ref<engine::Object> rewards;
    engine::Template rewardCard;
    engine::Ref<engine::TextField> _playerIDInputField, _bindIDInputField;
    engine::Ref<engine::Button> _bindingBtnTf, _unBindBtnTf;
    engine::Ref<engine::Object> _youtubeBtnTf;
    std::vector<engine::Ref<engine::Object>> offers;  // of the friends' service: without one they are hidden ...
    engine::Ref<engine::Label> aloneNote;             // ... and this tells how points come in
    engine::Ref<engine::ScrollView> _scrollRect;
    engine::Ref<engine::Object> _contentPanel;  // its children are the pages
    float scrollSpeed = 10;                     // whole lists a second

    void Init();

    void OnTipBtnClick();
    void OnYutubeBtnClick();
    void OnShareBtnClick();
    void OnCopyBtnClick();
    void OnBindingBtnClick();
    void OnUnBindBtnClick();
    void OnRefreshBtnClick();
    void OnGoSpinBtnClick();
    void OnGetPointBtnClick();
    void OnDropDowmBtnClick();
    void OnCloseBtnClick() { object->destroy(); }

    void frame() override;

private:
    void InitView();
    void ShowRewards();
    void UpdateData();
    void RefreshView();
    bool CheckClickTime();
    void ShowMorePoints();
    /// Between two pages where a finger has left the list there.
    float PageInSight() const;
    void ScrollToElementAtIndex(int targetIndex);
    /// For answers of the service, which may come when the panel has been closed.
    std::function<void()> WhileOpen(void (PlayerEachHelpView::*method)());

    double _clickTime = 0;  // of the last refresh
};
BOOST_DESCRIBE_STRUCT(PlayerEachHelpView, (),
                      (_titleText, _playerCountText, _playerEachHelpScore, _sessoinImg, rewards, rewardCard,
                       _playerIDInputField, _bindIDInputField, _bindingBtnTf, _unBindBtnTf, _youtubeBtnTf, offers,
                       aloneNote, _scrollRect, _contentPanel, scrollSpeed, OnTipBtnClick, OnYutubeBtnClick,
                       OnShareBtnClick, OnCopyBtnClick, OnBindingBtnClick, OnUnBindBtnClick, OnRefreshBtnClick,
                       OnGoSpinBtnClick, OnGetPointBtnClick, OnDropDowmBtnClick, OnCloseBtnClick))
