// Brings the managers up to date after a sign-in has replaced the saved progress with the cloud's copy.
#pragma once

namespace meta {

void reloadAfterSignIn();

}  // namespace meta
