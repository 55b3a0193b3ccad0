#pragma once

#include <string>
#include <vector>

#include "data/IPersonContext.h"
#include "net/BaseAPIJob.h"

class MessageFetchListAPIJob : public BaseAPIJob {
public:
    explicit MessageFetchListAPIJob(int lastMessageID = -1);  // −1 for all

protected:
    void _fetchedHandler(const Json& data) override;
};

// Opens a message: its gift is taken, or its token is given.
class MessageFetchGetItemAPIJob : public BaseAPIJob {
public:
    explicit MessageFetchGetItemAPIJob(int messageID);

protected:
    void _fetchedHandler(const Json& data) override;

private:
    int _messageID;
};

// A message to the server that has no answer but yes.
class MessageSendAPIJob : public BaseAPIJob {
public:
    static std::shared_ptr<MessageSendAPIJob> returnGift(const std::string& token);
    static std::shared_ptr<MessageSendAPIJob> returnUnlock(const std::string& token);
    static std::shared_ptr<MessageSendAPIJob> life(const std::string& memid);
    static std::shared_ptr<MessageSendAPIJob> requests(const std::vector<IPersonContext>& to);
    static std::shared_ptr<MessageSendAPIJob> unlockRequests(const std::string& checkPointID,
                                                             const std::vector<IPersonContext>& to);

    MessageSendAPIJob(std::string_view path, Json data) : BaseAPIJob(Send::SEND, path, std::move(data)) {}

protected:
    void _fetchedHandler(const Json& data) override;  // fails when some were not reached, and lists them
};

// The friends who can be asked for a life, or for help with a checkpoint.
class MessageFetchFriendsAPIJob : public BaseAPIJob {
public:
    MessageFetchFriendsAPIJob();
    explicit MessageFetchFriendsAPIJob(int checkPointID);

protected:
    void _fetchedHandler(const Json& data) override;

private:
    std::string_view _key;
};

// Whatever the server answers, the list is one person without a name.
class MessageFetchHelpListAPIJob : public BaseAPIJob {
public:
    MessageFetchHelpListAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// The friends' best on a level.
class RankingFetchAPIJob : public BaseAPIJob {
public:
    RankingFetchAPIJob(int levelID, bool isSpecialStage);

protected:
    void _fetchedHandler(const Json& data) override;

private:
    int _levelID;
};
