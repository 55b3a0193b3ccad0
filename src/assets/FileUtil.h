#pragma once

#include <optional>
#include <string>
#include <string_view>

// The files that the game has downloaded or made, one for each key. Nothing here throws.
class FileUtil {
public:
    FileUtil() = delete;

    static bool existAsset(std::string_view key);
    static std::string getAssetUrl(std::string_view key);  // an address to read it by, like a file of the server
    static std::optional<std::string> loadAsset(std::string_view key);
    static bool saveAsset(std::string_view key, std::string bytes);  // beside the game, and never over the saved play
    static void deleteCache(std::string_view key);                   // nor that

    static std::string stringfyUrl(std::string_view url);  // the key as the name of a file
};
