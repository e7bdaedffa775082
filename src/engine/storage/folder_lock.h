// Keeps a folder for one running program. The system lets go of it when that ends, however it ends.
#pragma once

#include <filesystem>

namespace engine {

class FolderLock {
public:
    /// Makes the folder if it is missing. Writes nothing into it, so it works on a full or read-only disk too.
    explicit FolderLock(const std::filesystem::path& folder);
    FolderLock(const FolderLock&) = delete;
    ~FolderLock();

    /// Somebody else was first. Not so for a folder that cannot be made or locked at all.
    bool isTaken() const { return taken_; }

private:
    int handle_ = -1;
    bool taken_ = false;
};

}  // namespace engine
