#pragma once

#include <cstdint>
#include <string>

// The server's permission to speak for the player, and until when. The id lies in the protected store and in no log.
class Session {
public:
    const std::string& sessionID() const { return _sessionID; }  // empty while there is none
    bool isNewUser() const { return _isNewUser; }                // said by the handshake of this run

    void setSession(std::string sessionID, std::int64_t expire, bool isNewUser = false);
    void loadSession();

    bool checkSessionExpire() const;  // true while it is still valid

private:
    std::string _sessionID;
    std::int64_t _expire = 0;  // milliseconds since the epoch
    bool _isNewUser = false;
};
