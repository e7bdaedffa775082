// One player's emojis: the bubble in which they pop up on both devices, and on his own the button and the picker.
#pragma once

#include "engine/core/templates.h"
#include "engine/interface.h"
#include "online/session/player_object.h"

struct OnlineEmojiItem;

/// It finds its player by itself, so a screen only has to hold one for each seat.
class OnlineEmojiView : public engine::Behaviour {
public:
    int seat = 0;
    engine::Ref<engine::Rect> perch;  // the bubble's place while this is shown; else it follows the fighter's head
    int _preSelectIndex = 0;          // the tab that is open at first

    engine::Ref<engine::Object> _emojiBtnTrans, _emojiBg;
    std::vector<engine::Ref<engine::Object>> _emojiPanels;
    std::vector<engine::Ref<engine::Toggle>> _toggles;
    engine::Template _emojiPre;
    engine::Ref<engine::Rect> _alertObj;
    engine::Ref<OnlineEmojiItem> _alertImg;
    engine::Vec2 _offestPos{0, 100};

    bool isOpen() const { return _emojiBg->active(); }
    void OnEmojiBtnClick();
    void OnSendEmojiHandler(int id);
    void ClosePicker() { _emojiBg->setActive(false); }

    void created() override;
    void frame() override;
    void lateFrame() override;

private:
    void Init(PlayerObject*);
    void BuildPicker();

    engine::Ref<PlayerObject> playerObject;
};
BOOST_DESCRIBE_STRUCT(OnlineEmojiView, (),
                      (seat, perch, _preSelectIndex, _emojiBtnTrans, _emojiBg, _emojiPanels, _toggles, _emojiPre,
                       _alertObj, _alertImg, _offestPos, OnEmojiBtnClick, OnSendEmojiHandler, ClosePicker))
