// Tells a script what the real game shows, so that it need not guess at times and places (tools/play_through).
#pragma once

#include <string>

namespace ui {

/// From now on this file is replaced whole, up to ten times a second. Its lines, with tabs between the fields:
///     report   NUMBER             counts up
///     scene    NAME
///     round    SEED               while one runs, and with it:
///     fighter  INDEX  X  HEALTH   in centimetres and per cent
///     writing  PATH   TEXT        the field that has the cursor
///     control  PATH   X  Y        in pixels; only those that a click would reach
///     label    PATH   TEXT
void startCommentary(const std::string& file);

}  // namespace ui
