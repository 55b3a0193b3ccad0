#include "special/UpdateSpecialStageCommand.h"

#include "api/CallAPI.h"
#include "api/SpecialStageAPI.h"
#include "devkit/CommandUtil.h"

void UpdateSpecialStageCommand::_implExecute() {
    SpecialStageAPI& api = SpecialStageAPI::getInstance();
    ask([&api, id = _eventID] { api.getDisplay(id); },
        [this, &api] {
            const std::string file = SpecialStageAPI::getStageContext()->gameData;
            if (SpecialStageAPI::hasLevelVoSet(file)) return executeComplete();
            ask([&api, file] { api.fetchAndSaveJson(file); }, [this] { executeComplete(); });
        });
}

void UpdateSpecialStageCommand::ask(std::function<void()> method, std::function<void()> then) {
    const auto call = std::make_shared<CallAPI>(SpecialStageAPI::getInstance(), std::move(method));
    _step = CommandUtil::serial(false, *this, call, [this, call, then] {
        _errorCode = call->errorCode();
        isReady() ? then() : executeComplete();
    });
    _step->execute();
}

void UpdateSpecialStageCommand::_implInterrupt(bool) {
    CommandUtil::interrupt(_step, true);
}
