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
#include "data/tables/ARDatabase.h"
#include "data/tables/DBInitializer.h"
#include "platform/data/Files.h"
#include "platform/data/Random.h"
#include "platform/data/Settings.h"
#include "platform/drawing/MissingContent.h"
#include "platform/drawing/PictureMemory.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Clock.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "player/NewPlayer.h"
#include "player/PlayerFolder.h"
#include "player/TestServer.h"
#include "puzzle/model/LevelDao.h"

namespace {

struct Options {
    std::optional<int> level;
    int reached = 0;
    std::vector<int> items;
    std::string files;
    Window::Options window{.isHidden = true};
};

// Coins and cards of the header are owned, what a scratch card gives waits for the play, the rest is chosen for it.
std::vector<ItemContext> provide(const std::vector<int>& items) {
    std::vector<ItemContext> chosen;
    for (const int id : items) {
        if (id == ItemID::FLIP_COIN || id == ItemID::SHUFFLE_CARD) {
            ItemAPI::getInstance().addItemCount(id, 3);
        } else if (id > ItemID::SHUFFLE_CARD) {
            ScratchAPI::getInstance().setOnetimeItem(id);
        } else {
            chosen.emplace_back(id);
        }
    }
    return chosen;
}

bool runFromTitle(std::istream& script, TestServer& server) {
    Velmoran game;
    game.start();
    return Script(game.rootView().windowManager(), server).run(script);
}

bool runInLevel(int level, const std::vector<int>& items, std::istream& script, TestServer& server) {
    DBInitializer::makeReady(Settings::instance().text("player.id"));
    loadContent();
    const std::vector<ItemContext> chosen = provide(items);
    FirstLevels levels(level);
    if (chosen.empty()) {
        levels.start();
    } else {
        levels.scenes().gotoGameScene({.level = LevelAPI::getInstance().getLevel(level), .items = chosen});
    }
    return Script(levels.scenes().windowManager(), server).run(script);
}

}  // namespace

// usage: driver [--reached N] [--level N] [--item ID]… [--files FOLDER] [--width PIXELS] [--height PIXELS] [SCRIPT]
//
// Without a level or an item the game begins at its title, for a player who has won all levels before the one reached.
// Without a file the script is read from the standard input. Without a folder for the player's files each run is that of a
// new player; with one, the next run takes up an interrupted play.
int main(int count, char** arguments) {
    Options options;
    int next = 1;
    for (; next + 1 < count && std::string(arguments[next]).starts_with("--"); next += 2) {
        const std::string name = arguments[next], value = arguments[next + 1];
        if (name == "--level") options.level = std::atoi(value.c_str());
        if (name == "--reached") options.reached = std::atoi(value.c_str());
        if (name == "--item") options.items.push_back(std::atoi(value.c_str()));
        if (name == "--files") options.files = value;
        if (name == "--width") options.window.width = std::atoi(value.c_str());
        if (name == "--height") options.window.height = std::atoi(value.c_str());
    }
    std::ifstream file;
    if (next < count) file.open(arguments[next]);
    std::istream& script = next < count ? file : std::cin;

    const PlayerFolder folder;
    if (!options.files.empty()) {
        Files::player().setFolder(options.files);
        ARDatabase::instance().keepInFiles();
    }

    // The same script always gives the same play.
    Clock::instance().setSinceEpoch(1'417'392'000'000);
    Random::instance().seed(1);

    PictureMemory::prepare();
    if (options.level) LevelDao::readAhead();
    TestServer server;
    const Window window(options.window);
    RunLoop::instance().draw = {};  // pictures draw what they need
    Stage::instance().setColor(0xFFDB4D);
    if (options.reached > 0) {
        DBInitializer::makeReady(Settings::instance().text("player.id"));
        newPlayer::reach(options.reached);
        server.scratchCard();
    }
    const bool isDone = options.level || !options.items.empty()
                            ? runInLevel(options.level.value_or(0), options.items, script, server)
                            : runFromTitle(script, server);
    freeReleased();
    for (const std::string& missing : MissingContent::all()) std::cerr << "missing " << missing << '\n';
    return isDone && MissingContent::all().empty() ? 0 : 1;
}
