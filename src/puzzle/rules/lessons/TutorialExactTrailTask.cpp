/*
 * Runs one traced lesson from its message to its end. The text is set, the trace starts, the other
 * cells go dark and the finger begins its way along the path. A wrong trace is cancelled and
 * started again while finger and dimming stay as they are; a right one clears both, and the window
 * too if the lesson asks for it, before the command completes.
 */
#include "puzzle/rules/lessons/TutorialExactTrailTask.h"

#include <algorithm>
#include <utility>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/rules/lessons/TutorialLevelData.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/BlackPiece.h"
#include "puzzle/view/pieces/GamePartsFactory.h"

TutorialExactTrailTask::TutorialExactTrailTask(PuzzleMethod& method, int level, int messageIndex, bool isShow,
                                               bool isHide)
    : _method(method), _level(level), _messageIndex(messageIndex), _isShow(isShow), _isHide(isHide),
      _path(TutorialLevelData::getTrailXYSet(level, messageIndex)) {}

void TutorialExactTrailTask::_implExecute() {
    GameGlobal::tutorialWindow->changeText(_level, _messageIndex, !_isShow);
    if (_isShow) GameGlobal::tutorialWindow->show();
    startTrail();
    dimOtherCells(true);
    startFinger();
}

void TutorialExactTrailTask::startTrail() {
    const bool showPreview = _level > 0;
    _method.startExactTrail(_path, showPreview, [this] { onEndTrail(); });
}

void TutorialExactTrailTask::onEndTrail() {
    if (!PuzzleOperationInfo::result) {
        _method.cancelTrail();
        startTrail();
        return;
    }
    hideFinger();
    dimOtherCells(false);
    if (!_isHide) {
        executeComplete();
        return;
    }
    // The command completes in the same callback that hides the window, so whatever follows it
    // starts after these 0.2 s.
    tween::delayedCall(*this, 0.2, [this] {
        GameGlobal::tutorialWindow->hide();
        executeComplete();
    });
}

void TutorialExactTrailTask::dimOtherCells(bool isDim) const {
    for (Piece* piece : FieldData::tutorialBlackPiece) {
        auto& black = dynamic_cast<BlackPiece&>(*piece);
        const auto isHere = [piece](const auto& cell) { return cell.xId == piece->xId && cell.yId == piece->yId; };
        // Hiding takes in the path's cells as well, which were never darkened, so no path check is
        // needed here.
        if (!isDim) {
            black.hide();
        } else if (std::ranges::none_of(_path, isHere)) {
            black.show();
        }
    }
}

void TutorialExactTrailTask::startFinger() {
    constexpr double STEP = 0.3;
    _finger = GameGlobal::partsFactory->getResource(GameSubTextureID::TUTORIAL_FINGER);
    if (!_finger) return;
    DisplayObject& finger = _finger->display();
    GameGlobal::puzzle->addChild(finger);
    std::vector<TweenPtr> steps;
    for (const PuzzleOperationInfo::Cell& cell : _path) {
        const Point center = FieldData::getPiecePosById(cell.xId, cell.yId);
        const std::vector<TweenValue> place{tween::x(center.x - 20), tween::y(center.y + 20)};
        // The first cell places the finger before it fades in, so that each round starts there and
        // not where the last one ended. For three cells a round takes 0.3 to fade in, 3 × 0.3 for
        // the places and 3 × 0.3 for the end: 2.1 s.
        if (steps.empty()) steps = {tween::set(finger, place), tween::to(finger, {tween::alpha(1, 0)}, STEP)};
        steps.push_back(tween::to(finger, place, STEP));
    }
    steps.insert(steps.end(), {tween::wait(STEP), tween::to(finger, {tween::alpha(0)}, STEP), tween::wait(STEP)});
    _fingerLoop = tween::repeat(0, tween::serial(steps));
    _fingerLoop->play();
}

void TutorialExactTrailTask::hideFinger() {
    if (!_finger) return;
    _fingerLoop->stop();
    // Taken before the exchange below empties _finger. The fade then owns the resource alone and
    // gives it back when it is over, without needing this task.
    DisplayObject& finger = _finger->display();
    tween::to(finger, {tween::alpha(0)}, 0.15)
        ->onComplete(finger,
                     [resource = std::exchange(_finger, nullptr)] {
                         resource->display().removeFromParent();
                         resource->restore();
                     })
        ->play();
}

// After a right trace _finger is already null, so a late interrupt does nothing.
void TutorialExactTrailTask::_implInterrupt(bool) {
    hideFinger();
}
