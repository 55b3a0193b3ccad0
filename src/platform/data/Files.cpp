#include "platform/data/Files.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

#include <algorithm>
#include <fstream>

namespace {

constexpr std::string_view OWN_FILE = "own-file:";

std::filesystem::path folderFrom(char* path) {
    const std::filesystem::path folder = path ? path : "";
    SDL_free(path);
    return folder;
}

}  // namespace

Files& Files::player() {
    static Files files(folderFrom(SDL_GetPrefPath("", "velmoran")));
    return files;
}

const Files& Files::builtIn() {
    static const Files files(folderFrom(SDL_GetBasePath()) / "content");
    return files;
}

std::optional<std::filesystem::path> Files::pathOf(std::string_view name) const {
    if (_folder.empty()) return std::nullopt;  // the system has none; the current one is no place for a game's files
    const std::filesystem::path path(name);
    const bool leadsOut = path.is_absolute() || std::ranges::find(path, "..") != path.end();
    if (!path.has_filename() || leadsOut || name.find('\0') != std::string_view::npos) return std::nullopt;
    return _folder / path;
}

bool Files::exists(std::string_view name) const {
    std::error_code error;
    const auto path = pathOf(name);
    return path && std::filesystem::is_regular_file(*path, error);
}

std::optional<std::string> Files::read(std::string_view name, std::size_t most) const {
    if (!exists(name)) return std::nullopt;
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(*pathOf(name), error);
    std::ifstream file(*pathOf(name), std::ios::binary);
    if (error || !file) return std::nullopt;
    std::string content(std::min<std::uintmax_t>(size, most), '\0');
    file.read(content.data(), static_cast<std::streamsize>(content.size()));
    if (file.bad() || file.gcount() != static_cast<std::streamsize>(content.size())) return std::nullopt;
    return content;
}

bool Files::write(std::string_view name, std::string_view content) const {
    const auto path = pathOf(name);
    if (!path) return false;

    std::error_code error;
    std::filesystem::create_directories(path->parent_path(), error);
    std::filesystem::path unfinished = *path;
    unfinished += ".new";
    std::ofstream file(unfinished, std::ios::binary | std::ios::trunc);
    file.write(content.data(), static_cast<std::streamsize>(content.size()));
    file.close();
    if (file) std::filesystem::rename(unfinished, *path, error);
    if (file && !error) return true;
    std::filesystem::remove(unfinished, error);
    return false;
}

bool Files::remove(std::string_view name) const {
    const auto path = pathOf(name);
    std::error_code error;
    if (path && exists(name)) std::filesystem::remove(*path, error);
    return path && !error;
}

std::string Files::address(std::string_view name) const {
    return pathOf(name) ? std::string(OWN_FILE).append(name) : std::string();
}

std::optional<std::string> Files::readAddress(std::string_view address) const {
    if (!address.starts_with(OWN_FILE)) return std::nullopt;
    return read(address.substr(OWN_FILE.size()));
}
