/*
 * Maps a file into memory for reading and unmaps it with the last owner, so no view of its bytes
 * may outlive the shared pointer.
 */
#include "platform/data/MappedFile.h"

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

std::shared_ptr<const MappedFile> MappedFile::open(const std::filesystem::path& path) {
    const int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return nullptr;
    struct stat about{};
    void* start = MAP_FAILED;
    // An empty file gives null as well, since mmap refuses a length of 0.
    const bool isFile = fstat(file, &about) == 0 && S_ISREG(about.st_mode) && about.st_size > 0;
    const auto size = static_cast<std::size_t>(about.st_size);
    if (isFile) start = mmap(nullptr, size, PROT_READ, MAP_PRIVATE | MAP_POPULATE, file, 0);
    // The mapping stays without the descriptor.
    close(file);
    if (start == MAP_FAILED) return nullptr;
    return std::shared_ptr<const MappedFile>(new MappedFile({static_cast<const char*>(start), size}));
}

MappedFile::~MappedFile() {
    munmap(const_cast<char*>(_bytes.data()), _bytes.size());
}
