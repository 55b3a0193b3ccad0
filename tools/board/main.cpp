/*
 * Draws stages as they look at the start of a play and saves them as one PNG. The words of the
 * command line are read in order: the picture to write, perhaps a drawing, then stage numbers. The
 * drawing has to be loaded before the numbers are read, because they are looked up in it. A single
 * stage is saved as its whole screen by screenOf(), while sheetOf() calls that for each of several
 * and keeps only the boards.
 */
#include <numeric>
#include <stdexcept>
#include <string>
#include <vector>

#include "data/Param.h"
#include "platform/data/Files.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/Window.h"
#include "player/Tool.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/LevelDao.h"
#include "puzzle/rules/cycle/GameInitializeTask.h"
#include "session/GameAssetManager.h"
#include "session/PlayScreen.h"

namespace {

// The part of the screen that holds the board, from y = 110 down to 770.
constexpr int BOARD_TOP = 110, BOARD_HEIGHT = 660;

// The whole screen at the start of a play.
Bitmap screenOf(int level) {
    // Declared before the screen that is built in it, so that it outlives it.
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
    // Rounded up, so that a row that isn't full gets its place too: 23 levels in 10 columns need
    // (23 + 9) / 10 = 3 rows.
    const int rows = (static_cast<int>(levels.size()) + columns - 1) / columns;
    const int width = static_cast<int>(Stage::WIDTH * scale), height = static_cast<int>(BOARD_HEIGHT * scale);
    Bitmap sheet(columns * width, rows * height);
    for (int i = 0; i < static_cast<int>(levels.size()); ++i) {
        Bitmap board(static_cast<int>(Stage::WIDTH), BOARD_HEIGHT);
        // Drawing the screen 110 pixels higher cuts off what is above the board, and the height of
        // the bitmap cuts off what is below.
        board.draw(screenOf(levels[static_cast<std::size_t>(i)]), 0, -BOARD_TOP);
        // Filled row by row: with 10 columns, i = 12 goes to column 2 of row 1.
        sheet.draw(board, i % columns * width, i / columns * height, scale, scale);
    }
    return sheet;
}

bool draw(const tool::Words& words) {
    if (words.empty()) throw std::runtime_error("which picture shall it make? (see board --help)");
    const Window window({.isHidden = true});
    LevelDao::loadBuiltIn();
    // The first word that is still to be read. The one at 0 is the picture to write.
    std::size_t next = 1;
    if (next < words.size() && words[next] == "extra") {
        Param::extraStageMode = true;
        ++next;
    } else if (next < words.size() && words[next].find_first_not_of("0123456789") != std::string::npos) {
        // A word with anything but digits in it names a drawing: "weekly" is read from
        // stages_weekly.json, while "12" is left for the levels.
        const auto drawing = Files::builtIn().read("served/assets/stages_" + words[next] + ".json");
        if (!drawing) throw std::runtime_error("there is no drawing '" + words[next] + "'");
        LevelDao::load(*drawing);
        ++next;
    }
    std::vector<int> levels;
    for (; next < words.size(); ++next) {
        levels.push_back(tool::count(words[next]));
        // Looked up at once, so that a wrong number ends the run before anything is drawn.
        if (!LevelDao::selectItem(levels.back())) throw std::runtime_error("there is no stage " + words[next]);
    }
    if (levels.empty()) {
        levels.resize(static_cast<std::size_t>(LevelDao::getItemNum()));
        // Without numbers all stages are drawn, which takes them to be numbered from 0 without
        // gaps.
        std::iota(levels.begin(), levels.end(), 0);
    }
    GameAssetManager::instance().initializeCommonTexture();
    GameAssetManager::instance().initializeGameTexture();
    tool::save(words.front(), (levels.size() == 1 ? screenOf(levels.front()) : sheetOf(levels)).toPng());
    return true;
}

}  // namespace

int main(int count, char** arguments) {
    constexpr std::string_view USAGE = R"(PICTURE [DRAWING] [LEVEL...]
Draws the screen of one stage, or the boards of several, or of all. The drawing is one that isn't of the map, such as
"weekly", or "extra" for the map's harder variants.)";
    return tool::run(count, arguments, USAGE, draw);
}
