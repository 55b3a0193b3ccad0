/*
 * Builds the board of a play, stacks its layers and moves pieces between them. readyGame has
 * BoardBuilder fill the layers from the stage, scales and centers the result, lets the rules order
 * and shuffle the pieces, and prepares the effects last. During play, money is turned into higher
 * ranks here, and coins and lifted pieces are sorted into a layer for the upper or the lower rows.
 * dispose empties the layers and takes the backgrounds out of the containers that hold them.
 */
#include "puzzle/view/board/PuzzleView.h"

#include <algorithm>
#include <cmath>

#include "data/Param.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/LevelVo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/view/board/BoardBuilder.h"
#include "puzzle/view/board/IBoardRules.h"
#include "puzzle/view/pieces/BasicPiece.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

namespace {

constexpr unsigned PLAIN_BACKGROUND = 0xFF79E5FF;
constexpr double LARGEST_SCALE = 0.875;
constexpr double MIDDLE_Y = 437;     // of the band between header and footer
constexpr double BELOW_LESSON = 47;  // further down, so that what is explained hides no piece
constexpr int DRAWN_DIRECTIONS = 3;

}  // namespace

PuzzleView::PuzzleView() {
    for (Sprite* layer : layers()) addChild(*layer);
    _headerBackground.setTexture(GameGlobal::partsFactory->getTexturesById("topBase_lighten").front());
    _footerBackground.setTexture(GameGlobal::partsFactory->getTexturesById("footer_bg").front());
    for (Image* image : {&_headerBackground, &_footerBackground}) image->readjustSize();
    setVisible(false);
}

// From bottom to top, as the constructor adds them in this order. dispose empties the same list,
// so a new layer belongs here too.
std::array<Sprite*, 10> PuzzleView::layers() {
    return {&bgBase,         &rollBase,         &frameBase,        &pieceCoinBase0, &pieceCoinBase1,
            &pieceOtherBase, &pieceBrightBase0, &pieceBrightBase1, &lineView,       &enemyBase};
}

// The order matters: FieldData is set up before the builder fills it, place measures what the
// builder has put into rollBase, and effects.prepare reads the scale and position that place has
// set.
void PuzzleView::readyGame(IBoardRules& rules) {
    BoardBuilder builder(*this, rules);
    FieldData::init();
    FieldData::setGravity(PuzzlePlayInfo::stageData->gravityData);
    builder.createRollPiece();
    builder.createPiece();
    builder.createEnemyPiece();
    sortCarouselPiece();
    builder.createPieceBg();
    PuzzlePlayInfo::isUseProb = false;  // only the opening coins follow the stage's color ratios
    place();
    addBackgrounds();

    const bool isTutorial = PuzzleTutorialInfo::isPlayingTutorial;
    if (isTutorial) builder.createBlackPiece();
    rules.sortDepth();
    rules.shuffle(false);
    if (!isTutorial) builder.evolvePiece();
    rules.shuffle(true);
    effects.prepare();
}

// The middle of the existing cells lies in the middle of the free band, whatever shape the board has.
void PuzzleView::place() {
    const LevelVo& stage = *PuzzlePlayInfo::stageData;
    // 7 / 8 equals the cap of 0.875, so up to eight columns and rows the cap holds; ten columns
    // give 0.7.
    const double scale = std::min({7.0 / stage.horizontalNum, 7.0 / stage.verticalNum, LARGEST_SCALE});
    const double width = stage.horizontalNum * GameConfig::COLUMN_PITCH + GameConfig::PIECE_WIDTH / 4;
    const Rectangle tiles = rollBase.bounds();
    const double x = std::trunc(320 - (width / 2 - 55) * scale);
    const double middle = MIDDLE_Y + (PuzzleTutorialInfo::isPlayingTutorial ? BELOW_LESSON : 0);
    // Tiles 600 high that start at y 50 have their middle at 350. At scale 0.875 that is 306.25,
    // so y is 437 − 306.25 = 130.75, cut to 130, before the lowering is added.
    const double y = std::trunc(middle - (tiles.height / 2 + tiles.y) * scale) + Param::lowering();
    // The effect layers get the same transform, so that an effect can be fired at a piece's own
    // coordinates.
    for (Sprite* object :
         {static_cast<Sprite*>(this), GameGlobal::effectBase, GameGlobal::effectBase2, GameGlobal::effectBaseTop}) {
        object->setScale(scale);
        object->moveTo(x, y);
    }
}

void PuzzleView::addBackgrounds() {
    Sprite& base = *GameGlobal::bgBase;
    _footerBackground.setY(960 - _footerBackground.height());
    _background.setTexture(GameGlobal::bgTexture ? GameGlobal::bgTexture : Texture::color(640, 960, PLAIN_BACKGROUND));
    _background.readjustSize();
    _background.setScale(GameGlobal::bgTexture && !Param::GAME_SIZE_USE_RETINA ? 2 : 1);  // weak devices get it halved
    for (Image* image : {&_headerBackground, &_footerBackground}) base.addChildAt(*image, 0);
    _background.setY(Param::lowering());
    GameGlobal::container->addChildAt(_background, 0);
}

void PuzzleView::dispose() {
    effects.dispose();
    for (Sprite* layer : layers()) {
        layer->removeChildren();  // the parts belong to their factory
    }
    // These were added to bgBase and the container, not to this sprite, so they are removed one by
    // one.
    for (Image* image : {&_headerBackground, &_footerBackground, &_background}) image->removeFromParent();
    Sprite::dispose();
}

bool PuzzleView::isLowerHalf(int yId) const {
    // Of seven rows, 4 to 6 are lower, as 3 is less than 3.5. Without the double layer no row
    // counts as lower, and pieces go to the first layer of each pair.
    return Param::GAME_DOUBLE_PERSON_EFFECT_LAYER && yId >= PuzzlePlayInfo::stageData->verticalNum / 2.0;
}

Sprite& PuzzleView::getCoinContainer(int, int yId) {
    return isLowerHalf(yId) ? pieceCoinBase1 : pieceCoinBase0;
}

void PuzzleView::changeCoinContainer(Piece& piece) {
    if (!isLowerHalf(piece.yId)) return;
    pieceCoinBase1.addChild(piece);
    sortBlackPiece();  // a coin may land when its cell is dimmed already
}

void PuzzleView::addBrightEffectBase(Piece& piece) {
    (isLowerHalf(piece.yId) ? pieceBrightBase1 : pieceBrightBase0).addChild(piece);
}

void PuzzleView::sortBlackPiece() {
    toFront(FieldData::tutorialBlackPiece);
}

void PuzzleView::sortCarouselPiece() {
    toFront(FieldData::carouselPieceSet);
}

void PuzzleView::toFront(const std::vector<Piece*>& pieces) {
    // Adding a child again puts it on top of its layer, so the last of the list ends topmost.
    // Pieces without a parent are skipped.
    for (Piece* piece : pieces) {
        if (piece->parent()) piece->parent()->addChild(*piece);
    }
}

void PuzzleView::updateMoney(BasicPiece* piece, unsigned rank, bool isEffect, int updateType, double wait) {
    if (!piece) return;
    // A great person needs no direction, so nothing is drawn for it. A draw moves mt on and so
    // changes what later draws give.
    if (rank != BasicPiece::PERSON) {
        piece->updateType =
            updateType >= 0 ? updateType : static_cast<int>(PuzzlePlayInfo::mt.nextUint(DRAWN_DIRECTIONS));
    }
    piece->become(rank, isEffect, true, wait);
    FieldData::rest(*piece);
}

void PuzzleView::updateBill(BasicPiece* piece, bool isEffect, int updateType) {
    updateMoney(piece, BasicPiece::BILL, isEffect, updateType);
}

void PuzzleView::updateBill2(BasicPiece* piece, bool isEffect, int updateType, double wait) {
    updateMoney(piece, BasicPiece::DOUBLE_BILL, isEffect, updateType, wait);
}

void PuzzleView::updatePerson(BasicPiece* piece, bool isEffect) {
    updateMoney(piece, BasicPiece::PERSON, isEffect);
}
