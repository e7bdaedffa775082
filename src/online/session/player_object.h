// A player's record in an online room. Each writes his own, and the other device has a copy.
#pragma once

#include "engine/network/networked.h"

namespace online {

/// What both devices know of a player. On arrival the name is made plain and the ids are looked up.
struct Card {
    std::string PlayerName;
    int WeaponIndex = 0, SkinIndex = 0;  // 0 is random
    int ColorIndex = 0;
    bool IsReady = false;
    bool IsEdit = false;  // a pick board or the emoji panel is open
    int HeadIconID = 0, FrameID = 0, PendantID = 0;
    int playerRankPoint = 0;

    bool operator==(const Card&) const = default;
};
BOOST_DESCRIBE_STRUCT(Card, (),
                      (PlayerName, WeaponIndex, SkinIndex, ColorIndex, IsReady, IsEdit, HeadIconID, FrameID, PendantID,
                       playerRankPoint))

}  // namespace online

class PlayerObject : public engine::Networked {
public:
    /// None outside a session.
    static PlayerObject* Local();

    /// 0 is the host, 1 the guest.
    int PlayerIndex() const { return group()->address().index; }
    const online::Card& card() const { return card_; }
    /// For one's own: `PlayerObject::Local()->set(&Card::IsReady, true)`. Saving a choice is the caller's business.
    template <class T>
    void set(T online::Card::*field, std::type_identity_t<T> value) {
        online::Card changed = card_;
        changed.*field = value;
        change(std::move(changed));
    }
    /// For one's own. An unknown one is dropped.
    void Rpc_SendEmoji(int emojiid) { show<&PlayerObject::showEmoji>(emojiid); }

    // On both devices.
    engine::Event<> OnStatChanged;  // anything on the card
    engine::Event<bool> OnReadyChange, OnEditorStateChange;
    engine::Event<int> OnSendEmoji;

    // Each device's own notes on the match.
    int playerScore = 0;
    int realWeaponIndex = 0, realSkinIndex = 0;  // this round's, with chance resolved

    /// From what this device's player owns: any online weapon, one of his pool, any suit.
    static int GetRandomInAll();
    static int GetRandomInRandom();
    void GetRandomSkin();

    // For the session.
    /// Fills one's own card from the saved game.
    void InitData();
    /// Its owner enters it into the registry, on both devices.
    void RpcServer_Init() { show<&PlayerObject::enter>(card_); }

private:
    void change(online::Card);
    void take(online::Card);
    void enter(online::Card);
    void showEmoji(int);

    online::Card card_;
};
BOOST_DESCRIBE_STRUCT(PlayerObject, (), ())
