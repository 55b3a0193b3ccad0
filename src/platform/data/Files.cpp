/*
 * Maps names to paths in one folder and reads, writes or removes what is there. The methods that
 * touch a file get its path from pathOf, which refuses bad names. Reading asks the disk queue
 * before the disk, so content still on its way counts as present. Direct writes and removals first
 * wait for a queued write of the same file.
 */
#include "platform/data/Files.h"

#include <SDL_error.h>
#include <SDL_filesystem.h>
#include <SDL_stdinc.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>

#include "platform/data/DiskQueue.h"

namespace {

constexpr std::string_view OWN_FILE = "own-file:";

// Takes over a string from SDL and frees it after copying; null gives an empty path.
std::filesystem::path folderFrom(char* path) {
    const std::filesystem::path folder = path ? path : "";
    SDL_free(path);
    return folder;
}

// An empty or relative variable counts as none, but SDL would take the root of the disk or the current folder for it.
std::filesystem::path playersFolder() {
    for (const char* const variable : {"XDG_DATA_HOME", "HOME"}) {
        const char* const named = std::getenv(variable);
        // With the variable gone, SDL goes on to its next choice.
        if (named && *named != '/') unsetenv(variable);
    }
    std::filesystem::path folder = folderFrom(SDL_GetPrefPath("", "velmoran"));
    if (folder.empty()) std::fprintf(stderr, "The player has no folder: %s\n", SDL_GetError());
    return folder;
}

}  // namespace

// Without a folder nothing can be kept. The current one would only seem to do: the next start may have another.
Files::Files(std::filesystem::path folder) : _folder(folder.empty() ? "/dev/null" : std::move(folder)) {}

Files& Files::player() {
    // Made at the first call, so later changes of the environment have no effect on it.
    static Files files(playersFolder());
    return files;
}

const Files& Files::builtIn() {
    static const Files files(folderFrom(SDL_GetBasePath()) / "content");
    return files;
}

std::optional<std::filesystem::path> Files::pathOf(std::string_view name) const {
    const std::filesystem::path path(name);
    // An absolute path would replace the folder when joined to it. Any .. is refused, even in
    // a/../b, which would stay inside.
    const bool leadsOut = path.is_absolute() || std::ranges::find(path, "..") != path.end();
    // A zero byte would end the name early for the system; an empty name or one ending in a slash
    // names no file.
    if (!path.has_filename() || leadsOut || name.find('\0') != std::string_view::npos) return std::nullopt;
    return _folder / path;
}

bool Files::exists(std::string_view name) const {
    std::error_code error;
    const auto path = pathOf(name);
    return path && (diskQueue::find(*path) || std::filesystem::is_regular_file(*path, error));
}

std::optional<std::string> Files::read(std::string_view name, std::size_t most) const {
    const auto path = pathOf(name);
    if (!path) return std::nullopt;
    const auto waiting = diskQueue::find(*path);
    std::error_code error;
    if (!waiting && !std::filesystem::is_regular_file(*path, error)) return std::nullopt;
    const std::uintmax_t size = waiting ? waiting->size() : std::filesystem::file_size(*path, error);
    // The limit is for what will be read, not for the file: the first 16 bytes of a file of 100 MB
    // can be had.
    if (error || std::min<std::uintmax_t>(size, most) > LARGEST) return std::nullopt;
    if (waiting) return waiting->substr(0, most);
    std::ifstream file(*path, std::ios::binary);
    if (!file) return std::nullopt;
    std::string content(std::min<std::uintmax_t>(size, most), '\0');
    file.read(content.data(), static_cast<std::streamsize>(content.size()));
    if (file.bad() || file.gcount() != static_cast<std::streamsize>(content.size())) return std::nullopt;
    return content;
}

bool Files::write(std::string_view name, std::string_view content) const {
    const auto path = pathOf(name);
    // Otherwise an older content still in the queue could land on top of this one.
    if (path) diskQueue::finish(*path);
    return path && diskQueue::writeNow(*path, content);
}

bool Files::writeLater(std::string_view name, std::string content) const {
    const auto path = pathOf(name);
    if (path) diskQueue::add(*path, std::move(content));
    // Tells only that the name was accepted; whether the writing works isn't known yet.
    return path.has_value();
}

bool Files::remove(std::string_view name) const {
    const auto path = pathOf(name);
    if (!path) return false;
    // A write still waiting would bring the file back after its removal.
    diskQueue::finish(*path);
    std::error_code error;
    if (exists(name)) std::filesystem::remove(*path, error);
    return !error;
}

std::string Files::address(std::string_view name) const {
    return pathOf(name) ? std::string(OWN_FILE).append(name) : std::string();
}

std::optional<std::string> Files::readAddress(std::string_view address) const {
    if (!address.starts_with(OWN_FILE)) return std::nullopt;
    // read checks the name again, so an address reaches no further than a name.
    return read(address.substr(OWN_FILE.size()));
}
