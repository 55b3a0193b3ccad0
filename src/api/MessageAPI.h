#pragma once

#include <string>
#include <vector>

#include "api/BaseAPI.h"
#include "data/IPersonContext.h"

// The inbox, and what friends send each other.
class MessageAPI : public BaseAPI {
public:
    static MessageAPI& getInstance();

    void getMessageList(int lastMessageID = -1);
    void getItem(int messageID);  // gives a `GiftContext`, or an `UnlockTokenContext`
    void returnGift(const std::string& token);
    void returnUnlock(const std::string& token);

    void sendLife(const std::string& memid);
    void sendRequest(const std::vector<IPersonContext>& targets);
    void sendUnlock(const std::string& checkPointID, const std::vector<IPersonContext>& targets);

    void getRequestList();  // the friends who can be asked for a life
    void getRequestUnlockList(int checkPointID);
    void getHelpList();

private:
    MessageAPI() = default;
};

// The friends' best on a level.
class RankingAPI : public BaseAPI {
public:
    static RankingAPI& getInstance();

    void getRanking(int levelID, bool isSpecialStageRanking = false);

private:
    RankingAPI() = default;
};
