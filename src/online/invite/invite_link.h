// The links that invite into a room: written by the room page, read when one has launched the game.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace online {

/// The pairs of a link, just as a stranger may have written them.
using Invite = std::map<std::string, std::string>;

/// To this player's room. By way of the web page in the setting "SharePageHost"; without one, straight to the game.
std::string inviteLink();
/// Of either form. None for what cannot be decoded.
std::optional<Invite> readInvite(std::string_view link);

/// In the menus, shows the invitation in the device's launch link and clears the link. From the first call on, it
/// also looks whenever the game comes back to the front.
void checkLaunchLink();

}  // namespace online
