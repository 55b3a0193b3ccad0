#include "api/BaseAPI.h"

void BaseAPI::_reportComplete(std::shared_ptr<IContext> context) {
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, std::move(context)));
    dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
}

void BaseAPI::_reportError(std::string errorCode) {
    dispatchEvent(GameAPIErrorEvent(std::move(errorCode)));
    dispatchEvent(GameAPIEvent(GameAPIEvent::EXECUTED));
}
