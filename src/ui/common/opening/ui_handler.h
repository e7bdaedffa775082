// Toasts, questions and waiting, which any screen may open. What else others open is declared in the `openers.h` of
// its own folder, in this namespace, and defined beside its screen. Every callback may be empty.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/services/format.h"

class VyrCommonLoadingView;

namespace engine {
class Object;
}

namespace UIHandler {

using Callback = std::function<void()>;
using IntCallback = std::function<void(int)>;
using Text = const std::string&;
using Ints = const std::vector<int>&;

void ShowNotices(engine::Object* parent, Text content);
void ShowNotices(Text localiztionKey);
void ShowNotices(Text localiztionKey, Text defaultValue, const std::vector<engine::FormatValue>& paramList);
void ShowAlertView(Text detial, Callback yesCallback, Callback noCallback);
/// A negative time keeps it open until its `OnHide`.
VyrCommonLoadingView* ShowCommonLoadingView(float autoCloseTime);
/// Nothing calls it at present.
void ShowPlayAdsView(Text adID, std::function<void(bool)> callback, Text sceneID, int enterType, int position);

}  // namespace UIHandler
