// The form fields with which the app names itself to the configuration and notice services.
#pragma once

#include <string>

#include "engine/services/http.h"
#include "framework/global.h"

namespace platform {

inline engine::HttpFields appForm() {
    return {{"pkg_name", Global::PKG_NAME},
            {"ver_code", std::to_string(Global::VER_CODE)},
            {"ver_name", Global::VER_NAME},
            {"os", "android"}};
}

}  // namespace platform
