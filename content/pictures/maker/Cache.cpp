/*
 * Keeps finished files in one folder for each kind. The modification time of a file stands for its
 * last use: isKept() renews it, and cacheFolder() removes what has grown older than the limit
 * before it hands out the folder.
 */
#include "Cache.h"

#include <openssl/evp.h>

#include <array>
#include <chrono>
#include <cstdlib>

#include "platform/data/Hex.h"

namespace {

using Time = std::filesystem::file_time_type::clock;
constexpr std::chrono::days LONGEST_UNUSED(30);

void removeUnused(const std::filesystem::path& folder) {
    std::error_code error;  // another build may be at it, too
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        const auto lastUse = file.last_write_time(error);
        // A file that has vanished since it was listed sets `error` and is passed over.
        if (!error && Time::now() - lastUse > LONGEST_UNUSED) std::filesystem::remove(file, error);
    }
}

}  // namespace

std::filesystem::path cacheFolder(const std::string& kind) {
    const char* const cache = std::getenv("XDG_CACHE_HOME");
    const char* const home = std::getenv("HOME");
    const std::filesystem::path base = cache ? cache : std::filesystem::path(home ? home : "/tmp") / ".cache";
    const std::filesystem::path folder = base / "romeka" / kind;
    std::filesystem::create_directories(folder);
    removeUnused(folder);
    return folder;
}

bool isKept(const std::filesystem::path& file) {
    std::error_code error;
    // Asks and marks in one step: it fails without a file, and otherwise puts off the removal.
    std::filesystem::last_write_time(file, Time::now(), error);
    return !error;
}

std::string checksum(const std::string& sources) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
    EVP_Digest(sources.data(), sources.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
    return toHex(std::span(digest).first(16));
}
