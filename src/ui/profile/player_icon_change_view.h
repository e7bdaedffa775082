// Chooses the player's picture, frame and pendant. `UIHandler::ShowPlayerIconChangeView` opens it.
#pragma once

#include "engine/core/templates.h"
#include "engine/interface/label.h"
#include "engine/interface/toggle.h"
#include "ui/profile/icon_item.h"

class Portrait;

class PlayerIconChangeView : public engine::Behaviour {
public:
    // These three by IconType.
    std::vector<engine::Ref<engine::Toggle>> tabs;
    // _objScrolls are shown and hidden with the tabs; _contents hold the cells.
    std::vector<engine::Ref<engine::Object>> _objScrolls, _contents;
    // Copied once for each cell, whatever its kind.
    engine::Template _iconItemPre;
    engine::Ref<engine::Label> _playerNameText;
    engine::Ref<Portrait> preview;

    /// `handle` runs after a choice was saved.
    void Init(std::function<void()> handle);
    void OnToggleBtnClick(int index);
    void OnSaveBtnClick();
    void OnCloseButtonClick() { CloseView(); }

private:
    void CreateIcons();
    void CreateFrame();
    void CreatePendant();
    void createItem(int id, IconType type, const std::string& sprite);
    // Handed to the cells as their select action. It also runs right after a purchase, as the cell
    // then repeats its tap.
    void Selected(int index, IconType type);
    // Redraws the preview and the marks from the three working ids, so those must be set first.
    void ShowChoices();
    void CloseView();

    // Purchases do not wait for saving; only the choice does.
    int _curIconSelectIndex = 0, _curFrameSelectIndex = 0, _curPendantSelectIndex = 0;  // not yet saved
    std::function<void()> _changeIconHnadle;
    // _canSave is set by the first choice, _isChangeIcon by a save that wrote something. Neither
    // is cleared while the page lives.
    bool _canSave = false, _isChangeIcon = false;
};
BOOST_DESCRIBE_STRUCT(PlayerIconChangeView, (),
                      (tabs, _objScrolls, _contents, _iconItemPre, _playerNameText, preview, OnToggleBtnClick,
                       OnSaveBtnClick, OnCloseButtonClick))
