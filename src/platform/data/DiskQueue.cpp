/*
 * Keeps the newest content of each queued file in a map until the disk worker has dealt with it,
 * so that find can answer from memory. The lock guards the map alone and is free while the disk is
 * busy. Queued and direct writes both end in writeNow, which fills a second file and renames it
 * over the first.
 */
#include "platform/data/DiskQueue.h"

#include <fcntl.h>
#include <unistd.h>

#include <cstdio>
#include <map>
#include <mutex>

#include "platform/flow/Worker.h"

namespace {

constexpr mode_t ONLY_THE_PLAYER = 0600;

using Content = std::shared_ptr<const std::string>;
std::mutex lock;
std::map<std::filesystem::path, Content> newest;

}  // namespace

bool diskQueue::writeNow(const std::filesystem::path& file, std::string_view content) {
    std::error_code error;
    std::filesystem::create_directories(file.parent_path(), error);
    std::filesystem::path unfinished = file;
    unfinished += ".new";
    std::filesystem::remove(unfinished, error);  // which others may be able to read
    // O_EXCL refuses a file that is already there, whose permissions would otherwise stay as they
    // were.
    const int descriptor = open(unfinished.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, ONLY_THE_PLAYER);
    std::FILE* const stream = descriptor < 0 ? nullptr : fdopen(descriptor, "wb");
    if (!stream) return false;
    bool isWritten = std::fwrite(content.data(), 1, content.size(), stream) == content.size();
    // The content must reach the disk before the rename, or a power failure could leave the new
    // name on an incomplete file. isWritten stands last so that flushing and closing happen even
    // after a short write.
    isWritten = std::fflush(stream) == 0 && fsync(descriptor) == 0 && isWritten;
    isWritten = std::fclose(stream) == 0 && isWritten;
    if (isWritten) std::filesystem::rename(unfinished, file, error);
    if (isWritten && !error) return true;
    std::filesystem::remove(unfinished, error);
    return false;
}

void diskQueue::add(const std::filesystem::path& file, std::string bytes) {
    const auto content = std::make_shared<const std::string>(std::move(bytes));
    {
        const std::lock_guard guard(lock);
        newest[file] = content;
    }
    Worker::forDisk().add([file, content] {
        if (find(file) != content) return;  // a newer one follows
        if (!writeNow(file, *content)) std::fprintf(stderr, "%s can't be written.\n", file.c_str());
        const std::lock_guard guard(lock);
        // Contents are compared by pointer, so one added during the writing stays, even with equal
        // bytes.
        if (newest[file] == content) newest.erase(file);
    });
}

std::shared_ptr<const std::string> diskQueue::find(const std::filesystem::path& file) {
    const std::lock_guard guard(lock);
    const auto content = newest.find(file);
    return content == newest.end() ? nullptr : content->second;
}

void diskQueue::finish(const std::filesystem::path& file) {
    if (find(file)) Worker::forDisk().finish();
}
