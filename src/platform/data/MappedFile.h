#pragma once

#include <filesystem>
#include <memory>
#include <string_view>

// The bytes of a file as they lie on the disk, without a copy. Only for files that nobody changes meanwhile.
class MappedFile {
public:
    static std::shared_ptr<const MappedFile> open(const std::filesystem::path& path);  // null when it can't be read
    ~MappedFile();
    MappedFile(const MappedFile&) = delete;
    MappedFile& operator=(const MappedFile&) = delete;

    std::string_view bytes() const { return _bytes; }

private:
    explicit MappedFile(std::string_view bytes) : _bytes(bytes) {}

    std::string_view _bytes;
};
