/*
 * Turns each request about messages, friends and rankings into a single job and hands it to
 * `_start`, keeping nothing itself. Fetching jobs are made directly, while everything that is sent
 * goes through a named maker of `MessageSendAPIJob`, which picks the kind of message. The two
 * classes are separate instances, each starting its own jobs.
 */
#include "api/MessageAPI.h"

#include "net/jobs/MessageJobs.h"

MessageAPI& MessageAPI::getInstance() {
    static MessageAPI api;
    return api;
}

void MessageAPI::getMessageList(int lastMessageID) {
    _start(make<MessageFetchListAPIJob>(lastMessageID));
}

void MessageAPI::getItem(int messageID) {
    _start(make<MessageFetchGetItemAPIJob>(messageID));
}

// The token names the gift to be returned, so no receiver is passed.
void MessageAPI::returnGift(const std::string& token) {
    _start(MessageSendAPIJob::returnGift(token));
}

void MessageAPI::returnUnlock(const std::string& token) {
    _start(MessageSendAPIJob::returnUnlock(token));
}

void MessageAPI::sendLife(const std::string& memid) {
    _start(MessageSendAPIJob::life(memid));
}

void MessageAPI::sendRequest(const std::vector<IPersonContext>& targets) {
    _start(MessageSendAPIJob::requests(targets));
}

void MessageAPI::sendUnlock(const std::string& checkPointID, const std::vector<IPersonContext>& targets) {
    _start(MessageSendAPIJob::unlockRequests(checkPointID, targets));
}

void MessageAPI::getRequestList() {
    _start(make<MessageFetchFriendsAPIJob>());
}

// The same job as in `getRequestList`; the check point is what turns it to unlocking.
void MessageAPI::getRequestUnlockList(int checkPointID) {
    _start(make<MessageFetchFriendsAPIJob>(checkPointID));
}

void MessageAPI::getHelpList() {
    _start(make<MessageFetchHelpListAPIJob>());
}

RankingAPI& RankingAPI::getInstance() {
    static RankingAPI api;
    return api;
}

void RankingAPI::getRanking(int levelID, bool isSpecialStageRanking) {
    _start(make<RankingFetchAPIJob>(levelID, isSpecialStageRanking));
}
