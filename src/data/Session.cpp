#include "data/Session.h"

#include "data/SelfStatus.h"
#include "platform/data/Json.h"
#include "platform/data/ProtectedStore.h"
#include "platform/flow/Clock.h"

namespace {

std::string place() {
    return "session of " + SelfStatus::getInstance().memid();
}

}  // namespace

void Session::setSession(std::string sessionID, std::int64_t expire, bool isNewUser) {
    _sessionID = std::move(sessionID);
    _expire = expire;
    _isNewUser = isNewUser;
    ProtectedStore::instance().put(place(), Json::object({{"id", _sessionID}, {"expire", expire}}).write());
}

void Session::loadSession() {
    const Json kept = Json::parse(ProtectedStore::instance().get(place())).value_or(Json());
    _sessionID = kept["id"].toText();
    _expire = kept["expire"].toInt64();
}

bool Session::checkSessionExpire() const {
    return !_sessionID.empty() && _expire > Clock::instance().sinceEpoch();
}
