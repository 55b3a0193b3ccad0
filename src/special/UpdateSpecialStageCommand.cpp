/*
 * Runs up to two calls in a row, first the player's standing and then the level file it names, and
 * completes in any case, leaving the error code to tell how it went.
 */
#include "special/UpdateSpecialStageCommand.h"

#include "api/CallAPI.h"
#include "api/SpecialStageAPI.h"
#include "devkit/CommandUtil.h"

void UpdateSpecialStageCommand::_implExecute() {
    ask([id = _eventID](SpecialStageAPI& api) { api.getDisplay(id); },
        [this] {
            const std::string file = SpecialStageAPI::getStageContext()->gameData;
            if (SpecialStageAPI::hasLevelVoSet(file)) return executeComplete();
            ask([file](SpecialStageAPI& api) { api.fetchAndSaveJson(file); }, [this] { executeComplete(); });
        });
}

void UpdateSpecialStageCommand::ask(std::function<void(SpecialStageAPI&)> method, std::function<void()> then) {
    _step = CallAPI::step(*this, SpecialStageAPI::getInstance(), std::move(method), [this, then](const CallAPI& call) {
        // Each answer overwrites the code, and a failed first step completes at once, so its error
        // is not replaced by that of a second.
        _errorCode = call.errorCode();
        isReady() ? then() : executeComplete();
    });
    _step->execute();
}

void UpdateSpecialStageCommand::_implInterrupt(bool) {
    CommandUtil::interrupt(_step, true);
}
