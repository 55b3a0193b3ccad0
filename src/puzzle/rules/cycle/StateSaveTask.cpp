/*
 * Writes the running play with its end type and keeps the ended mark in PlayerProgress in step
 * with it. A play that is over is also dropped from PuzzleRetryInfo.
 */
#include "puzzle/rules/cycle/StateSaveTask.h"

#include "data/PlayerProgress.h"
#include "data/tables/ARModel.h"
#include "platform/data/Amf.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/SavedPlay.h"

void StateSaveTask::end(const std::function<void()>& outcome) {
    ARModel::Transaction transaction;
    PlayerProgress().setEnded(PuzzlePlayInfo::startTime, true);
    outcome();
    transaction.release();
    save(GameStateData::NORMAL_END);  // only now, since nobody would take the file back
}

void StateSaveTask::_implExecute() {
    const bool hasEnded = _endType == GameStateData::NORMAL_END;
    if (hasEnded) PuzzleRetryInfo::gameStateData = nullptr;
    // Any other end type clears the mark, which the check for an interrupted play relies on.
    PlayerProgress().setEnded(PuzzlePlayInfo::startTime, hasEnded);
    // Without columns nothing is written and an older file stays.
    if (!FieldData::columnSet.empty()) savedPlay::write(amf::write(GameStateData::getObj(_endType)));
    executeComplete();
}
