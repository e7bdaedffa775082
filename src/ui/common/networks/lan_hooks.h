// What the menus need from the duel of two phones on one network, which fills this with an `engine::Provided`.
#pragma once

#include <functional>

namespace ui {

struct LanHooks {
    virtual ~LanHooks() = default;

    /// The window in which a room is opened or joined. The callback hears when that has led away from the home page.
    virtual void ShowNetworkTypeSelectView(std::function<void()> /*closeEvent*/) {}
    /// In a room, or in one of its matches. Then the menus open on the room's page, not at home.
    virtual bool IsInRoom() const { return false; }
    /// Readies what hosts and joins rooms.
    virtual void ActiveNewrokComponent() {}
    /// Ends what is left of an earlier room, before a new one is opened or joined.
    virtual void StopHostOrClient() {}
    /// The room wants the level pass to open once the player is back home.
    virtual bool showLevelPass() const { return false; }
    /// True on a joining phone that has declared itself ready: it may change nothing, and is told so if `showTip`.
    virtual bool NetworkPlayerIsReady(bool /*showTip*/) { return false; }
    /// Ask the host to stop time on both phones, and to let it run again. Nothing happens outside a match.
    virtual void CmdPauseGame() {}
    virtual void CmdResumeGame() {}
    /// Leaves the room for the home page.
    virtual void OnRoomBackHome() {}
};

}  // namespace ui
