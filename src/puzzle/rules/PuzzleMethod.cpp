/*
 * Offers the steps of a turn as single calls that run their tasks. Tracing differs: a trail is a
 * sequence kept in _trail, which goes on until it completes or is interrupted. The steps share the
 * lists of PuzzleOperationInfo, so their order counts: decide works on the traced cells in xySet,
 * and eraseNormalPiece then hands them to the erasing tasks. PuzzlePlayInfo::locked is opened for
 * a trail and closed when it is interrupted or decided.
 */
#include "puzzle/rules/PuzzleMethod.h"

#include <algorithm>

#include "devkit/CommandUtil.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/rules/AddPieceTask.h"
#include "puzzle/rules/CountDownTask.h"
#include "puzzle/rules/CountUpTask.h"
#include "puzzle/rules/DepthSortTask.h"
#include "puzzle/rules/DetectDynamitePieceTask.h"
#include "puzzle/rules/DetectEffectKeyIconTask.h"
#include "puzzle/rules/DetectEffectPieceTask2.h"
#include "puzzle/rules/DetectEraseOrEvolveTask.h"
#include "puzzle/rules/DetectOtherColorPieceTask.h"
#include "puzzle/rules/EraseGlassPieceTask.h"
#include "puzzle/rules/EraseLockPieceTask.h"
#include "puzzle/rules/EraseNormalPieceTask.h"
#include "puzzle/rules/EraseRollPieceTask.h"
#include "puzzle/rules/EvolvePieceTask.h"
#include "puzzle/rules/ExactTrailTask.h"
#include "puzzle/rules/RotateCarouselTask.h"
#include "puzzle/rules/RotateFenceTask.h"
#include "puzzle/rules/TrailCancelTask.h"
#include "puzzle/rules/TrailUtil.h"
#include "puzzle/rules/UnlockShutterTask.h"
#include "puzzle/rules/UpdateLostPieceTask.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/PuzzleView.h"

using Info = PuzzleOperationInfo;

// A trail that still runs was started with this object, so it has to end first.
PuzzleMethod::~PuzzleMethod() {
    CommandUtil::interrupt(_trail, true);
}

void PuzzleMethod::interuptTask() {
    // The lock comes first, so whatever the interruption sets off finds the play locked.
    PuzzlePlayInfo::locked = true;
    CommandUtil::interrupt(_trail, true);
}

// The callers interrupt the previous trail before this. Otherwise the assignment would drop the
// handle to it, and interuptTask could no longer stop it. The end callback is the second step of
// the sequence and follows the task.
void PuzzleMethod::trace(CommandPtr task, std::function<void()> endCallback) {
    PuzzlePlayInfo::locked = false;
    _trail = CommandUtil::serial(true, *this, {std::move(task), std::move(endCallback)});
}

void PuzzleMethod::startTrail(std::function<void()> startCallback, std::function<void()> endCallback) {
    interuptTask();
    // The field is dereferenced unchecked, so GameGlobal::puzzle has to be set before a trail
    // starts.
    PuzzleView& field = *GameGlobal::puzzle;
    trace(std::make_shared<TrailTask>(field, field.lineView, std::move(startCallback)), std::move(endCallback));
}

void PuzzleMethod::startExactTrail(Info::Cells path, bool showPreview, std::function<void()> callback) {
    interuptTask();
    PuzzleView& field = *GameGlobal::puzzle;
    trace(std::make_shared<ExactTrailTask>(field, field.lineView, std::move(path), showPreview), std::move(callback));
}

void PuzzleMethod::decide(bool enableEvolve) {
    PuzzlePlayInfo::locked = true;
    const int persons = static_cast<int>(TrailUtil::getPersonNum(Info::xySet));
    // With 5 persons in the trail and 3 colours on the field this gives 2. Without persons the
    // difference is -1, which max lifts to 0 before the cast could turn it into a huge number.
    Info::personNum = static_cast<unsigned>(std::max(0, std::min(FieldData::getExistColorNum(), persons) - 1));
    Task::run<DetectEraseOrEvolveTask>(Info::xySet, enableEvolve);
    if (enableEvolve) {
        Task::run<EvolvePieceTask>(Info::xySet);
    }
}

void PuzzleMethod::cancelTrail() {
    interuptTask();
    Task::run<TrailCancelTask>();
}

void PuzzleMethod::eraseNormalPiece(EraseMode eraseMode) {
    if (isAtOnce(eraseMode)) {
        IGameSound::instance().playOneshot("game_coin03");
    }
    // The lines and colours of fired pieces have filled these lists themselves.
    if (eraseMode != EraseMode::EVOLVE_BILL && eraseMode != EraseMode::EVOLVE_PERSON) {
        // The three lists start as copies of the same cells, one for each of the tasks below.
        Info::xyRollSet = Info::xyLockSet = Info::xyGlassSet = Info::xySet;
    }
    // While a dynamite fires, normal pieces and rolls are left out, but locks and glass are still
    // hit.
    if (!PuzzlePlayInfo::isFireDynamite) {
        Task::run<EraseNormalPieceTask>(eraseMode);
        // Asked only after the normal pieces were erased; once the play is won, rolls stay.
        if (!PuzzleResultInfo::isWin) {
            Task::run<EraseRollPieceTask>(Info::xyRollSet);
        }
    }
    Task::run<EraseLockPieceTask>(Info::xyLockSet, eraseMode);
    Task::run<EraseGlassPieceTask>(Info::xyGlassSet, eraseMode);
}

void PuzzleMethod::eraseOtherColor() { Task::run<DetectOtherColorPieceTask>(); }
// Both evolutions share one task; the flag is true for pieces and false for persons.
void PuzzleMethod::detectEvolvePiece() { Task::run<DetectEffectPieceTask2>(true); }
void PuzzleMethod::detectEvolvePerson() { Task::run<DetectEffectPieceTask2>(false); }
void PuzzleMethod::detectDynamitePiece() { Task::run<DetectDynamitePieceTask>(); }
void PuzzleMethod::detectKeyIconPiece() { Task::run<DetectEffectKeyIconTask>(); }
void PuzzleMethod::dropPiece() { Task::run<DropPieceTask>(); }
void PuzzleMethod::addPiece() { Task::run<AddPieceTask>(); }
void PuzzleMethod::depthSort() { Task::run<DepthSortTask>(); }
void PuzzleMethod::countDownDynamite() { Task::run<CountDownTask>(); }
void PuzzleMethod::countUpDynamite() { Task::run<CountUpTask>(); }
void PuzzleMethod::rotateFence() { Task::run<RotateFenceTask>(); }
void PuzzleMethod::rotateCarousel() { Task::run<RotateCarouselTask>(); }
void PuzzleMethod::updateLostPiece() { Task::run<UpdateLostPieceTask>(); }

void PuzzleMethod::unlockShutter() {
    Task::run<UnlockShutterTask>();
    // The sound plays on every call, whatever the task found, so call this only when a shutter is
    // to open.
    IGameSound::instance().playOneshot("game_shutter");
}
