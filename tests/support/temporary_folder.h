// An empty folder that goes with the test.
#pragma once

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

struct TemporaryFolder {
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path() / "limberjacks-XXXXXX";
        // mkdtemp writes the name it chose over the six X's, so `path` is taken only afterwards.
        if (!mkdtemp(name.data())) throw std::runtime_error("No temporary folder can be made");
        path = name;
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder() {
        // With this argument a failed removal throws nothing out of the destructor.
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }

    std::filesystem::path path;
};
