// sudden_ends [COUNT] [SEED]
//
// Ends games at random moments of start, play and sending, half of them with the server inside, half beside it, and tells
// whether a result was lost or counted twice, or a play went on that was over.

#include <cstdio>
#include <cstdlib>

#include "player/SuddenEnds.h"

int main(int count, char** arguments) {
    const int ends = count > 1 ? std::atoi(arguments[1]) : 1000;
    const auto seed = static_cast<unsigned>(count > 2 ? std::atoi(arguments[2]) : 1);
    for (const bool isServerInside : {true, false}) {
        SuddenEnds games{.count = ends / 2, .seed = seed, .isServerInside = isServerInside};
        const std::string fault = games.run();
        std::printf("server %s the game: %d ends, %d results, %s\n", isServerInside ? "inside" : "beside", games.count,
                    games.results, fault.empty() ? "all there, once each" : fault.c_str());
        if (!fault.empty()) return 1;
    }
}
