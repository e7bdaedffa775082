// Brings the managers up to date after a sign-in has replaced the saved progress with the cloud's copy.
#pragma once

namespace meta {

void ReloadAfterSignIn();

}  // namespace meta
