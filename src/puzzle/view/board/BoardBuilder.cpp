/*
 * Turns the flat code tables of a stage into pieces that stand in the view's layers and are
 * registered in `FieldData`. The tables share one index, row * columns + column, and the map table
 * decides which cells exist. Pieces come from the shared parts factory. `evolvePiece` reads the
 * coins back from `FieldData`, so it must run after `createPiece`. Some steps also raise flags for
 * the whole play, for shutters and for crumbling cells.
 */
#include "puzzle/view/board/BoardBuilder.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/LevelVo.h"
#include "puzzle/model/MapItemData.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleBgInfo.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/board/OpeningPieces.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/BlackPiece.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "puzzle/view/pieces/GoldenShutterPiece.h"
#include "puzzle/view/pieces/RollPiece.h"

namespace {

constexpr unsigned LAST_ERASURE = 100;  // the map value of a crumbling cell that bears one more

// Pairs a test of an enemy code with the part that shows it. The first test that passes wins, so
// the order counts if two could accept one code.
struct Block {
    bool (*isMode)(unsigned code);
    std::string_view id;
};
constexpr Block BLOCKS[]{
    {[](unsigned code) { return PieceModeUtil::isLockMode(code) && !PieceModeUtil::isLockDropMode(code); },
     GameSubTextureID::ENEMY_STONE},
    {PieceModeUtil::isGlassMode, GameSubTextureID::ENEMY_GLASS},
    {PieceModeUtil::isFenceMode, GameSubTextureID::ENEMY_FENCE1},
    {PieceModeUtil::isRotateFenceMode, GameSubTextureID::ENEMY_FENCE2},
    {PieceModeUtil::isShutterMode, GameSubTextureID::ENEMY_SHUTTER},
    {PieceModeUtil::isGoldenShutterMode, GameSubTextureID::ENEMY_GOLDEN_SHUTTER},
    {PieceModeUtil::isWallMode, GameSubTextureID::ENEMY_LOCK},
    {PieceModeUtil::isMirrorMode, GameSubTextureID::ENEMY_MIRROR},
    {PieceModeUtil::isCarouselMode, GameSubTextureID::ENEMY_CAROUSEL},
};

// A table may be shorter than the board, or empty: cells past its end read as 0.
unsigned codeAt(const std::vector<unsigned>& codes, int index) {
    return static_cast<std::size_t>(index) < codes.size() ? codes[static_cast<std::size_t>(index)] : 0;
}

// The tens digit, held to at most 5: 1234 gives 3, and 70 gives 5.
int directionOf(unsigned code) {
    return std::min(static_cast<int>(code / 10 % 10), 5);
}

}  // namespace

// Binds the factory and the stage by reference, so both must be set before a builder is made and
// stay alive while it is used.
BoardBuilder::BoardBuilder(PuzzleView& view, const IBoardRules& rules)
    : _view(view), _rules(rules), _parts(*GameGlobal::partsFactory), _stage(*PuzzlePlayInfo::stageData) {}

template <class Visit>
void BoardBuilder::eachCell(Visit visit) const {
    const int columns = static_cast<int>(_stage.horizontalNum);
    for (int yId = 0; yId < static_cast<int>(_stage.verticalNum); ++yId) {
        // With 7 columns, column 2 of row 3 has index 3 * 7 + 2 = 23.
        for (int xId = 0; xId < columns; ++xId) visit(xId, yId, yId * columns + xId);
    }
}

// A stage without a map has all its cells; otherwise a value of 0 is a hole.
bool BoardBuilder::existMap(int index) const {
    return _stage.mapData.empty() || codeAt(_stage.mapData, index) > 0;
}

// Takes a part from the factory and resets it before placing it, since a pooled part may carry the
// state of its last use.
template <class T>
T& BoardBuilder::place(std::string_view id, Sprite& layer, int xId, int yId) {
    T& piece = _parts.get<T>(id);
    piece.initialize();
    piece.setPosition(xId, yId);
    layer.addChild(piece);
    return piece;
}

void BoardBuilder::createRollPiece() {
    eachCell([this](int xId, int yId, int index) {
        if (!existMap(index)) {
            // Holes are registered too, as null, so that the full set of tiles has an entry for
            // each cell.
            FieldData::pushAllRollPiece(xId, yId, nullptr);
            return;
        }
        auto& tile = place<RollPiece>(GameSubTextureID::HEX, _view.rollBase, xId, yId);
        tile.mode = codeAt(_stage.rollData, index);
        tile.powerUp();
        // Tiles that roll go into a list of their own besides the full set.
        if (PieceModeUtil::isRollMode(tile.mode)) FieldData::pushRollPiece(tile);
        FieldData::pushAllRollPiece(xId, yId, &tile);
    });
}

void BoardBuilder::createPiece() {
    // One object serves the whole board, so what it keeps carries over from cell to cell.
    OpeningPieces pieces(_view, _parts, _rules);
    eachCell([&](int xId, int yId, int index) {
        if (existMap(index)) {
            pieces.create(xId, yId, codeAt(_stage.pieceData, index), index);
        } else {
            FieldData::pushVacant(xId, yId);
        }
    });
}

void BoardBuilder::createEnemyPiece() {
    eachCell([this](int xId, int yId, int index) {
        // A hole counts as code 0, whatever the enemy table says there.
        const unsigned code = existMap(index) ? codeAt(_stage.enemyData, index) : 0;
        const auto block =
            std::find_if(std::begin(BLOCKS), std::end(BLOCKS), [code](const Block& b) { return b.isMode(code); });
        // No block accepts the code, so the cell gets no enemy and `enemySet2` is left as it was.
        if (block == std::end(BLOCKS)) return;
        auto& piece = _parts.get<PieceBase>(block->id);
        if (auto* shutter = dynamic_cast<GoldenShutterPiece*>(&piece)) {
            shutter->setTurn(code);  // before `initialize`, which starts its counter
        }
        piece.initialize();
        piece.mode = code;
        piece.setPosition(xId, yId);
        piece.evolve();
        _view.enemyBase.addChild(piece);
        FieldData::pushEnemy(piece);
        FieldData::enemySet2[xId][yId] = code;
        // A single shutter is enough to set the lock; this step does not clear it.
        if (PieceModeUtil::isShutterMode(code)) PuzzleOperationInfo::lockShutter = true;
    });
}

void BoardBuilder::createPieceBg() {
    eachCell([this](int xId, int yId, int index) {
        // Without a map each cell counts as 1, a plain one. 0 is a hole, and anything above 1
        // crumbles and gets a frame as well.
        const unsigned value = _stage.mapData.empty() ? 1 : codeAt(_stage.mapData, index);
        const bool isCrumbling = value > 1;
        FieldData::pushMapData(xId, yId, MapItemData(xId, yId, value, value == LAST_ERASURE));
        if (isCrumbling) PuzzleBgInfo::enabled = true;
        // Background and frame are registered for each cell, with null where there is none.
        FieldData::pushBgPiece(
            xId, yId, value > 0 ? &place<PieceBase>(GameSubTextureID::HEX_BASE, _view.bgBase, xId, yId) : nullptr);
        FieldData::pushFramePiece(
            xId, yId,
            isCrumbling ? &place<PieceBase>(GameSubTextureID::HEX_FRAME, _view.frameBase, xId, yId) : nullptr);
    });
}

void BoardBuilder::createBlackPiece() {
    eachCell([this](int xId, int yId, int index) {
        if (existMap(index)) {
            auto& hex = place<BlackPiece>(GameSubTextureID::HEX_BLACK, _view.getCoinContainer(xId, yId), xId, yId);
            // Starts invisible; the dimming has to raise the alpha later.
            hex.setAlpha(0);
            FieldData::pushTutorialBlackPiece(hex);
        }
    });
}

void BoardBuilder::evolvePiece() {
    eachCell([this](int xId, int yId, int index) {
        const unsigned code = existMap(index) ? codeAt(_stage.pieceData, index) : 0;
        if (!PieceModeUtil::isAnyEvolvingMode(code)) return;
        // The stage may ask for a bill where another kind of piece stands, or none; such cells are
        // skipped.
        auto* money = dynamic_cast<BasicPiece*>(FieldData::getPiece(xId, yId));
        if (!money) return;
        // Rank and direction both come out of the one stage code.
        _view.updateMoney(money, PieceModeUtil::getRankByMode(code), false, directionOf(code));
        money->isArrangedByFirst = true;
    });
}
