// What the menus need from the online duels, which fill this with an `engine::Provided`.
#pragma once

namespace ui {

struct OnlineHooks {
    virtual ~OnlineHooks() = default;

    virtual void ShowOnlineLobbyView() {}
    /// In place of the lobby, while the online duels take a break.
    virtual void ShowOnlineServerCloseView() {}
    /// The player is back in the menus: ends a session that still runs, and closes its room page and lobby.
    virtual void TryShutDown() {}
    /// The room draws the weapons, so nobody chooses one.
    virtual bool RandomWeapon() const { return false; }
    /// Opens the invitation in the link that has launched the game, once.
    virtual void CheckLaunchLink() {}
    /// Tells why the last session ended, if it failed; else it may be time for an interstitial.
    virtual void CheckNetworkTip() {}

    // Asked and told only in an online room.
    /// Whoever is ready may change nothing.
    virtual bool IsLocalPlayerReady() const { return false; }
    virtual void OnColorChosen(int /*colorIndex*/) {}
    virtual void OnMapChosen(int /*mapId*/) {}
};

}  // namespace ui
