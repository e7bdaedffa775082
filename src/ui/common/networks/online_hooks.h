// What the menus need from the online duels, which fill this with an `engine::Provided`.
#pragma once

namespace ui {

struct OnlineHooks {
    virtual ~OnlineHooks() = default;

    /// False in a build without these duels: the way to them is locked.
    virtual bool IsAvailable() const { return false; }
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
    /// The player's own choice, to be remembered; and the map that the room's picker shows.
    virtual void OnMapChosen(int /*mapId*/) {}
    virtual void OnMapShown(int /*mapId*/) {}
};

}  // namespace ui
