#include <cstdlib>
#include <fstream>
#include <iostream>
#include <numeric>
#include <vector>

#include "platform/data/Files.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/rules/cycle/GameInitializeTask.h"
#include "session/GameAssetManager.h"
#include "session/PlayScreen.h"

namespace {

constexpr int BOARD_TOP = 110, BOARD_HEIGHT = 660;

// The whole screen at the start of a play.
Bitmap screenOf(int level) {
    Sprite container;
    Stage::instance().root().addChild(container);
    PlayScreen screen(container);
    Task::run<GameInitializeTask>(GameStateData(LevelDao::selectItem(level)));
    screen.attachLayers();
    GameGlobal::puzzle->setVisible(true);
    RunLoop::instance().advanceFrames(60);
    return Stage::instance().picture();
}

// Many boards on one page; the fewer, the larger.
Bitmap sheetOf(const std::vector<int>& levels) {
    const double scale = levels.size() > 6 ? 0.5 : 1;
    const int columns = levels.size() > 6 ? 10 : 3;
    const int rows = (static_cast<int>(levels.size()) + columns - 1) / columns;
    const int width = static_cast<int>(Stage::WIDTH * scale), height = static_cast<int>(BOARD_HEIGHT * scale);
    Bitmap sheet(columns * width, rows * height);
    for (int i = 0; i < static_cast<int>(levels.size()); ++i) {
        Bitmap board(static_cast<int>(Stage::WIDTH), BOARD_HEIGHT);
        board.draw(screenOf(levels[static_cast<std::size_t>(i)]), 0, -BOARD_TOP);
        sheet.draw(board, i % columns * width, i / columns * height, scale, scale);
    }
    return sheet;
}

}  // namespace

// usage: board PICTURE [DRAWING] [LEVEL...]: the screen of one stage, or the boards of several, or of all. The drawing is one
// that isn't of the map, such as "weekly".
int main(int count, char** arguments) {
    if (count < 2) {
        std::cerr << "usage: board PICTURE [DRAWING] [LEVEL...]\n";
        return 2;
    }
    const Window window({.isHidden = true});
    LevelDao::loadBuiltIn();
    const auto drawing =
        count > 2 ? Files::builtIn().read("served/assets/stages_" + std::string(arguments[2]) + ".json") : std::nullopt;
    if (drawing) LevelDao::load(*drawing);
    GameAssetManager::instance().initializeCommonTexture();
    GameAssetManager::instance().initializeGameTexture();
    std::vector<int> levels;
    for (int i = drawing ? 3 : 2; i < count; ++i) levels.push_back(std::atoi(arguments[i]));
    if (levels.empty()) {
        levels.resize(static_cast<std::size_t>(LevelDao::getItemNum()));
        std::iota(levels.begin(), levels.end(), 0);
    }
    const Bitmap picture = levels.size() == 1 ? screenOf(levels.front()) : sheetOf(levels);
    std::ofstream(arguments[1], std::ios::binary) << picture.toPng();
}
