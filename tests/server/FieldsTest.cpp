/*
 * Compares the source text of the server with that of the game, so that a misspelled field is
 * found without running either. Quoted words outside src/server count as known to the game, and
 * field names in the server's Json::object calls must be among them. The paths are relative, so
 * the test has to run in the directory that contains src.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <string>

namespace {

using Words = std::set<std::string>;

std::string read(const std::filesystem::path& path) {
    std::ifstream file(path);
    return {std::istreambuf_iterator<char>(file), {}};
}

// The pattern needs a group, as the first one is what is kept.
Words wordsIn(const std::string& text, const std::regex& word) {
    Words words;
    for (std::sregex_iterator found(text.begin(), text.end(), word), end; found != end; ++found) {
        words.insert((*found)[1]);
    }
    return words;
}

// The arguments of each call of a function.
std::string argumentsOf(const std::string& function, const std::string& text) {
    std::string arguments;
    // Goes on just behind the last find, so a call nested in another is found again; the set of
    // words takes care of the repeats.
    for (std::size_t at = text.find(function + "("); at != text.npos; at = text.find(function + "(", at + 1)) {
        // Starts at the opening parenthesis, which makes the depth 1; the one that brings it back
        // to 0 ends the call.
        std::size_t end = at + function.size();
        for (int depth = 0; end < text.size(); ++end) {
            depth += text[end] == '(' ? 1 : text[end] == ')' ? -1 : 0;
            if (depth == 0) break;
        }
        arguments += text.substr(at, end - at);
    }
    return arguments;
}

// Our server and the game know each other's fields only by their names.
TEST(Fields, ThatTheServerAnswersAreReadByTheGame) {
    Words known, answered;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
        if (!entry.is_regular_file() || entry.path().string().starts_with("src/server/")) continue;
        known.merge(wordsIn(read(entry.path()), std::regex("\"(\\w+)\"")));
    }
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src/server")) {
        if (entry.path().extension() != ".cpp") continue;
        const std::string answers = argumentsOf("Json::object", read(entry.path()));
        for (const std::string& field : wordsIn(answers, std::regex("\\{\"(\\w+)\","))) {
            EXPECT_TRUE(known.contains(field))
                << entry.path() << " answers \"" << field << "\", which the game never reads";
            answered.insert(field);
        }
    }
    // Without this, a wrong path or pattern would find no fields and the test would pass.
    EXPECT_GT(answered.size(), 100U);
}

}  // namespace
