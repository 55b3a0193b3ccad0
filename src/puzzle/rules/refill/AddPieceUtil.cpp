/*
 * Makes a piece in two stages: makePiece() chooses the class and fills in code and color, then the
 * piece gets its cell and layer. Bills, double bills and persons start as plain coins, and
 * evolve() changes them once they have their final cell. The three public methods share this path
 * and differ in how the piece arrives: at once, growing after a delay, or falling in from outside.
 * Draws for the number, color and look happen on the way, so the order of these steps also fixes
 * the order of the draws.
 */
#include "puzzle/rules/refill/AddPieceUtil.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceKind.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleMathUtil.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/BasicPiece.h"
#include "puzzle/view/pieces/ColoredPiece.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "puzzle/view/pieces/KeyIconPiece.h"
#include "puzzle/view/pieces/LockPiece.h"

namespace {

unsigned draw(unsigned n) {
    return PuzzlePlayInfo::mt.nextUint(n);
}

template <class T>
T& take(std::string_view id) {
    T& piece = GameGlobal::partsFactory->get<T>(id);
    piece.initialize();
    return piece;
}

DropPiece& makeCoin() {
    const unsigned code = PieceModeUtil::getRandomNormalMode();
    BasicPiece& piece = GameGlobal::partsFactory->getResourceByMode(code);
    piece.initialize();
    piece.mode = code;
    piece.colorId = PieceModeUtil::getColorIdByMode(code);
    return piece;
}

// One that a change piece becomes is spared by the step that made it: its code is then one higher.
DropPiece& makeStone(unsigned mode, bool isSpared) {
    auto& piece = take<LockPiece>(GameSubTextureID::ENEMY_STONE);
    piece.colorId = -1;
    piece.mode = mode;
    piece.evolve();
    // Adds 0 or 1. It follows evolve(), which thus works on the plain code, and precedes
    // pushEnemy(), which gets the raised one.
    piece.mode += isSpared;
    FieldData::pushEnemy(piece);
    return piece;
}

DropPiece& makeKey() {
    auto& piece = GameGlobal::partsFactory->get<KeyIconPiece>(GameSubTextureID::ENEMY_KEY);
    piece.colorId = -1;
    piece.mode = PieceMode::KEY_ICON_MODE;
    piece.appearBigStar();
    // AddPieceTask reads this before each further piece, so one refill can't bring a second key.
    PuzzleOperationInfo::keyIconState = PuzzleOperationInfo::KEY_ICON_EXIST;
    return piece;
}

// With its number, for those that have one.
unsigned drawCode(unsigned mode) {
    const LevelVo& stage = *PuzzlePlayInfo::stageData;
    if (mode == PieceMode::DYNAMITE_MODE) {
        PieceModeUtil::getRandomColorId();  // it takes one draw more than the others
        // The number is 5 to 9: a draw of 3 gives mode + 8.
        return mode + 5 + draw(5);
    }
    if (mode == PieceMode::ENERGY_MODE) {
        const int gain = PuzzleMathUtil::getRandomFromRange(stage.energy1Range, 1, 10);
        return mode + static_cast<unsigned>(gain);
    }
    if (PieceModeUtil::isEnergyMode(mode)) {
        // The draw is negative and is turned round for the code: −4 becomes ENERGY_LOSS + 4.
        const int loss = -PuzzleMathUtil::getRandomFromRange(stage.energy2Range, -10, -1);
        return PieceMode::ENERGY_LOSS + static_cast<unsigned>(loss);
    }
    return mode;
}

DropPiece& makeColored(std::string_view id, unsigned mode) {
    auto& piece = take<ColoredPiece>(id);
    // The number is drawn before the color; swapping the two lines would change what the generator
    // gives to both.
    piece.setTurn(drawCode(mode));
    piece.changeColor(PieceModeUtil::getRandomColorId());
    return piece;
}

DropPiece& makePiece(unsigned mode, bool isSpared) {
    if (mode == PieceMode::KEY_ICON_MODE) return makeKey();
    const bool isStone = PieceModeUtil::isLockDropMode(mode);
    // In bonus time stones and energy pieces give way to coins. This must stand before the stone
    // is made, since makeStone() also enters it as an enemy.
    if (PuzzleBonusInfo::isBonusTime && (isStone || PieceModeUtil::isEnergyMode(mode))) return makeCoin();
    if (isStone) return makeStone(mode, isSpared);
    const PieceKind* kind = PieceKind::of(mode);
    // A code without a picture of its own becomes a coin, and evolve() can work on nothing else.
    return kind && !kind->id.empty() ? makeColored(kind->id, mode) : makeCoin();
}

Sprite& layerFor(const DropPiece& piece, int xId, int yId) {
    const bool isMoney = dynamic_cast<const BasicPiece*>(&piece) != nullptr;
    return isMoney ? GameGlobal::puzzle->getCoinContainer(xId, yId) : GameGlobal::puzzle->pieceOtherBase;
}

void placeInCell(DropPiece& piece, int xId, int yId) {
    piece.setPosition(xId, yId);
    // The cell must be set before push(), which is given nothing but the piece.
    piece.xId = xId;
    piece.yId = yId;
    FieldData::push(piece);
    layerFor(piece, xId, yId).addChild(piece);
}

// Turns a new coin into the bill, double bill or person that was asked for, in the cell where it now is.
void evolve(DropPiece& made, unsigned mode, double delay, bool isEffect) {
    auto* const piece = dynamic_cast<BasicPiece*>(&made);
    if (!piece || !PieceModeUtil::isAnyEvolvingMode(mode)) return;
    if (mode != PieceMode::EVOLVING_PERSON_MODE) {
        // Bills choose among 3 looks, 0 to 2, and double bills among 6. A person takes no draw
        // here.
        piece->updateType = static_cast<int>(draw(mode == PieceMode::EVOLVING_MODE ? 3 : 6));
    }
    piece->become(PieceModeUtil::getRankByMode(mode), isEffect, isEffect, delay);
    FieldData::rest(*piece);
}

void grow(DropPiece& piece, double delay) {
    // Scaled to nothing at once, so the piece is unseen during the delay although the field
    // already holds it.
    piece.setScale(0);
    tween::delay(delay, tween::to(piece, {tween::scale(1)}, 0.7, easing::elasticOut))->play();
}

}  // namespace

DropPiece& AddPieceUtil::getPieceByMode(int xId, int yId, unsigned pieceMode) {
    DropPiece& piece = makePiece(pieceMode, false);
    placeInCell(piece, xId, yId);
    evolve(piece, pieceMode, 0, true);
    return piece;
}

DropPiece& AddPieceUtil::addRandomPiece(int xId, int yId, double delay, EraseMode eraseMode) {
    const unsigned mode = PieceModeUtil::getRandomPieceMode(PuzzlePlayInfo::changeModeProb);
    // Only these two ways of erasing spare a new stone; makePiece() ignores the flag for other
    // kinds.
    const bool isSpared = eraseMode == EraseMode::NORMAL || eraseMode == EraseMode::DYNAMITE;
    DropPiece& piece = makePiece(mode, isSpared);
    placeInCell(piece, xId, yId);
    evolve(piece, mode, delay, false);
    grow(piece, delay);
    return piece;
}

DropPiece& AddPieceUtil::dropPieceByMode(int xId, int yId, unsigned pieceMode, DropPieceTask::Moved& dropSet,
                                         bool normalG) {
    DropPiece& piece = makePiece(pieceMode, false);
    piece.setVisible(false);
    // One cell before the entry cell, against the fall: entering at row 0 with normal gravity, it
    // waits at row −1.
    piece.setPosition(xId, normalG ? yId - 1 : yId + 1);
    piece.xId = xId;
    piece.yId = yId;
    // Needed before setNextPos(), which carries the code from cell to cell and would otherwise
    // carry the old one.
    FieldData::columnSet2[xId][yId] = piece.mode;
    layerFor(piece, xId, yId).addChild(piece);
    // Listed by hand, because setNextPos() lists a piece only when it moves on, and one that stays
    // in the entry cell must still fall in. One that does move isn't listed twice.
    dropSet.push_back(&piece);
    DropPieceTask::setNextPos(piece, xId, yId, dropSet, normalG);
    // leaveField() has already taken it off the field and set a row outside; push() would enter it
    // there.
    if (piece.isExecuteErase) {
        return piece;  // it falls right through the column and out again
    }
    FieldData::push(piece);
    evolve(piece, pieceMode, 0, true);
    return piece;
}
