#pragma once

#include <gtest/gtest.h>

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/rules/cycle/GameCycle.h"
#include "puzzle/screen/IGameManager.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

// A play on a drawn board, with the pieces and rules of the game and a finger, but without header, footer and windows.
class DrawnPlay : public testing::Test, public IGameManager {
protected:
    using Cell = std::array<int, 2>;  // column, row

    DrawnPlay();
    ~DrawnPlay() override;

    // Cells look as in the drawings of the stages, with the color of the piece before them; a color alone is a coin. A
    // board without any chain would be shuffled. What else the stage and the play begin with is set before. Every call
    // is a new play.
    void play(std::string_view rows);
    bool resume();  // goes on with what was saved last; false when that can't be resumed
    bool resume(const Json& save);

    std::string drag(const std::vector<Cell>& cells);  // the chain that the game takes
    static std::string chain();                        // the last one, each cell as its number of two digits
    void trace(const std::vector<Cell>& cells);        // one that it takes whole, until its pieces are erased
    std::string emptied();                             // until the refill: the cells that it fills, as "<column><row> "
    void endTurn();                                    // until the next chain can be traced, or the play is over

    static unsigned code(int xId, int yId) { return FieldData::columnSet2[xId][yId]; }
    static unsigned cover(int xId, int yId) { return FieldData::enemySet2[xId][yId]; }
    static unsigned floor(int xId, int yId);
    static std::ptrdiff_t count(unsigned code);  // of cells

    LevelVo stage;
    GameStateData saved;
    Owned<GameCycle> cycle;
    int stops = 0;  // how often the play has ended

private:
    void stopGame() override { ++stops; }
    void start();
    void end();

    GamePartsFactory _parts;
    Owned<PuzzleView> _field;
};
