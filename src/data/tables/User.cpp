/*
 * Reads and keeps the rows of the player and his friends. The two access tokens go through
 * ProtectedColumn, and only for the player himself.
 */
#include "data/tables/User.h"

#include "data/SelfStatus.h"
#include "data/tables/ProtectedColumn.h"

namespace {

constexpr ProtectedColumn KEY{"users", "access_key"}, SECRET{"users", "access_secret"};

}  // namespace

UserContext User::getCtx(const std::string& memid) {
    const Json row = User().findone({{"memid", memid}});
    UserContext user;
    if (row.isNull()) return user;
    user.fromObject(row);
    // A friend's context leaves here without tokens being looked up for it.
    if (memid == SelfStatus::getInstance().memid()) {
        user.accessKey = KEY.get(memid, row);
        user.accessSecret = SECRET.get(memid, row);
    }
    return user;
}

std::vector<UserContext> User::friends() {
    std::vector<UserContext> friends;
    for (const Json& row : User().findWhere("memid <> ?", {SelfStatus::getInstance().memid()})) {
        friends.push_back(UserContext().fromObject(row));
    }
    return friends;
}

bool User::keepFriend(const std::string& memid, const Json::Members& row) {
    // The player's own id ends the expression early: it counts as known, and nothing is written.
    return memid == SelfStatus::getInstance().memid() || User().keep({"memid", memid}, row);
}

void User::setAccessToken(const std::string& memid, const std::string& key, const std::string& secret) {
    KEY.set(memid, key);
    SECRET.set(memid, secret);
}

bool User::mayAccessTokenComeBack(const std::string& memid) {
    // The key stands for both tokens, since setAccessToken() sets them together.
    return KEY.mayComeBack(memid);
}
