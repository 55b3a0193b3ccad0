#pragma once

#include <filesystem>

// Of several programs that work in one folder, only one at a time has it to itself.
class FolderClaim {
public:
    explicit FolderClaim(const std::filesystem::path& folder);
    ~FolderClaim();
    FolderClaim(const FolderClaim&) = delete;
    FolderClaim& operator=(const FolderClaim&) = delete;

    bool take() const;  // false while another one has it; a folder that can't be opened belongs to nobody

private:
    int _folder;
};
