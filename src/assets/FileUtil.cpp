/*
 * Gives each key a file under "static/" among the player's files. Saving and deleting first check
 * that the name doesn't lead to the saved play; reading has no such check.
 */
#include "assets/FileUtil.h"

#include "platform/data/Escape.h"
#include "platform/data/Files.h"
#include "puzzle/model/SavedPlay.h"

namespace {

std::string nameOf(std::string_view key) {
    return "static/" + FileUtil::stringfyUrl(key);
}

bool isSavedPlay(const std::string& name) {
    // Normalized first, so that "static/../x" is tested as "x", the file it really means.
    return std::filesystem::path(name).lexically_normal().string().starts_with(savedPlay::FILE_NAME);
}

}  // namespace

std::string FileUtil::stringfyUrl(std::string_view url) {
    return escapeKey(url);
}

bool FileUtil::existAsset(std::string_view key) {
    return Files::player().exists(nameOf(key));
}

std::string FileUtil::getAssetUrl(std::string_view key) {
    return Files::player().address(nameOf(key));
}

std::optional<std::string> FileUtil::loadAsset(std::string_view key) {
    return Files::player().read(nameOf(key));
}

bool FileUtil::saveAsset(std::string_view key, std::string bytes) {
    const std::string name = nameOf(key);
    return !isSavedPlay(name) && Files::player().writeLater(name, std::move(bytes));
}

void FileUtil::deleteCache(std::string_view key) {
    // Whether anything was removed isn't told to the caller.
    if (const std::string name = nameOf(key); !isSavedPlay(name)) (void)Files::player().remove(name);
}
