#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "app/Content.h"
#include "app/FirstLevels.h"
#include "app/Velmoran.h"
#include "data/tables/DBInitializer.h"
#include "media/TextureManager.h"
#include "platform/data/Settings.h"
#include "platform/drawing/Graphics.h"
#include "platform/drawing/PictureMemory.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/Owner.h"
#include "platform/flow/RunLoop.h"
#include "platform/flow/Worker.h"
#include "platform/services/SecondStart.h"
#include "platform/sound/SoundDevice.h"
#include "platform/window/Window.h"
#include "puzzle/model/LevelDao.h"
#include "server/LocalServer.h"

namespace {

// For developers: straight into a level, without title and server.
void playFrom(int level) {
    if (!DBInitializer::makeReady(Settings::instance().text("player.id"))) {
        return RunLoop::instance().exit(EXIT_FAILURE);
    }
    loadContent();
    FirstLevels levels(level);
    levels.startLevel();
    Velmoran::run();
}

void play() {
    Velmoran game;
    game.start();
    Velmoran::run();
}

}  // namespace

int main(int count, char** arguments) {
    if (count == 2 && SecondStart::isOwnAddress(arguments[1])) return SecondStart::passOn(arguments[1]) ? 0 : 1;
    const bool hasLevel = count == 3 && std::strcmp(arguments[1], "--level") == 0;
    if (count > 1 && !hasLevel) {
        std::fprintf(stderr, "usage: %s [--level N]\n", arguments[0]);
        return 2;
    }
    for (const std::string& error : Settings::instance().errors()) std::fprintf(stderr, "%s\n", error.c_str());
    if (!Settings::instance().errors().empty()) return 2;
    pictureMemory::prepare();
    if (hasLevel) LevelDao::readAhead();
    const Window window({});
    if (!window.isOpen()) {
        std::fputs("There is no screen to open a window on.\n", stderr);
        return 1;
    }
    window.setIcon(TextureManager::readPicture("AppIcon"));
    const SecondStart otherStarts;
    const auto server = LocalServer::startIfNeeded();
    Stage::instance().setColor(0xFFDB4D);
    const SoundDevice speakers;
    RunLoop::instance().launch({arguments + 1, arguments + count});
    // A screen that goes away ends the program from within, when its pictures can't be put away any more.
    std::atexit([] {
        if (!Graphics::isReady()) return;
        Worker::forDisk().finish();
        std::_Exit(EXIT_FAILURE);
    });
    hasLevel ? playFrom(std::atoi(arguments[2])) : play();
    freeReleased();
    return RunLoop::instance().exitCode();
}
