// A copy of the log in the player's data folder, for testers.
#pragma once

namespace framework {

/// From now on every line, printed or not, is added to "log.txt". Nothing happens on a device without a folder.
void startLogFile();

}  // namespace framework
