// What the menus need from the duel of two phones on one network, which fills this with an `engine::Provided`.
#pragma once

namespace ui {

struct LanHooks {
    virtual ~LanHooks() = default;

    /// The room wants the level pass to open once the player is back home.
    virtual bool showLevelPass() const { return false; }
    /// Asks the host to let time run again on both phones. False while no duel is being fought.
    virtual bool CmdResumeGame() { return false; }
    /// Leaves the room for the home page.
    virtual void OnRoomBackHome() {}
};

}  // namespace ui
