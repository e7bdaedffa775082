// One level of the pass's strip: its number between the rewards of the two tracks, each with its claim button.
#pragma once

#include "data/configs/pass_config.h"
#include "engine/core/templates.h"
#include "engine/interface/image.h"
#include "engine/interface/label.h"

class LevelPassView;
namespace ui {
class Card;
}

/// The card of one reward.
class LevelPassSubItem : public engine::Behaviour {
public:
    engine::Ref<ui::Card> card;
    engine::Ref<engine::Object> _objLock, _transReceived;
    engine::Ref<engine::Object> ring;  // around the thing that the player came for

    void InitItem(int type, int id, bool isSought);
    void SetState(bool isLocked, bool isReceived);
};
BOOST_DESCRIBE_STRUCT(LevelPassSubItem, (), (card, _objLock, _transReceived, ring))

class LevelPassItem : public engine::Behaviour {
public:
    engine::Ref<engine::Image> _imgLevelBG;
    engine::Ref<engine::Label> _txtLevel;
    engine::Ref<engine::Rect> _nomalContent, _advancedContent;
    engine::Ref<engine::Object> _objNomalReceivedButton, _objAdvancedReceivedButton;
    engine::Template cell;
    engine::Ref<LevelPassView> parentLevelPassView;

    /// Says whether the strip should open here: at the reward that is sought, or without one at a claim button.
    bool SetData(const PassConfig::Pass& config, int checkType, int checkID);
    /// Locks, marks and buttons, as the pass stands now.
    void Refresh();
    void OnNomalButtonClick() { Claim(false); }
    void OnAdvancedButtonClick() { Claim(true); }

    bool CanReceive() const { return _objNomalReceivedButton->active() || AdvancedCanReceive(); }
    bool AdvancedCanReceive() const { return _objAdvancedReceivedButton->active(); }

private:
    void ShowLevel();
    void RefreshTrack(bool isAdvanced, engine::Rect& content, engine::Object& button);
    void Claim(bool isAdvanced);

    PassConfig::Pass _config;
};
BOOST_DESCRIBE_STRUCT(LevelPassItem, (),
                      (_imgLevelBG, _txtLevel, _nomalContent, _advancedContent, _objNomalReceivedButton,
                       _objAdvancedReceivedButton, cell, OnNomalButtonClick, OnAdvancedButtonClick))
