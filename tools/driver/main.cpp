/*
 * Plays a script against the game with a test server, either from the title or directly in one
 * level. The words of the command line become Options; play then prepares the day, the random
 * seed, the player's folder, pictures, server and window in that order, and hands the script to
 * one of two runners. Each runner owns its game for as long as the script lasts. The run succeeds
 * only if the script does and no content was missing.
 */
#include <filesystem>
#include <fstream>
#include <iostream>
#include <optional>
#include <stdexcept>

#include "Script.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/ScratchAPI.h"
#include "app/Content.h"
#include "app/FirstLevels.h"
#include "app/Velmoran.h"
#include "data/ItemID.h"
#include "data/SelfStatus.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/Status.h"
#include "platform/data/Files.h"
#include "platform/data/Random.h"
#include "platform/drawing/MissingContent.h"
#include "platform/drawing/PictureMemory.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "player/NewPlayer.h"
#include "player/PlayerFolder.h"
#include "player/TestServer.h"
#include "player/Tool.h"
#include "puzzle/model/FirstItem.h"
#include "puzzle/model/LevelDao.h"

namespace {

// The defaults mean a hidden window, a new player, the title as the beginning and the standard
// input as the script.
struct Options {
    std::optional<int> level;
    int reached = 0;
    std::vector<int> items;
    std::string files;
    Window::Options window{.isHidden = true};
    std::string script;
};

Options readOptions(const tool::Words& words) {
    Options options;
    for (std::size_t i = 0; i < words.size(); ++i) {
        const std::string& name = words[i];
        // Only the last word can be the script. In `play.txt --level 3` the first word is taken
        // for an option with the value "--level", and the run ends with the message that there is
        // no such option.
        if (!name.starts_with("--") && i + 1 == words.size()) {
            options.script = name;
            break;
        }
        // Reached by an option in last place, as in `--reached 31 --level`; the check also keeps
        // the next line from reading past the end.
        if (i + 1 == words.size()) throw std::runtime_error("'" + name + "' needs a value");
        const std::string& value = words[++i];
        if (name == "--level") {
            options.level = tool::level(value);
        } else if (name == "--reached") {
            options.reached = tool::level(value);
        } else if (name == "--item") {
            options.items.push_back(tool::count(value));
        } else if (name == "--files") {
            options.files = value;
        } else if (name == "--width") {
            options.window.width = tool::count(value);
        } else if (name == "--height") {
            options.window.height = tool::count(value);
        } else {
            throw std::runtime_error("there is no option '" + name + "' (see driver --help)");
        }
    }
    return options;
}

// Coins and cards of the header are owned, what a scratch card gives waits for the play, the rest is chosen for it.
std::vector<ItemContext> provide(const std::vector<int>& items) {
    std::vector<ItemContext> chosen;
    for (const int id : items) {
        // The order of the tests matters: both owned items are dealt with first, then larger ids
        // go to the scratch card, and only the remaining ones are looked up as items that a play
        // can begin with. An id of 0 from that lookup means that there is none.
        if (id == ItemID::FLIP_COIN || id == ItemID::SHUFFLE_CARD) {
            ItemAPI::getInstance().addItemCount(id, 3);
        } else if (id > ItemID::SHUFFLE_CARD) {
            ScratchAPI::getInstance().setOnetimeItem(id);
        } else if (FirstItem::find(id).id == 0) {
            throw std::runtime_error("no play begins with item " + std::to_string(id));
        } else {
            chosen.emplace_back(id);
        }
    }
    return chosen;
}

// The game would empty the tables of another player, and a script may ask for this one before the game has begun.
void openFolder(const std::string& folder) {
    // The steps build on each other: the folder must exist and be set before the database keeps
    // its tables in files there, and the owner is checked before makeReady touches them.
    std::filesystem::create_directories(folder);
    Files::player().setFolder(folder);
    ARDatabase::instance().keepInFiles();
    if (!Status::checkMemid(SelfStatus::getInstance().memid())) {
        throw std::runtime_error("another player's data lie in " + folder);
    }
    DBInitializer::makeReady();
}

// The game is a local, so it lives until the script has ended and is gone when play frees what was
// released.
bool runFromTitle(std::istream& script, TestServer& server) {
    Velmoran game;
    game.start();
    return Script(game.rootView().windowManager(), server).run(script);
}

// No Velmoran is made here, so the content is loaded by hand. Items are provided before the level
// begins; if none has to be chosen, because there are none or all are owned or from the scratch
// card, the usual start will do.
bool runInLevel(int level, const std::vector<int>& items, std::istream& script, TestServer& server) {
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

bool play(const Options& options) {
    std::ifstream file(options.script);
    // An empty name leaves the file unopened in effect, which is no error, since the standard
    // input is read then.
    if (!options.script.empty() && !file) throw std::runtime_error("can't read " + options.script);
    std::istream& script = options.script.empty() ? std::cin : file;

    // The same script always gives the same play.
    tool::beginOrdinaryDay();
    Random::instance().seed(1);

    // Declared before server and window, and therefore destroyed after them.
    const PlayerFolder folder;
    if (!options.files.empty()) openFolder(options.files);

    pictureMemory::prepare();
    if (options.level) LevelDao::readAhead();
    TestServer server;
    const Window window(options.window);
    RunLoop::instance().draw = {};  // pictures draw what they need
    Stage::instance().setColor(0xFFDB4D);
    // Comes before the choice of the runner, so `--reached` works together with `--level` as well.
    if (options.reached > 0) {
        newPlayer::reach(options.reached);
        server.scratchCard();
    }
    // An item alone is enough to skip the title: `--item` without `--level` plays level 0.
    const bool isDone = options.level || !options.items.empty()
                            ? runInLevel(options.level.value_or(0), options.items, script, server)
                            : runFromTitle(script, server);
    freeReleased();
    // Missing content goes to the error output and makes the run fail even when the whole script
    // went well.
    for (const std::string& missing : missingContent::all()) std::cerr << "missing " << missing << '\n';
    return isDone && missingContent::all().empty();
}

}  // namespace

int main(int count, char** arguments) {
    constexpr std::string_view USAGE =
        R"([--reached N] [--level N] [--item ID]... [--files FOLDER] [--width PIXELS] [--height PIXELS] [SCRIPT]
Plays a script of touches, or the standard input; tools/driver/Script.h has its words.

  --reached N      a player who has won all levels before this one. Only so is a stage as players see it, with its music
                   and all windows: `--reached 31` and the line `travel 31`
  --level N        begins at once with this level, without music and the windows around it
  --item ID        one that is chosen for the play; several may be given
  --files FOLDER   the player's folder: the next run goes on with him. Without it each is that of a new player. To take up
                   an interrupted play: wait 100, touch 320 864, wait 90, touch 436 720, wait 300, touch 320 480)";
    return tool::run(count, arguments, USAGE, [](const tool::Words& words) { return play(readOptions(words)); });
}
