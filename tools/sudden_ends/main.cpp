/*
 * Ends games in two rounds with the same seed, first with the server inside the game, then beside
 * it, and prints a line for each. The first fault ends the run, so the second round may not take
 * place.
 */
#include <cstdio>

#include "player/SuddenEnds.h"
#include "player/Tool.h"

namespace {

bool endGames(const tool::Words& words) {
    const int ends = words.empty() ? 1000 : tool::count(words[0]);
    const auto seed = static_cast<unsigned>(words.size() > 1 ? tool::count(words[1]) : 1);
    for (const bool isServerInside : {true, false}) {
        // Each round gets half, rounded down: 1000 makes 500 and 500, 7 makes 3 and 3, and 1 makes
        // none.
        SuddenEnds games{.count = ends / 2, .seed = seed, .isServerInside = isServerInside};
        const std::string fault = games.run();
        std::printf("server %s the game: %d ends, %d results, %s\n", isServerInside ? "inside" : "beside", games.count,
                    games.results, fault.empty() ? "all there, once each" : fault.c_str());
        if (!fault.empty()) return false;
    }
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    constexpr std::string_view USAGE = R"([COUNT] [SEED]
Ends games at random moments of start, play and sending, half of them with the server inside, half beside it, and tells
whether a result was lost or counted twice, or a play went on that was over.)";
    return tool::run(count, arguments, USAGE, endGames);
}
