#pragma once

#include <vector>

#include "data/UserContext.h"
#include "data/tables/ARModel.h"

// The player and his friends, by their escaped member ids.
class User : public ARModel {
public:
    User() : ARModel("users") {}

    static UserContext getCtx(const std::string& memid);  // a blank one for somebody who is not known
    static std::vector<UserContext> friends();            // all but the player

    // What a server says of a friend; gives whether he was known. The player's own row, which lists hold too, stays.
    static bool keepFriend(const std::string& memid, const Json::Members& row);

    // The player's tokens of Twitter. They lie in the protected store.
    static void setAccessToken(const std::string& memid, const std::string& key, const std::string& secret);
    static bool mayAccessTokenComeBack(const std::string& memid);  // none is known, but the keyring may hold them
};
