#pragma once

#include <string>
#include <vector>

#include "net/BaseAPIJob.h"

// How far the friends have come. For half an hour after an answer they are read here, inside the call. When the answer
// lacks them, the error comes first, and then what is known.
class UserFetchFriendProgressAPIJob : public BaseAPIJob {
public:
    UserFetchFriendProgressAPIJob();

    void execute(bool fromOffLine = false) override;

protected:
    void _fetchedHandler(const Json& data) override;
    GameAPIEvent _localAnswer() override;
};

// Links the player with Twitter, or with no token ends the link. The first link of all brings an item.
class UserSetTwitterAPIJob : public BaseAPIJob {
public:
    UserSetTwitterAPIJob(const std::string& accessToken, const std::string& accessSecret, bool force = false,
                         int routeId = -1);

protected:
    void _fetchedHandler(const Json& data) override;
};

class UserSetFacebokAPIJob : public BaseAPIJob {
public:
    explicit UserSetFacebokAPIJob(const std::string& token, bool force = false, int routeId = -1);

protected:
    void _fetchedHandler(const Json& data) override;
};

class UserUpdateTwitterAPIJob : public BaseAPIJob {
public:
    UserUpdateTwitterAPIJob(const std::string& nickname, const std::string& iconURL,
                            const std::vector<std::string>& f4fIds);

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};
