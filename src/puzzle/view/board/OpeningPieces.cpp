/*
 * Turns the code of one cell into the piece that stands there when play begins, and enters it in
 * FieldData. The kind of the code decides which maker runs; a maker takes a part from the factory,
 * places it, adds it to a layer of the view and pushes it. A code that fits no kind leaves a
 * space. Colors come from the saved code in a resumed play; otherwise they are drawn or, for coins
 * in a lesson, given by the rules.
 */
#include "puzzle/view/board/OpeningPieces.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PieceKind.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/view/board/IBoardRules.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/BasicPiece.h"
#include "puzzle/view/pieces/ColoredPiece.h"
#include "puzzle/view/pieces/GamePartsFactory.h"
#include "puzzle/view/pieces/KeyIconPiece.h"
#include "puzzle/view/pieces/LockPiece.h"

void OpeningPieces::create(int xId, int yId, unsigned code, int index) {
    const bool isResumed = PuzzleRetryInfo::enabled();
    // In a resumed play the last decimal digit is the color: 123 gives 3. It must be taken before
    // read replaces the code. −1 tells createColored that the play is new.
    const int savedColor = isResumed ? static_cast<int>(code % 10) : -1;
    if (isResumed) code = PieceKind::read(code);
    if (PieceModeUtil::isMoney(code)) {
        createCoin(xId, yId,
                   isResumed                               ? savedColor
                   : PuzzleTutorialInfo::isPlayingTutorial ? _rules.tutorialColor(index)
                                                           : PieceModeUtil::getRandomColorId());
    } else if (PieceModeUtil::isLockDropMode(code)) {
        createStone(xId, yId, code);
    } else if (PieceModeUtil::isKeyIconMode(code)) {
        createKey(xId, yId);
    } else if (const PieceKind* kind = PieceKind::of(code)) {
        createColored(*kind, xId, yId, code, savedColor);
    } else {
        FieldData::pushSpace(xId, yId);
    }
}

template <class T>
T& OpeningPieces::place(std::string_view id, int xId, int yId) {
    T& piece = _parts.get<T>(id);
    piece.initialize();
    piece.setPosition(xId, yId);
    _view.pieceOtherBase.addChild(piece);
    return piece;
}

// The ranks come later, when no shuffle can move the coins any more.
void OpeningPieces::createCoin(int xId, int yId, int color) {
    auto& coin = place<BasicPiece>(GamePartsFactory::getTexturesIdByColorId(color), xId, yId);
    coin.colorId = color;
    coin.mode = PieceModeUtil::getNormalPieceMode(coin);
    // place has put the coin into pieceOtherBase; this moves it on to the coin layer of its row.
    _view.getCoinContainer(xId, yId).addChild(coin);
    FieldData::push(coin);
}

void OpeningPieces::createColored(const PieceKind& kind, int xId, int yId, unsigned code, int savedColor) {
    auto& piece = place<ColoredPiece>(kind.id, xId, yId);
    piece.setTurn(code, savedColor >= 0);
    if (PieceModeUtil::isDiamondMode(code)) piece.changeRandomColor();  // it takes one draw more than the others
    // A new diamond is thus drawn twice and a resumed one once, whose draw the saved color then
    // replaces.
    if (savedColor < 0) piece.changeRandomColor();
    piece.changeColor(savedColor < 0 ? piece.colorId : savedColor);
    piece.isArrangedByFirst = true;
    FieldData::push(piece);
}

void OpeningPieces::createStone(int xId, int yId, unsigned code) {
    auto& stone = place<LockPiece>(GameSubTextureID::ENEMY_STONE, xId, yId);
    stone.colorId = -1;
    stone.mode = code;
    stone.evolve();
    FieldData::pushEnemy(stone);
    FieldData::push(stone);
}

// A key keeps the code with which it was made, so it is not initialized.
void OpeningPieces::createKey(int xId, int yId) {
    // place would initialize the key, so its other steps are repeated here.
    auto& key = _parts.get<KeyIconPiece>(GameSubTextureID::ENEMY_KEY);
    key.appearBigStar();
    key.setPosition(xId, yId);
    _view.pieceOtherBase.addChild(key);
    FieldData::push(key);
    PuzzleOperationInfo::keyIconState = PuzzleOperationInfo::KEY_ICON_EXIST;
}
