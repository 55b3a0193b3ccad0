#pragma once

#include <string_view>

#include "platform/data/Json.h"

// Notices when the player's account was linked with another network elsewhere, as the jobs ask it. This version, which
// stands until the game has made its own, never sees a conflict.
class ISNSConnectionObserver {
public:
    // What `currentConnection` tells.
    static constexpr std::string_view CURRENT_CONNECTION_NONE = "NONE",
                                      CURRENT_CONNECTION_TWITTER = "CORRENT_CONNECTION_TWITTER",
                                      CURRENT_CONNECTION_FACEBOOK = "CORRENT_CONNECTION_FACEBOOK";

    virtual ~ISNSConnectionObserver();

    static ISNSConnectionObserver& instance();

    virtual std::string_view currentConnection() const { return CURRENT_CONNECTION_NONE; }

    virtual void update() {}         // after a link made here, remembers the ids of the player's row
    virtual void checkConflict() {}  // after the player's row was read from the server

    // Looks at the persons in a server's answer; true while a conflict is pending, and then the job fails with "905".
    virtual bool checkConflictAfterUpdateUserContext(const Json& /*data*/) { return false; }

protected:
    ISNSConnectionObserver() = default;
    void becomeInstance();

private:
    static ISNSConnectionObserver*& current();
};
