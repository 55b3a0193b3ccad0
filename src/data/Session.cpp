/*
 * Holds the session id with its expiry and carries both from one run to the next. setSession()
 * fills the fields before it writes to the store, so they hold even if the expiry can't be saved.
 * loadSession() brings back id and expiry, but not the flag for a new user.
 */
#include "data/Session.h"

#include <SQLiteCpp/Exception.h>

#include "data/SelfStatus.h"
#include "data/tables/ProtectedColumn.h"
#include "data/tables/Status.h"
#include "platform/flow/Clock.h"

namespace {

constexpr ProtectedColumn ID{"status", "session_id"};

}  // namespace

void Session::setSession(std::string sessionID, std::int64_t expire, bool isNewUser) {
    _sessionID = std::move(sessionID);
    _expire = expire;
    _isNewUser = isNewUser;
    const std::string& memid = SelfStatus::getInstance().memid();
    ID.set(memid, _sessionID);
    try {
        Status().update({{"memid", memid}}, {{"session_expire", _expire}});
    } catch (const SQLite::Exception&) {
        // It is good for this run all the same.
    }
}

void Session::loadSession() {
    const std::string& memid = SelfStatus::getInstance().memid();
    const Json row = Status().findone({{"memid", memid}});
    // Without a row the fields stay as they are.
    if (row.isNull()) return;
    _sessionID = ID.get(memid, row);
    _expire = row["session_expire"].toInt64();
}

bool Session::checkSessionExpire() const {
    // At the very millisecond of its expiry a session no longer counts as valid.
    return !_sessionID.empty() && _expire > Clock::instance().sinceEpoch();
}
