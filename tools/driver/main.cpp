#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iostream>

#include "Script.h"
#include "host/Content.h"
#include "host/FirstLevels.h"
#include "platform/Clock.h"
#include "platform/MissingContent.h"
#include "platform/Random.h"
#include "platform/Stage.h"
#include "platform/Window.h"
#include "player/PlayerFolder.h"

// usage: driver [--level N] [SCRIPT]      without a file the script is read from the standard input
int main(int count, char** arguments) {
    int level = 0;
    int next = 1;
    if (count > 2 && std::string(arguments[1]) == "--level") {
        level = std::atoi(arguments[2]);
        next = 3;
    }
    std::ifstream file;
    if (next < count) file.open(arguments[next]);

    const PlayerFolder folder;

    // The same script always gives the same play.
    Clock::instance().setSinceEpoch(1'417'392'000'000);
    Random::instance().seed(1);

    const Window window({.isHidden = true});
    Stage::instance().setColor(0xFFDB4D);
    loadContent();
    bool isDone = false;
    {
        FirstLevels levels(level);
        levels.start();
        isDone = Script(levels.scenes().windowManager()).run(next < count ? file : std::cin);
    }
    freeReleased();
    for (const std::string& missing : MissingContent::all()) std::cerr << "missing " << missing << '\n';
    return isDone && MissingContent::all().empty() ? 0 : 1;
}
