#include "assets/FileUtil.h"

#include "platform/data/Escape.h"
#include "platform/data/Files.h"

namespace {

std::string nameOf(std::string_view key) {
    return "static/" + FileUtil::stringfyUrl(key);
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

bool FileUtil::saveAsset(std::string_view key, std::string_view bytes) {
    return Files::player().write(nameOf(key), bytes);
}

void FileUtil::deleteCache(std::string_view key) {
    Files::player().remove(nameOf(key));
}
