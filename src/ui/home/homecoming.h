// What happens whenever the player comes back to the home page, apart from the page itself.
#pragma once

namespace ui {

/// Counts the login, starts the menus' music and opens whatever is due: an invitation, the rating prompt, the question
/// for a name, the level pass, a new version, the reason why an online duel ended.
void comeHome();

/// Once a run, if it has something to give. True if it has opened.
bool showLevelPassIfDue();

}  // namespace ui
