#include "platform/data/Files.h"

#include <SDL_error.h>
#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <cstdlib>
#include <fstream>

#include "platform/flow/Worker.h"

namespace {

constexpr std::string_view OWN_FILE = "own-file:";
constexpr mode_t ONLY_THE_PLAYER = 0600;

std::filesystem::path folderFrom(char* path) {
    const std::filesystem::path folder = path ? path : "";
    SDL_free(path);
    return folder;
}

// An empty or relative variable counts as none, but SDL would take the root of the disk or the current folder for it.
std::filesystem::path playersFolder() {
    for (const char* const variable : {"XDG_DATA_HOME", "HOME"}) {
        const char* const named = std::getenv(variable);
        if (named && *named != '/') unsetenv(variable);
    }
    std::filesystem::path folder = folderFrom(SDL_GetPrefPath("", "velmoran"));
    if (folder.empty()) std::fprintf(stderr, "The player has no folder: %s\n", SDL_GetError());
    return folder;
}

std::atomic<int> unwritten = 0;

// Whoever asks for a file finds it as it was written last.
void finishWriting() {
    if (unwritten > 0) Worker::forDisk().finish();
}

bool writeWhole(const std::filesystem::path& path, std::string_view content) {
    std::error_code error;
    std::filesystem::create_directories(path.parent_path(), error);
    std::filesystem::path unfinished = path;
    unfinished += ".new";
    std::filesystem::remove(unfinished, error);  // which others may be able to read
    const int descriptor = open(unfinished.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, ONLY_THE_PLAYER);
    std::FILE* const file = descriptor < 0 ? nullptr : fdopen(descriptor, "wb");
    if (!file) return false;
    bool isWritten = std::fwrite(content.data(), 1, content.size(), file) == content.size();
    isWritten = std::fflush(file) == 0 && fsync(descriptor) == 0 && isWritten;
    isWritten = std::fclose(file) == 0 && isWritten;
    if (isWritten) std::filesystem::rename(unfinished, path, error);
    if (isWritten && !error) return true;
    std::filesystem::remove(unfinished, error);
    return false;
}

}  // namespace

// Without a folder nothing can be kept. The current one would only seem to do: the next start may have another.
Files::Files(std::filesystem::path folder) : _folder(folder.empty() ? "/dev/null" : std::move(folder)) {}

Files& Files::player() {
    static Files files(playersFolder());
    return files;
}

const Files& Files::builtIn() {
    static const Files files(folderFrom(SDL_GetBasePath()) / "content");
    return files;
}

std::optional<std::filesystem::path> Files::pathOf(std::string_view name) const {
    const std::filesystem::path path(name);
    const bool leadsOut = path.is_absolute() || std::ranges::find(path, "..") != path.end();
    if (!path.has_filename() || leadsOut || name.find('\0') != std::string_view::npos) return std::nullopt;
    return _folder / path;
}

bool Files::exists(std::string_view name) const {
    finishWriting();
    std::error_code error;
    const auto path = pathOf(name);
    return path && std::filesystem::is_regular_file(*path, error);
}

std::optional<std::string> Files::read(std::string_view name, std::size_t most) const {
    if (!exists(name)) return std::nullopt;
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(*pathOf(name), error);
    std::ifstream file(*pathOf(name), std::ios::binary);
    if (error || !file || std::min<std::uintmax_t>(size, most) > LARGEST) return std::nullopt;
    std::string content(std::min<std::uintmax_t>(size, most), '\0');
    file.read(content.data(), static_cast<std::streamsize>(content.size()));
    if (file.bad() || file.gcount() != static_cast<std::streamsize>(content.size())) return std::nullopt;
    return content;
}

bool Files::write(std::string_view name, std::string_view content) const {
    finishWriting();
    const auto path = pathOf(name);
    return path && writeWhole(*path, content);
}

void Files::writeLater(std::string_view name, std::string content) const {
    const auto path = pathOf(name);
    if (!path) return;
    ++unwritten;
    Worker::forDisk().add([path = *path, content = std::move(content)] {
        if (!writeWhole(path, content)) std::fprintf(stderr, "%s can't be written.\n", path.c_str());
        --unwritten;
    });
}

bool Files::remove(std::string_view name) const {
    finishWriting();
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
