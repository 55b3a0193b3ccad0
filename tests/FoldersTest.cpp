/*
 * Reads the tree under src as plain text and holds it to rules on includes, on where classes are
 * defined and on how namespaces begin. The paths are relative, so the tests need the folder that
 * holds src as their working directory. The first test turns a file and each of its quoted
 * includes into positions in LAYERS and compares the two numbers. The other two get their input
 * from eachLine, one line at a time, so a declaration that is broken over several lines is matched
 * only by what stands on one of them.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <regex>
#include <set>
#include <string>
#include <vector>

namespace {

// The layers of the game, in the order of the README: a folder includes only what stands before it, or itself. So do the
// rooms of the puzzle.
const std::vector<std::string> LAYERS = {
    "platform",      "devkit",       "data",                         //
    "puzzle/screen", "puzzle/model", "puzzle/view", "puzzle/rules",  //
    "media",         "ui",           "net",         "api",          "assets", "session", "social",
    "windows",       "weekly",       "special",     "map",          "server", "app",
};

// Gives the index of the first layer that begins the path, so "data/Param.h" gives 2. The added
// slash keeps "map" from matching a folder such as "maps". A path in no layer gives LAYERS.size(),
// which is greater than each real index.
std::size_t layerOf(const std::string& path) {
    const auto contains = [&](const std::string& layer) { return path.starts_with(layer + "/"); };
    return std::ranges::find_if(LAYERS, contains) - LAYERS.begin();
}

TEST(Folders, IncludeOnlyWhatStandsBeforeThem) {
    const std::filesystem::path source = "src";
    const std::string opening = "#include \"";
    for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
        if (!entry.is_regular_file() || entry.path().filename() == "CMakeLists.txt") continue;
        if (entry.path() == source / "main.cpp") continue;
        const std::string file = entry.path().lexically_relative(source);
        const std::size_t layer = layerOf(file);
        EXPECT_LT(layer, LAYERS.size()) << file << " lies in a folder without a layer";

        std::ifstream lines(entry.path());
        for (std::string line; std::getline(lines, line);) {
            if (!line.starts_with(opening)) continue;
            // The name runs from behind the opening quote to the last quote of the line: in
            // #include "data/Param.h" from 10 up to 22, which are 12 characters.
            const std::string included = line.substr(opening.size(), line.rfind('"') - opening.size());
            EXPECT_TRUE(std::filesystem::exists(source / included))
                << file << " includes " << included << ", which is not named from src/ on";
            // Equal numbers pass, as a folder may include itself. An included path without a layer
            // has the highest number and fails here.
            EXPECT_LE(layerOf(included), layer) << file << " includes " << included << ", which stands after it";
        }
    }
}

void eachLine(const std::string& ending, const std::function<void(const std::string&, const std::string&)>& read) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
        if (entry.path().extension() != ending) continue;
        const std::string file = entry.path().lexically_relative("src");
        std::ifstream lines(entry.path());
        for (std::string line; std::getline(lines, line);) read(file, line);
    }
}

// A class is defined where its header lies. Windows are opened, and asked for, by operations of these two, which lie
// below all windows; each is defined beside the window that it opens.
TEST(Folders, DefineOnlyTheirOwnClasses) {
    const std::set<std::string> elsewhere = {"WindowManager", "ApiUtil"};
    // A line with a semicolon is no match, which leaves out forward declarations. A definition
    // must begin in the first column; "int Foo::bar(" yields Foo.
    const std::regex declaration("^(?:class|struct) (\\w+)[^;]*$"),
        definition("^(?:[^ ()][^()]* )?[&*]?(\\w+)::~?\\w+\\(.*");
    std::map<std::string, std::set<std::string>> homes;
    std::smatch found;
    eachLine(".h", [&](const std::string& file, const std::string& line) {
        if (std::regex_match(line, found, declaration)) homes[found[1]].insert(file.substr(0, file.find('/')));
    });
    // The headers must have been read to the end before this pass, or homes would lack classes.
    // Only the first folder counts, so puzzle/model and puzzle/view are both "puzzle".
    eachLine(".cpp", [&](const std::string& file, const std::string& line) {
        if (!std::regex_match(line, found, definition) || elsewhere.contains(found[1])) return;
        const auto home = homes.find(found[1]);
        // A class that no header declares passes. The message may dereference home, since it is
        // put together only when the check fails.
        EXPECT_TRUE(home == homes.end() || home->second.contains(file.substr(0, file.find('/'))))
            << file << " defines " << line << ", which is declared in " << *home->second.begin() << "/";
    });
}

TEST(Folders, NamespacesBeginSmall) {
    // Older names stay, and that of a library.
    const std::regex capital(
        "namespace (?!(?:APIDataHelper|APIDebug|AssetUrlUtil|CoreEmbed|Crypter|DDL|DisplayObjectUtil|EffectUtil|"
        "FlushDict|GameStartWindowUtil|ParserUtil|PathHelper|PreloadSkinAssetUtil|SQLite|SceneId|ShapeUtil|SkinIDUtil|"
        "StarLevelUtil|StringBuilder|TrackerUtil\\w*|TweenUtil|Window\\w+) )[A-Z].*");
    eachLine(".h", [&](const std::string& file, const std::string& line) {
        EXPECT_FALSE(std::regex_match(line, capital)) << file << ": begin the name with a small letter in " << line;
    });
}

}  // namespace
