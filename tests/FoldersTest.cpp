#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

namespace {

// The layers of the game: a folder includes only what stands before it, or itself.
const std::vector<std::string> LAYERS = {
    "platform", "devkit", "data",    "puzzle/screen", "puzzle/model", "media",   "ui",
    "net",      "api",    "assets",  "puzzle/view",   "puzzle/rules", "session", "social",
    "windows",  "weekly", "special", "map",           "server",       "app",
};

std::size_t layerOf(const std::string& path) {
    const auto contains = [&](const std::string& layer) { return path.starts_with(layer + "/"); };
    return std::ranges::find_if(LAYERS, contains) - LAYERS.begin();
}

TEST(Folders, IncludeOnlyWhatStandsBeforeThem) {
    const std::filesystem::path source = "src";
    const std::string opening = "#include \"";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
        if (!entry.is_regular_file() || entry.path() == source / "main.cpp") continue;
        const std::string file = entry.path().lexically_relative(source);
        const std::size_t layer = layerOf(file);
        EXPECT_LT(layer, LAYERS.size()) << file << " lies in a folder without a layer";

        std::ifstream lines(entry.path());
        for (std::string line; std::getline(lines, line);) {
            if (!line.starts_with(opening)) continue;
            const std::string included = line.substr(opening.size(), line.rfind('"') - opening.size());
            EXPECT_TRUE(std::filesystem::exists(source / included))
                << file << " includes " << included << ", which is not named from src/ on";
            EXPECT_LE(layerOf(included), layer) << file << " includes " << included << ", which stands after it";
        }
    }
}

}  // namespace
