/*
 * Requests for inviting others: two lists that help to choose the persons, and the sending itself.
 */
#pragma once

#include <vector>

#include "data/IPersonContext.h"
#include "net/BaseAPIJob.h"

// Who can be invited.
class UserFetchInvitelistAPIJob : public BaseAPIJob {
public:
    UserFetchInvitelistAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// Who must not be invited again.
class UserFetchInviteExListAPIJob : public BaseAPIJob {
public:
    UserFetchInviteExListAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// Takes the persons to invite. The answer's gift is added to the player's items, and the event
// tells which item it was.
class UserSendInviteAPIJob : public BaseAPIJob {
public:
    explicit UserSendInviteAPIJob(const std::vector<IPersonContext>& persons);

protected:
    void _fetchedHandler(const Json& data) override;
};
