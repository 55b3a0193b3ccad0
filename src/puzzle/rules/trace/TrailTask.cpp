/*
 * Listens for touches on the target sprite and grows or shortens a chain of pieces as the finger
 * passes over them. Points of the gesture go to detect(), where judgePiece() decides about a piece
 * newly under the finger, and trailPiece() or backUp() keep chain, flags and lines in step.
 * Lifting the finger leads to finish(), which writes the result and the cells to
 * PuzzleOperationInfo before it completes the command.
 */
#include "puzzle/rules/trace/TrailTask.h"

#include <algorithm>
#include <string>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/rules/trace/PieceLink.h"
#include "puzzle/rules/trace/TrailUtil.h"
#include "puzzle/screen/IGameSound.h"

namespace {

constexpr int SAMPLES = 15;  // between two points of the finger
constexpr std::size_t TRAIL_SOUNDS = 15;

double distance2(Point a, Point b) {
    return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y);
}

void playTrailSound(std::size_t chainLength) {
    IGameSound::instance().playOneshot("game_trail" + std::to_string(std::min(chainLength, TRAIL_SOUNDS)));
}

}  // namespace

TrailTask::TrailTask(Sprite& target, LineView& lineView, std::function<void()> startCallback)
    : _target(target), _lineView(lineView), _startCallback(std::move(startCallback)) {
    // An interrupt ends the command without finish(), so the move has to count as refused from the
    // start.
    PuzzleOperationInfo::result = false;
}

void TrailTask::_implExecute() {
    _target->setTouchable(true);
    _target->addEventListener(TouchEvent::TOUCH, *this, &TrailTask::touchHandler);
}

void TrailTask::_implInterrupt(bool) {
    end();
}

void TrailTask::end() {
    _isMouseDown = false;
    if (_target) _target->removeEventListener(TouchEvent::TOUCH, *this, &TrailTask::touchHandler);
    if (_lineView) _lineView->clearAllLine();
}

void TrailTask::touchHandler(const TouchEvent& event) {
    const Touch* touch = event.touch(*_target);
    if (PuzzlePlayInfo::locked || !touch || !isExecuting()) return;
    const Point point = touch->locationIn(*_target);
    if (touch->phase == TouchPhase::BEGAN) {
        _isMouseDown = true;
        if (_startCallback) _startCallback();
        detect(point);
        record(point);
    } else if (touch->phase == TouchPhase::MOVED && _isMouseDown) {
        // Samples the segment between the two points recorded before this one, so detection runs
        // one move behind the finger.
        detectInterPorate();
        record(point);
    } else if (touch->phase == TouchPhase::ENDED) {
        onMouseUp(point);
    } else if (touch->phase == TouchPhase::CANCELLED) {
        finish(false);
    }
}

void TrailTask::record(Point point) {
    _lastPoints = {_lastPoints[1], point};
    ++_pointNum;
}

// Tests points along a segment so that a quick finger does not jump over a piece. From x 0 to x 30
// the samples lie at 0, 2, 4 and so on up to 28; the end is left out, as the next segment starts
// there.
void TrailTask::detectInterPorate() {
    if (_pointNum < 2) return;
    const auto [from, to] = _lastPoints;
    for (int i = 0; i < SAMPLES; ++i) {
        const double way = static_cast<double>(i) / SAMPLES;
        detect({from.x + (to.x - from.x) * way, from.y + (to.y - from.y) * way});
    }
}

// isTouched marks the pieces under the finger, so one that was added or backed up to is judged
// again only after the finger has left it. An ignored piece keeps the flag off and is judged anew
// at each sample.
void TrailTask::detect(Point point) {
    for (Piece* piece : FieldData::pieceSet) {
        if (distance2(point, piece->getPosById()) >= GameConfig::PIECE_CIRCLE_WIDTH2) {
            if (piece->isTouched) {
                piece->onTouchOutMotion();
                piece->isTouched = false;
            }
        } else if (!piece->isTouched) {
            const Judgement judgement = judgePiece(*piece);
            if (judgement == Judgement::ADD) {
                trailPiece(*piece);
            } else if (judgement == Judgement::BACK_UP) {
                backUp(*piece);
            }
        }
    }
}

// The back-up test has to come before the isTrailed test, because the piece to return to is itself
// trailed. In a chain of first, second and third, entering the second takes the third off, while
// entering the first is ignored.
TrailTask::Judgement TrailTask::judgePiece(const Piece& piece) const {
    if (!pieceLink::canBegin(piece)) return Judgement::IGNORE;
    if (clickPieces.empty()) return Judgement::ADD;
    if (clickPieces.size() >= 2 && clickPieces[clickPieces.size() - 2]->isSame(piece)) return Judgement::BACK_UP;
    return !piece.isTrailed && pieceLink::check2Piece(*clickPieces.back(), piece) ? Judgement::ADD : Judgement::IGNORE;
}

void TrailTask::trailPiece(Piece& piece) {
    playTrailSound(clickPieces.size() + 1);
    piece.onTouchMotion();
    piece.isTouched = piece.isTrailed = true;
    clickPieces.push_back(&piece);
    addLine();
}

void TrailTask::backUp(Piece& piece) {
    piece.onTouchMotion();
    piece.isTouched = piece.isTrailed = true;
    // previewMode() reads the last piece, so this call still sees the chain before it is
    // shortened.
    _lineView->popLine(previewMode());
    clickPieces.back()->isTrailed = false;
    clickPieces.pop_back();
    playTrailSound(clickPieces.size());
}

// What the chain would make of its last coin.
unsigned TrailTask::previewMode() const {
    constexpr unsigned NO_PREVIEW = 100;
    const Piece& last = *clickPieces.back();
    const unsigned code = FieldData::columnSet2[last.xId][last.yId];
    if (!showsPreview() || !PieceModeUtil::isNormalMode(code)) return NO_PREVIEW;
    const auto isCoin = [](const Piece* piece) { return PieceModeUtil::isNormalMode(piece->mode); };
    return TrailUtil::getNextEraseMode(code, static_cast<unsigned>(std::ranges::count_if(clickPieces, isCoin)));
}

void TrailTask::addLine() {
    // A chain of n pieces has n - 1 lines, so the first piece draws none and backUp() pops one for
    // each piece it drops.
    if (clickPieces.size() < 2) return;
    const Piece& from = *clickPieces[clickPieces.size() - 2];
    const Piece& to = *clickPieces.back();
    _lineView->pushLine(from.getPosById(), to.getPosById(), previewMode(), to.colorId,
                        TrailUtil::getAngleIndex(from, to));
}

void TrailTask::onMouseUp(Point point) {
    const bool isLongEnough = clickPieces.size() >= GameConfig::minTrailNum;
    // Where the piece is seen now, which may still be on its way down.
    const auto place = [](const Piece& piece) { return Point{piece.x(), piece.y()}; };
    // The length is tested first, so an empty chain does not reach back() as long as minTrailNum
    // is above 0.
    finish(isLongEnough && distance2(point, place(*clickPieces.back())) <= GameConfig::PIECE_CIRCLE_WIDTH2_9);
}

// The result and the cells are written before executeComplete(), so that what follows finds them.
// A refused chain leaves xySet as it was.
void TrailTask::finish(bool isTraced) {
    PuzzleOperationInfo::result = isTraced;
    if (isTraced) decideTrail();
    end();
    executeComplete();
}

void TrailTask::decideTrail() {
    PuzzleOperationInfo::xySet.clear();
    for (Piece* piece : clickPieces) {
        piece->trailIndex = static_cast<unsigned>(PuzzleOperationInfo::xySet.size());
        PuzzleOperationInfo::xySet.push_back({piece->xId, piece->yId});
    }
}
