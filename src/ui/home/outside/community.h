// The way to the game's community: the button on the home page, and the dialog that shows the community's suit.
#pragma once

#include "engine/core/object.h"

class PlayerSpine;

/// Hidden while the configuration has no link.
class VyrDiscordEntranceCtrl : public engine::Behaviour {
public:
    static constexpr int discordSuitID = 72;

    void OnClickDiscord();

    void created() override;
};
BOOST_DESCRIBE_STRUCT(VyrDiscordEntranceCtrl, (), (OnClickDiscord))

class VyrDiscordDialogCtrl : public engine::Behaviour {
public:
    engine::Ref<PlayerSpine> _playerSpine;

    void OnClickConfirm();
    void OnClickClose();

    void start() override;
};
BOOST_DESCRIBE_STRUCT(VyrDiscordDialogCtrl, (), (_playerSpine, OnClickConfirm, OnClickClose))
