/*
 * Opens the folder and locks it through that descriptor; closing it in the destructor gives the
 * lock back.
 */
#include "platform/data/FolderClaim.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

FolderClaim::FolderClaim(const std::filesystem::path& folder) {
    std::error_code error;
    const bool isNew = std::filesystem::create_directories(folder, error);
    if (isNew) std::filesystem::permissions(folder, std::filesystem::perms::owner_all, error);
    _folder = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
}

FolderClaim::~FolderClaim() {
    if (_folder >= 0) close(_folder);
}

bool FolderClaim::take() const {
    // LOCK_NB makes this answer at once rather than wait for the other holder.
    return _folder < 0 || flock(_folder, LOCK_EX | LOCK_NB) == 0;
}
