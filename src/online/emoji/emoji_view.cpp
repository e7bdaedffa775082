/*
 * Runs the emojis of one seat. Each frame looks for the seat's player and, once he is there,
 * listens to his record. A click in the picker sends an id through that record, and the bubble
 * pops up when the record reports an emoji. The late frame then keeps the bubble in its place.
 */
#include "online/emoji/emoji_view.h"

#include "battle/fighter/fighter.h"
#include "battle/fighter/fighters.h"
#include "data/configs/configs_manager.h"
#include "data/configs/emoji_config.h"
#include "engine/interface/sheet.h"
#include "online/emoji/emoji_item.h"
#include "online/session/player_registry.h"
#include "ui/common.h"

using namespace engine;

namespace {

const Registered<OnlineEmojiView> registered;

const EmojiConfig& emojiTable() { return ConfigsManager::getInstance().GetEmojiConfig(); }

}  // namespace

void OnlineEmojiView::created() {
    _alertObj->object->setScale({});
    _emojiBtnTrans->setActive(false);
}

// The player may arrive after the screen, or his record may be replaced, so the seat is checked
// each frame. Init runs only when the record differs from the one in use.
void OnlineEmojiView::frame() {
    PlayerObject* const seated = PlayerRegistry::GetPlayer(seat);
    if (seated && seated != playerObject.get()) Init(seated);
}

void OnlineEmojiView::Init(PlayerObject* record) {
    playerObject = record;
    record->OnSendEmoji.add(this, &OnlineEmojiView::OnSendEmojiHandler);
    // Both seats listen for emojis, but only the local player's view goes on to get a button and a
    // picker.
    if (record != PlayerObject::Local()) return;
    _emojiBtnTrans->setActive(true);
    BuildPicker();
}

void OnlineEmojiView::BuildPicker() {
    for (const EmojiConfig::Emoji& emoji : emojiTable().EmojiList) {
        // The table counts pages from 1: page 1 goes to panel 0. An emoji whose page has no panel
        // is left out.
        const int page = emoji.page - 1;
        if (page < 0 || page >= std::ssize(_emojiPanels)) continue;
        const Ref<Button> item = ui::openUnder<Button>(_emojiPanels[page], _emojiPre);
        item->object->name = format("Emoji{0}", emoji.id);
        item->content->object->need<OnlineEmojiItem>().SetData(emoji);
        // The id is copied for each button, but the player is looked up at the click, so the emoji
        // goes through the record in use by then.
        item->onClick.add(this, [this, id = emoji.id] {
            if (playerObject) playerObject->Rpc_SendEmoji(id);
        });
    }
    for (int tab = 0; tab < std::ssize(_toggles); ++tab)
        _toggles[tab]->onChange.add(this, [this, tab](bool isOn) { _emojiPanels[tab]->setActive(isOn); });
    // This must follow the loop, so that the handler which shows the tab's panel is already
    // listening.
    _toggles.at(_preSelectIndex)->set(true);
}

void OnlineEmojiView::OnEmojiBtnClick() {
    ui::rebound(_emojiBtnTrans, [this] { _emojiBg->setActive(!isOpen()); });
}

void OnlineEmojiView::OnSendEmojiHandler(int id) {
    constexpr float popSeconds = 0.5f, shownSeconds = 2;
    const EmojiConfig::Emoji* const emoji = emojiTable().GetEmojiInfoByID(id);
    if (!emoji) return;
    ClosePicker();
    _alertImg->SetData(*emoji);
    Object& bubble = *_alertObj->object;
    // A new emoji cuts short the one still showing and starts from nothing. It grows for 0.5
    // seconds, stands for 1.5 and shrinks for 0.5, so it starts to go 2 seconds after it came.
    cancelTweens();
    bubble.setScale({});
    play(Sequence()
             .append(tween::scale(bubble, {1, 1}, popSeconds).eased(Ease::outBack))
             .wait(shownSeconds - popSeconds)
             .append(tween::scale(bubble, {}, popSeconds).eased(Ease::inBack))
             .tween()
             .realTime());
}

// An active perch wins over the fighter. With neither, the bubble stays where it was.
void OnlineEmojiView::lateFrame() {
    if (perch && perch->object->activeInScene()) return _alertObj->setWorld(perch->world());
    const Fighter* const fighter = Fighters::Instance().withIndex(seat);
    if (!fighter) return;
    // A fighter may have flown out of the picture; what he says stays in it.
    const Vec2 wanted = the<Sheet>().fromWorld(fighter->tranHead->seenPose().position) + _offestPos;
    // Half the bubble's size is kept free at each edge: on a sheet 1000 wide, a bubble of 200
    // stays between 100 and 900. The sheet must not be smaller than the bubble, as std::clamp
    // needs its lower bound to be no greater than the upper.
    const Vec2 margin = _alertObj->size() / 2, most = the<Sheet>().size - margin;
    _alertObj->setWorld({std::clamp(wanted.x, margin.x, most.x), std::clamp(wanted.y, margin.y, most.y)});
}
