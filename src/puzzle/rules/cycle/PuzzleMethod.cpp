/*
 * Carries out the rules of a move, most of them as tasks that run at once on the shared records. A
 * trace is the exception: it stays in _trail until it ends or is interrupted, and
 * PuzzlePlayInfo::locked is false only from its start. decide() then settles what the traced cells
 * cause, and eraseNormalPiece() clears cells for a chain and for the effects after it.
 */
#include "puzzle/rules/cycle/PuzzleMethod.h"

#include <algorithm>

#include "devkit/CommandUtil.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/rules/erase/DetectDynamitePieceTask.h"
#include "puzzle/rules/erase/DetectEffectPieceTask2.h"
#include "puzzle/rules/erase/DetectEraseOrEvolveTask.h"
#include "puzzle/rules/erase/EraseGlassPieceTask.h"
#include "puzzle/rules/erase/EraseLockPieceTask.h"
#include "puzzle/rules/erase/EraseNormalPieceTask.h"
#include "puzzle/rules/erase/EraseRollPieceTask.h"
#include "puzzle/rules/erase/EvolvePieceTask.h"
#include "puzzle/rules/erase/KeyTasks.h"
#include "puzzle/rules/erase/ShutterTasks.h"
#include "puzzle/rules/items/DetectOtherColorPieceTask.h"
#include "puzzle/rules/lessons/ExactTrailTask.h"
#include "puzzle/rules/refill/AddPieceTask.h"
#include "puzzle/rules/refill/DepthSortTask.h"
#include "puzzle/rules/trace/TrailCancelTask.h"
#include "puzzle/rules/trace/TrailUtil.h"
#include "puzzle/rules/turnend/RotateCarouselTask.h"
#include "puzzle/rules/turnend/TurnEndTasks.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"

using Info = PuzzleOperationInfo;

PuzzleMethod::~PuzzleMethod() {
    // The callbacks of a trace reach into its caller, so it must not outlive this object.
    CommandUtil::interrupt(_trail, true);
}

void PuzzleMethod::interuptTask() {
    PuzzlePlayInfo::locked = true;
    CommandUtil::interrupt(_trail, true);
}

// Callers run interuptTask() first. The other way round, it would stop the new trace and lock the
// field again.
void PuzzleMethod::trace(CommandPtr task, std::function<void()> endCallback) {
    PuzzlePlayInfo::locked = false;
    _trail = CommandUtil::serial(true, *this, {std::move(task), std::move(endCallback)});
}

void PuzzleMethod::startTrail(std::function<void()> startCallback, std::function<void()> endCallback) {
    interuptTask();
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
    // The extra persons of a chain, limited by the colors on the field: 3 persons and 5 colors
    // give 2, and one person gives 0. With none, the -1 is raised to 0 before the cast, which
    // would turn it into a huge number.
    Info::personNum = static_cast<unsigned>(std::max(0, std::min(FieldData::getExistColorNum(), persons) - 1));
    // Both tasks work on the same cells, the detection first. Without enableEvolve no piece is
    // evolved.
    Task::run<DetectEraseOrEvolveTask>(Info::xySet, enableEvolve);
    if (enableEvolve) Task::run<EvolvePieceTask>(Info::xySet);
}

void PuzzleMethod::cancelTrail() {
    interuptTask();
    // Runs after the trace has been stopped, so that the trace can no longer change what is being
    // taken back.
    Task::run<TrailCancelTask>();
}

void PuzzleMethod::eraseNormalPiece(EraseMode eraseMode) {
    if (isAtOnce(eraseMode)) IGameSound::instance().playOneshot("game_coin03");
    // The lines and colors of fired pieces have filled these lists themselves.
    if (eraseMode != EraseMode::EVOLVE_BILL && eraseMode != EraseMode::EVOLVE_PERSON) {
        // For a chain, a coin or a dynamite, the cells in xySet also serve as the places where
        // rolls, locks and glass are hit.
        Info::xyRollSet = Info::xyLockSet = Info::xyGlassSet = Info::xySet;
    }
    // Once a dynamite has gone off, only locks and glass are still handled. After a win the rolls
    // are left out.
    if (!PuzzlePlayInfo::isFireDynamite) {
        Task::run<EraseNormalPieceTask>(eraseMode);
        if (!PuzzleResultInfo::isWin) Task::run<EraseRollPieceTask>(Info::xyRollSet);
    }
    Task::run<EraseLockPieceTask>(Info::xyLockSet, eraseMode);
    Task::run<EraseGlassPieceTask>(Info::xyGlassSet, eraseMode);
}

// clang-format off
void PuzzleMethod::eraseOtherColor() { Task::run<DetectOtherColorPieceTask>(); }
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
// clang-format on

void PuzzleMethod::unlockShutter() {
    Task::run<UnlockShutterTask>();
    IGameSound::instance().playOneshot("game_shutter");
}
