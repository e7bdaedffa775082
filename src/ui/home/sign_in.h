// Signing in to the cloud service, for every screen that offers it.
#pragma once

#include <functional>

namespace ui {

/// They may come before `signIn` returns, or when the screen that asked is long gone.
struct SignInAnswers {
    std::function<void(bool success)> answered;
    std::function<void()> restored;  // the managers and the home page show the cloud's copy by then
    std::function<void()> cancelled;
};

void signIn(const SignInAnswers& answers);

/// The toast after a sign-in that the service calls a success: it may say so without having signed anybody in.
void tellWhetherSignedIn();

}  // namespace ui
