/*
 * Reads the saved play, decodes it as JSON or AMF, and hands it to PuzzleRetryInfo if it was cut
 * off; in all other cases null replaces what was held there.
 */
#include "puzzle/rules/cycle/SetPuzzleRetryInfoTask.h"

#include "data/PlayerProgress.h"
#include "platform/data/Amf.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/SavedPlay.h"

void SetPuzzleRetryInfoTask::_implExecute() {
    const std::string file = savedPlay::read();
    const auto object = _isUpdate ? Json::parse(file) : amf::read(file);
    const auto state = object ? GameStateData::fromObj(*object) : nullptr;
    // The file alone is not enough: a play that the progress already counts as ended is not
    // offered again.
    const bool wasInterrupted =
        state && state->endType == GameStateData::ABNORMAL_END && !PlayerProgress().hasEnded(state->startTime);
    PuzzleRetryInfo::gameStateData = wasInterrupted ? state : nullptr;
    executeComplete();
}
