#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <optional>

#include "Script.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/ScratchAPI.h"
#include "app/Content.h"
#include "app/FirstLevels.h"
#include "app/Velmoran.h"
#include "data/ItemID.h"
#include "platform/data/Files.h"
#include "platform/data/Random.h"
#include "platform/drawing/MissingContent.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/window/Window.h"
#include "player/NewPlayer.h"
#include "player/PlayerFolder.h"
#include "player/TestServer.h"

// usage: driver [--level N] [--item ID]… [--files FOLDER] [--width PIXELS] [--height PIXELS] [SCRIPT]
// usage: driver [--reached N] [--level N] [--item ID]… [--files FOLDER] [SCRIPT]
//
// Without a level the game begins at its title, for a player who has won all levels before the one reached. Without a file the script is read from the standard input. Coins and cards of the header are owned, what a scratch card
// gives waits for the play, the rest is chosen for it. Without a folder for the player's files each run is that of a new
// player; with one, the next run takes up an interrupted play.
int main(int count, char** arguments) {
    std::optional<int> level;
    int reached = 0;
    std::vector<ItemContext> chosen;
    std::string kept;
    Window::Options size{.isHidden = true};
    int next = 1;
    for (; next + 1 < count && std::string(arguments[next]).starts_with("--"); next += 2) {
        const int number = std::atoi(arguments[next + 1]);
        if (std::string(arguments[next]) == "--level") {
            level = number;
        } else if (std::string(arguments[next]) == "--width") {
            size.width = number;
        } else if (std::string(arguments[next]) == "--height") {
            size.height = number;
        } else if (std::string(arguments[next]) == "--reached") {
            reached = number;
        } else if (std::string(arguments[next]) == "--files") {
            kept = arguments[next + 1];
        } else if (number == ItemID::FLIP_COIN || number == ItemID::SHUFFLE_CARD) {
            ItemAPI::getInstance().addItemCount(number, 3);
        } else if (number > ItemID::SHUFFLE_CARD) {
            ScratchAPI::getInstance().setOnetimeItem(number);
        } else {
            chosen.emplace_back(number);
        }
    }
    std::ifstream file;
    if (next < count) file.open(arguments[next]);

    std::optional<PlayerFolder> folder;
    if (kept.empty()) {
        folder.emplace();
    } else {
        Files::player().setFolder(kept);
    }

    if (reached > 0) newPlayer::reach(reached);

    // The same script always gives the same play.
    Clock::instance().setSinceEpoch(1'417'392'000'000);
    Random::instance().seed(1);

    TestServer server;
    const Window window(size);
    Stage::instance().setColor(0xFFDB4D);
    bool isDone = false;
    if (!level && chosen.empty()) {
        Velmoran game;
        game.start();
        isDone = Script(game.rootView().windowManager(), server).run(next < count ? file : std::cin);
    } else {
        loadContent();
        FirstLevels levels(level.value_or(0));
        if (chosen.empty()) {
            levels.start();
        } else {
            levels.scenes().gotoGameScene({.level = LevelAPI::getInstance().getLevel(level.value_or(0)), .items = chosen});
        }
        isDone = Script(levels.scenes().windowManager(), server).run(next < count ? file : std::cin);
    }
    freeReleased();
    for (const std::string& missing : MissingContent::all()) std::cerr << "missing " << missing << '\n';
    return isDone && MissingContent::all().empty() ? 0 : 1;
}
