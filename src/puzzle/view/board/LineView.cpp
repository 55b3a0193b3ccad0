/*
 * Shows the traced chain as a stack of segments and a stack of preview signs, all taken from the
 * parts factory and given back to it. `pushLine` adds one segment pair and, if the code calls for
 * it, a sign; `popLine` undoes the last step. Both ask `showsSign`, so a step must be popped with
 * the code it was pushed with or the stacks drift apart.
 */
#include "puzzle/view/board/LineView.h"

#include <numbers>

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/LevelVo.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/view/pieces/BasicPiece.h"
#include "puzzle/view/pieces/FrameAnimationResource.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

namespace {

// The picture of a segment points down.
double turnOf(Point from, Point to) {
    // Steps lie 60 degrees apart. Down and to the right gives -60 degrees, up and to the right
    // -120.
    constexpr double STEP = std::numbers::pi / 3;
    const bool isDown = to.y > from.y;
    // An exact comparison, which is why the points must be exact cell centers: a tiny difference
    // in x would turn a vertical segment sideways.
    if (to.x == from.x) return isDown ? 0 : std::numbers::pi;
    const double turn = isDown ? STEP : 2 * STEP;
    return to.x > from.x ? -turn : turn;
}

FrameAnimationResource& addSegment(Sprite& layer, std::string_view id, Point from, Point to, int colorId) {
    auto& segment = GameGlobal::partsFactory->get<FrameAnimationResource>(id);
    segment.setCurrentFrame(colorId);
    // The pivot sits on the starting cell, so the segment turns around it.
    segment.setPivot(9, 9);
    segment.moveTo(from.x, from.y);
    segment.setRotation(turnOf(from, to));
    layer.addChild(segment);
    return segment;
}

}  // namespace

LineView::LineView() {
    // Two layers keep the outline of a later segment from covering the inside of an earlier one.
    // Signs are added after both and lie above them.
    addChild(_outlineBase);
    addChild(_whiteBase);
}

// The first level shows no signs while its tutorial is played.
bool LineView::showsSign(unsigned mode) {
    const bool isFirstLesson = PuzzleTutorialInfo::isPlayingTutorial && PuzzlePlayInfo::stageData->level == 0;
    return !isFirstLesson && PieceModeUtil::isAnyEvolvingMode(mode);
}

void LineView::pushLine(Point from, Point to, unsigned mode, int colorId, int updateType) {
    _lines.push_back({&addSegment(_outlineBase, GameSubTextureID::LINE_BG, from, to, colorId),
                      &addSegment(_whiteBase, GameSubTextureID::LINE_TOP, from, to, colorId)});
    if (showsSign(mode)) _signs.push_back(makeSign(to, mode, colorId, updateType));
}

LineView::Sign LineView::makeSign(Point at, unsigned mode, int colorId, int updateType) {
    BasicPiece& piece = GameGlobal::partsFactory->getResourceByColorId(colorId);
    piece.initialize();
    piece.colorId = colorId;
    auto& plate = GameGlobal::partsFactory->get<FrameAnimationResource>(GameSubTextureID::LINE_SIGN_BG);
    plate.setCurrentFrame(colorId);
    plate.setPivot(47, 47);
    plate.setScale(4.0 / 3);
    // At index 0 the plate lies behind the other children of the piece.
    piece.addChildAt(plate, 0);

    piece.updateType = updateType;
    piece.become(PieceModeUtil::getRankByMode(mode), false);
    piece.moveTo(at.x, at.y);
    addChild(piece);
    piece.startLoopTween();
    return {&piece, &plate};
}

void LineView::restore(const Line& line) {
    for (FrameAnimationResource* segment : {line.inner, line.outline}) {
        segment->removeFromParent();
        segment->restore();
    }
}

// The plate is a child of the piece, so it comes off before the piece returns to the pool;
// otherwise the next user of the piece would get it too.
void LineView::restore(const Sign& sign) {
    sign.piece->stopLoopTween();
    sign.plate->removeFromParent();
    sign.plate->restore();
    sign.piece->removeFromParent();
    sign.piece->restore();
}

void LineView::popLine(unsigned mode) {
    if (showsSign(mode) && !_signs.empty()) {
        restore(_signs.back());
        _signs.pop_back();
    }
    // Popping an empty chain is allowed and does nothing.
    if (_lines.empty()) return;
    restore(_lines.back());
    _lines.pop_back();
}

void LineView::clearAllLine() {
    for (const Line& line : _lines) restore(line);
    for (const Sign& sign : _signs) restore(sign);
    _lines.clear();
    _signs.clear();
}

// Only forgets the pointers, whereas `clearAllLine` gives the parts back to the pool.
void LineView::dispose() {
    _lines.clear();
    _signs.clear();
    Sprite::dispose();
}
