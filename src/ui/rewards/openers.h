/*
 * Declares the calls that open the unlock dialog and the two reward popups. The dialog's class is
 * only declared ahead, so callers that just open it need not include its header.
 */
#pragma once

#include "ui/common/opening/ui_handler.h"

namespace engine {
class Object;
}

namespace TolvanerUI {
enum class UnlockDialogType { Weapon = 0, Skin = 1 };
class VyrUnlockDialogCtrl;
}  // namespace TolvanerUI

namespace UIHandler {

// `onAccepted` receives `unlockindex` once the thing is owned and its presentation has been
// accepted.
TolvanerUI::VyrUnlockDialogCtrl* showUnlockDialog(engine::Object* parent, TolvanerUI::UnlockDialogType type,
                                                  int unlockindex, IntCallback onAccepted, Callback onSkipped,
                                                  Callback onClosed);
/// On the page layer.
TolvanerUI::VyrUnlockDialogCtrl* showUnlockDialog(TolvanerUI::UnlockDialogType type, int unlockindex,
                                                  IntCallback onAccepted, Callback onSkipped, Callback onClosed);
void ShowCommonRewardView(Ints types, Ints idOrCounts, Callback closeCallback, Text title);
// `isAdvanced` affects only the picture used for gold.
void OpenLevelPassRewardView(Ints types, Ints ids, bool isAdvanced, Callback closeCallback, Text title);

}  // namespace UIHandler
