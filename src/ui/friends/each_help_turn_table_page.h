// The last page of the strip of wheels: one wheel for each season, spun for friend points.
#pragma once

#include "engine/interface/button.h"
#include "ui/wheels/wheel_page.h"

class EachHelpTurnTablePage : public ui::WheelPage {
public:
    engine::Ref<engine::Label> _pageText, _scoreText;
    engine::Ref<engine::Object> _eachhelpScoreObj, pager;
    engine::Ref<engine::Button> _leftpageBtn, _rightpageBtn;

    void OnSpinBtnClick();
    void OnLeftBtnClick() { TurnTo(_currentPage - 1); }
    void OnRightBtnClick() { TurnTo(_currentPage + 1); }

    void start() override;

private:
    /// Seasons count from 0 here. One past the last wheel shows the last.
    void SetData(int index);
    void TurnTo(int page);
    void ShowScore();

    int _currentPage = 0, _maxPage = 0;
};
BOOST_DESCRIBE_STRUCT(EachHelpTurnTablePage, (ui::WheelPage),
                      (_pageText, _scoreText, _eachhelpScoreObj, pager, _leftpageBtn, _rightpageBtn, OnSpinBtnClick,
                       OnLeftBtnClick, OnRightBtnClick))
