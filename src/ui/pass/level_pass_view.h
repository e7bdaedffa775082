// The level pass: a strip of all levels along the experience bar, and the videos for the advanced track.
// `UIHandler::OpenLevelPassView` opens it.
#pragma once

#include "engine/core/templates.h"
#include "engine/interface/label.h"
#include "engine/interface/scroll_view.h"

class LevelPassItem;

class LevelPassView : public engine::Behaviour {
public:
    engine::Ref<engine::ScrollView> strip;
    engine::Ref<engine::Object> _itemContent;
    engine::Template row;
    engine::Ref<engine::Rect> _objLine;  // behind the last level that the player has reached
    engine::Ref<engine::Rect> _objEnd;
    engine::Ref<engine::Rect> _imgExp, _imgExpBG;
    engine::Ref<engine::Label> _txtPlayerLevel;  // the level after the last one
    engine::Ref<engine::Object> _objAdvanceBtn;
    engine::Ref<engine::Label> _videoText;
    engine::Ref<engine::Object> _objUnlock;  // no video is left to watch
    engine::Ref<engine::Object> _normalAllUnlockText;

    /// Opens at the reward of this type and id; with id 0, at the first that can be claimed.
    void OnShow(int type, int id, std::function<void()> closeCallback);
    /// Goes on to the first claim button from this level on.
    void ReSetItemContentPos(int passLevel);
    void CheckAdvancedButtonState();

    void OnAdvancedButtonClick();
    void OnBackButtonClick();

private:
    void PlaceRows(int grade);
    void SetExp(int grade);
    void GetVideoTime();
    void OnVideoCounted();
    float MiddleOf(int index) const;
    float ShareToCentre(int index) const;
    /// Glides until this row is in the middle.
    void SetContentPos(int index);
    void FindAdvanceCanReceiveItem();
    void GlideToFirst(bool (LevelPassItem::*isWanted)() const, int fromIndex);

    std::vector<engine::Ref<LevelPassItem>> _levelPassItems;
    std::function<void()> _closeCallback;
};
BOOST_DESCRIBE_STRUCT(LevelPassView, (),
                      (strip, _itemContent, row, _objLine, _objEnd, _imgExp, _imgExpBG, _txtPlayerLevel, _objAdvanceBtn,
                       _videoText, _objUnlock, _normalAllUnlockText, OnAdvancedButtonClick, OnBackButtonClick))
