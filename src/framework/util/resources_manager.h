// Templates by the paths under which the game knows them.
#pragma once

#include "engine/core/device.h"

namespace Common::ResourcesManager {

/// "Prefabs/UI/HomePage", ready for Device::copy. It reads as false if there is no such template.
inline engine::Template getPrefab(const std::string& path) {
    return engine::the<engine::Templates>().exists(path) ? engine::Template(path) : engine::Template();
}

}  // namespace Common::ResourcesManager
