/*
 * Turns a play into text and back, and cuts a file of such texts into single plays. The text has a
 * header of "name :value" lines and then one line for each move, so write() and read() must change
 * together. storedWins() looks for the start of each header in its file and hands the pieces to
 * read().
 */
#include "Recording.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {

constexpr std::string_view RULE = "------------------------\n", MOVES = "Play Data", ITEM = "Item:";

template <class List>
std::string join(const List& numbers) {
    std::string text;
    for (const auto number : numbers) text.append(text.empty() ? "" : ",").append(std::to_string(number));
    return text;
}

// Empty text gives an empty list, not a zero; that is how a missing header line shows in read(). A
// part that is no number counts as 0.
std::vector<int> split(const std::string& text) {
    std::vector<int> numbers;
    std::istringstream parts(text);
    for (std::string part; std::getline(parts, part, ',');) numbers.push_back(std::atoi(part.c_str()));
    return numbers;
}

// "23,24,33 120" or "Item:10004 95"
Recording::Move readMove(const std::string& line) {
    Recording::Move move;
    std::istringstream words(line);
    std::string what;
    words >> what >> move.waited;
    if (what.starts_with(ITEM)) {
        move.itemId = std::atoi(what.c_str() + ITEM.size());
        return move;
    }
    // Both ids share one number, a digit for each, as write() puts them side by side: 23 is xId 2
    // and yId 3, and "03" is read as 3, which gives 0 and 3. So ids have to stay below 10.
    for (const int cell : split(what)) move.cells.push_back({cell / 10, cell % 10});
    return move;
}

}  // namespace

std::ostream& operator<<(std::ostream& out, const Recording::End& end) {
    return out << (end.isWin ? "won" : "lost") << " with " << end.score << ", and " << end.nextDraw
               << " as the next draw";
}

// A win with 300 points and 17 as the next draw gives the line "End :1,300,17".
std::string Recording::write() const {
    std::ostringstream text;
    text << RULE << "Data :\n"
         << "Level :" << level << "\nRandom seed :" << seed << "\nFirst Item :" << join(firstItems)
         << "\nStage type :" << stageType << "\nVariant :" << (isExtra ? "extra" : "normal")
         << "\nColors :" << join(colors) << "\nEnd :"
         << join(std::array{static_cast<unsigned>(end.isWin), static_cast<unsigned>(end.score), end.nextDraw}) << '\n'
         << RULE << MOVES << " :\n";
    for (const Move& move : moves) {
        if (move.itemId) text << ITEM << move.itemId;
        for (std::size_t i = 0; i < move.cells.size(); ++i) {
            text << (i ? "," : "") << move.cells[i].xId << move.cells[i].yId;
        }
        text << ' ' << move.waited << '\n';
    }
    return text.str();
}

std::optional<Recording> Recording::read(std::string_view text) {
    std::istringstream lines{std::string(text)};
    std::map<std::string, std::string> header;
    std::string line;
    // Stops at the heading of the moves, which leaves the stream at the first move. Lines without
    // " :", such as the rule, are passed over.
    while (std::getline(lines, line) && !line.starts_with(MOVES)) {
        const std::size_t colon = line.find(" :");
        if (colon != line.npos) header[line.substr(0, colon)] = line.substr(colon + 2);
    }
    const std::vector<int> colors = split(header["Colors"]), end = split(header["End"]);
    // The stream has failed if the heading of the moves was not found. The sizes are checked
    // before end is indexed and the colors are copied into their array of four.
    if (!lines || colors.size() != 4 || end.size() != 3) return std::nullopt;

    Recording recording{.level = std::atoi(header["Level"].c_str()),
                        .isExtra = header["Variant"] == "extra",
                        .seed = static_cast<unsigned>(std::strtoul(header["Random seed"].c_str(), nullptr, 10)),
                        .firstItems = split(header["First Item"]),
                        .stageType = header["Stage type"],
                        .end = {end[0] != 0, end[1], static_cast<unsigned>(end[2])}};
    std::ranges::copy(colors, recording.colors.begin());
    while (std::getline(lines, line)) recording.moves.push_back(readMove(line));
    return recording;
}

std::vector<Recording> Recording::storedWins(int area) {
    std::vector<Recording> wins;
    const std::string file = std::string(STORED_WINS) + "/" + std::to_string(area) + ".txt";
    std::stringstream text;
    // A file that cannot be opened leaves the text empty, and the result is then an empty list,
    // not an exception.
    text << std::ifstream(file).rdbuf();
    // The rule also closes each header, so only together with "Data :" does it mark a new
    // recording.
    const std::string all = text.str(), start = std::string(RULE) + "Data :";
    for (std::size_t at = all.find(start), next = 0; at < all.size(); at = next) {
        // After the last recording find() returns npos, which is cut down to the size of the text
        // and so ends the loop.
        next = std::min(all.find(start, at + 1), all.size());
        const auto win = read(std::string_view(all).substr(at, next - at));
        if (!win) throw std::runtime_error(file + ": recording " + std::to_string(wins.size() + 1) + " is damaged");
        wins.push_back(*win);
    }
    return wins;
}
