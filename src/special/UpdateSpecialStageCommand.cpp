#include "special/UpdateSpecialStageCommand.h"

#include "api/CallAPI.h"
#include "api/SpecialStageAPI.h"
#include "devkit/CommandUtil.h"

void UpdateSpecialStageCommand::_implExecute() {
    _errorCode.clear();
    SpecialStageAPI& api = SpecialStageAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&api, id = _eventID] { api.getDisplay(id); });
    CommandUtil::serial(true, *this, {call, [this, call] {
                                          _errorCode = call->errorCode();
                                          if (!isReady()) return executeComplete();
                                          const std::string file = SpecialStageAPI::getStageContext()->gameData;
                                          SpecialStageAPI::hasLevelVoSet(file) ? executeComplete() : fetchLevels(file);
                                      }});
}

void UpdateSpecialStageCommand::fetchLevels(const std::string& file) {
    SpecialStageAPI& api = SpecialStageAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&api, file] { api.fetchAndSaveJson(file); });
    CommandUtil::serial(true, *this, {call, [this, call] {
                                          _errorCode = call->errorCode();
                                          executeComplete();
                                      }});
}
