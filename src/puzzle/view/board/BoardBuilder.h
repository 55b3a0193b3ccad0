#pragma once

#include <string_view>
#include <vector>

class GamePartsFactory;
class IBoardRules;
class LevelVo;
class PuzzleView;
class Sprite;

// Fills the field and the layers of the view from the stage of the play. Every step visits the cells row by row, so
// that one seed gives one board.
class BoardBuilder {
public:
    BoardBuilder(PuzzleView& view, const IBoardRules& rules);

    void createRollPiece();
    void createPiece();
    void createEnemyPiece();
    void createPieceBg();
    void createBlackPiece();  // the dimming of a tutorial
    void evolvePiece();       // the bills and persons of the stage, on the coins that stand there now

private:
    template <class Visit>
    void eachCell(Visit visit) const;  // (column, row, index)
    bool existMap(int index) const;
    template <class T>
    T& place(std::string_view id, Sprite& layer, int xId, int yId);

    PuzzleView& _view;
    const IBoardRules& _rules;
    GamePartsFactory& _parts;
    const LevelVo& _stage;
};
