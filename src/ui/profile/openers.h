/*
 * Declares the calls that open the profile and its two editing pages.
 */
#pragma once

#include "ui/common/opening/ui_handler.h"

namespace UIHandler {

void ShowPlayerDataView(Callback callback, Callback loadCallback);
void ShowPlayerNameView();
void ShowPlayerIconChangeView(Callback callback);

}  // namespace UIHandler
