#pragma once

#include <string>
#include <string_view>

#include "data/Session.h"
#include "platform/flow/EventDispatcher.h"

// The current player.
class SelfStatus : public EventDispatcher {
public:
    // The first call decides whose it is.
    static SelfStatus& getInstance(std::string_view memid = {});

    // The id as it is stored: a number gets the prefix of the platform's players, and all is escaped.
    static std::string _validateMemid(std::string_view id);

    const std::string& memid() const { return _memid; }
    bool isNewMember() const { return session.isNewUser(); }

    // Reports "complete" with a `ServerTimeContext`, or "connection_failed". Defined in net/.
    void getServerTime();

    Session session;
    bool isAuthed = false;  // a session was obtained in this run
    bool enabledXPromoPopup = false;

private:
    explicit SelfStatus(std::string_view memid) : _memid(_validateMemid(memid)) {}

    std::string _memid;
};
