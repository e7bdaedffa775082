// What `workbench check` looks at. A file beside this one adds a check of its own:
//     const Check maps([] { return std::vector<std::string>{"Prefabs/Map/3.json: no arena"}; });
// A component that names a picture, a text or a key needs none: it overrides `Component::check`.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace workbench {

struct Check {
    /// Runs on a current device; answers with one line for each thing that is wrong.
    using Run = std::function<std::vector<std::string>()>;
    explicit Check(Run);
};

}  // namespace workbench
