#include "Cache.h"

#include <openssl/evp.h>

#include <array>
#include <cstdlib>

#include "platform/data/Hex.h"

std::filesystem::path cacheFolder(const std::string& kind) {
    const char* const cache = std::getenv("XDG_CACHE_HOME");
    const char* const home = std::getenv("HOME");
    const std::filesystem::path base = cache ? cache : std::filesystem::path(home ? home : "/tmp") / ".cache";
    const std::filesystem::path folder = base / "romeka" / kind;
    std::filesystem::create_directories(folder);
    return folder;
}

std::string checksum(const std::string& sources) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
    EVP_Digest(sources.data(), sources.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
    return toHex(std::span(digest).first(16));
}
