/*
 * Receives messages, opens them, sends new ones, and fetches the friends and rankings that go with
 * them. Received messages and friends are written to the tables before they are handed on, and
 * opening a message updates the row that the list job has stored under the same id. The sending
 * jobs share one class whose factories choose path and body. The list, friend and ranking handlers
 * also ask _failsForConflict, and complete only when it returns false.
 */
#include "net/jobs/MessageJobs.h"

#include <set>

#include "data/CoreConfig.h"
#include "data/MessageContext.h"
#include "data/Param.h"
#include "data/RankingContext.h"
#include "data/tables/Item.h"
#include "data/tables/Message.h"
#include "data/tables/User.h"
#include "net/APIURLEnum.h"
#include "net/jobs/Persons.h"
#include "net/jobs/Records.h"
#include "platform/data/Escape.h"

namespace {

// A known message only learns that the server has it.
void keep(int id, const MessageContext& message, const std::string& sender) {
    // The count of updated rows tells whether the message is known. Its read mark and gift columns
    // are then left alone, so a message already opened here doesn't turn unread when the list
    // comes again.
    if (Message().update({{"message_id", id}}, {{"synced", 1}}) > 0) return;
    Json::Members row{{"message_id", id},
                      {"message_title", message.title},
                      {"message_body", message.body},
                      {"expire_time", message.expire},
                      {"read", 0},
                      {"synced", 1},
                      {"user_memid", sender}};
    if (message.gift) {
        row.emplace_back("item_id", message.gift->item.id);
        row.emplace_back("gift_count", message.gift->giftCount);
        row.emplace_back("gift_token", message.gift->token);
    }
    if (message.unlock) row.emplace_back("unlock_token", message.unlock->token);
    Message().insert(row);
}

// Friends whom nobody has met yet keep their name as the server says it.
std::shared_ptr<UserContext> keepFriend(const Json& entry) {
    // The user table holds ids in escaped form, so the same escaped key has to serve for storing
    // and for reading back.
    const std::string key = escapeText(entry["memid"].toText());
    const bool isKnown = User::keepFriend(key, {{"nickname", escapeText(entry["nickname"].toText())},
                                                {"fbid", entry["fbid"]},
                                                {"twid", entry["twid"]},
                                                {"icon_url", entry["icon_url"]}});
    return isKnown ? std::make_shared<UserContext>(User::getCtx(key)) : recordFrom<UserContext>(entry);
}

}  // namespace

// A negative number is sent as null, while 0 is sent as it is.
MessageFetchListAPIJob::MessageFetchListAPIJob(int lastMessageID)
    : BaseAPIJob(Send::GET, APIURLEnum::MESSAGE_LIST,
                 Json::object({{"last_message_id", lastMessageID < 0 ? Json() : Json(lastMessageID)}})) {
    _needs({"messages"}, GameError::DATA_NOT_FOUND);
}

void MessageFetchListAPIJob::_fetchedHandler(const Json& data) {
    // Asked before the loop, so an answer with a conflict leaves no messages in the table.
    if (_failsForConflict(data)) return;
    const bool isDevelopment = CoreConfig::EXEC_MODE == CoreConfig::DEVELOPMENT;  // its servers may repeat an id
    std::set<int> ids;
    GameAPIEvent::Collection messages;
    for (const Json& entry : data["messages"].elements()) {
        auto message = std::make_shared<MessageContext>();
        message->fromObject(entry).setFromData(entry);
        message->isSynced = true;
        // In development a repeated id moves up to the next free one, so that its row isn't taken
        // for a known message: 7, 7, 8 are kept as 7, 8, 9. In other modes the loop stops at
        // isDevelopment and the set stays empty.
        int id = message->messageID;
        while (isDevelopment && !ids.insert(id).second) ++id;
        keep(id, *message, entry["memid"].toText());
        messages.push_back(std::move(message));
    }
    _complete(nullptr, std::move(messages));
}

MessageFetchGetItemAPIJob::MessageFetchGetItemAPIJob(int messageID)
    : BaseAPIJob(Send::GET, APIURLEnum::MESSAGE_GET_ITEM, Json::object({{"message_id", messageID}})),
      _messageID(messageID) {
    _givesOnce();
}

void MessageFetchGetItemAPIJob::_fetchedHandler(const Json& data) {
    // An answer with an unlock token ends here: neither the item counts nor the message row are
    // touched.
    if (data.contains("unlock_token")) {
        _complete(recordFrom<UnlockTokenContext>(data));
        return;
    }
    const auto gift = recordFrom<GiftContext>(data);
    // A gift with id 0 or without a positive count adds nothing, but the message is still marked
    // as read below, with a null item for id 0.
    if (gift->item.id != 0 && gift->giftCount > 0) {
        Item::addCount(gift->item.id, gift->giftCount);
        Item().update({{"item_id", gift->item.id}}, {{"synced", 1}});
    }
    Message().update({{"message_id", _messageID}}, {{"item_id", gift->item.id != 0 ? Json(gift->item.id) : Json()},
                                                    {"gift_count", gift->giftCount},
                                                    {"gift_token", gift->token},
                                                    {"synced", 1},
                                                    {"read", 1}});
    _complete(gift);
}

std::shared_ptr<MessageSendAPIJob> MessageSendAPIJob::returnGift(const std::string& token) {
    return make<MessageSendAPIJob>(APIURLEnum::MESSAGE_SEND_RETURN_GIFT, Json::object({{"gift_token", token}}));
}

std::shared_ptr<MessageSendAPIJob> MessageSendAPIJob::returnUnlock(const std::string& token) {
    return make<MessageSendAPIJob>(APIURLEnum::MESSAGE_SEND_RETURN_UNLOCK, Json::object({{"unlock_token", token}}));
}

std::shared_ptr<MessageSendAPIJob> MessageSendAPIJob::life(const std::string& memid) {
    return make<MessageSendAPIJob>(APIURLEnum::MESSAGE_SEND_LIFE, Json::object({{"to_memid", unescapeText(memid)}}));
}

std::shared_ptr<MessageSendAPIJob> MessageSendAPIJob::requests(const std::vector<IPersonContext>& to) {
    return make<MessageSendAPIJob>(APIURLEnum::MESSAGE_SEND_REQUEST, Json::object({{"to_memids", toUserIDArray(to)}}));
}

std::shared_ptr<MessageSendAPIJob> MessageSendAPIJob::unlockRequests(const std::string& checkPointID,
                                                                     const std::vector<IPersonContext>& to) {
    return make<MessageSendAPIJob>(APIURLEnum::MESSAGE_SEND_UNLOCK,
                                   Json::object({{"unlock_id", checkPointID}, {"to_memids", toUserIDArray(to)}}));
}

void MessageSendAPIJob::_fetchedHandler(const Json&) {
    // An answer can arrive and still list failures: two entries in _errors make the job fail with
    // those two records, and an empty list is a success.
    auto notReached = recordsFrom<MessageErrorContext, IErrorContext>(_errors());
    notReached.empty() ? _complete() : _failFor(std::move(notReached));
}

// Both constructors share one handler, which finds its list through _key. That is a view of a
// literal, so it stays valid as long as the job lives.
MessageFetchFriendsAPIJob::MessageFetchFriendsAPIJob()
    : BaseAPIJob(Send::GET, APIURLEnum::MESSAGE_REQUEST_LIST), _key("request_list") {
    _needs({_key}, GameError::RESPONSE_STATUS_ERROR);
}

MessageFetchFriendsAPIJob::MessageFetchFriendsAPIJob(int checkPointID)
    : BaseAPIJob(Send::SEND, APIURLEnum::MESSAGE_FETCH_UNLOCK_LIST, Json::object({{"unlock_id", checkPointID}})),
      _key("unlock_list") {
    _needs({_key}, GameError::RESPONSE_ERROR);
}

void MessageFetchFriendsAPIJob::_fetchedHandler(const Json& data) {
    GameAPIEvent::Collection friends;
    // One transaction spans the writes of all the friends. It is released before the conflict is
    // looked at, so neither outcome is reported while it is open.
    ARModel::Transaction transaction;
    for (const Json& entry : data[_key].elements()) friends.push_back(keepFriend(entry));
    transaction.release();
    if (!_failsForConflict(data)) _complete(nullptr, std::move(friends));
}

MessageFetchHelpListAPIJob::MessageFetchHelpListAPIJob() : BaseAPIJob(Send::GET, APIURLEnum::MESSAGE_HELP_LIST) {}

void MessageFetchHelpListAPIJob::_fetchedHandler(const Json&) {
    _complete(nullptr, {std::make_shared<UserContext>()});
}

// Extra levels go by shifted numbers on the server. In extra mode level 12 is asked for as 12 +
// LEVELID_DIFF_EXTRA, but a special stage keeps its own number. _levelID stays 12 in both cases,
// because the ranking is built for the local level.
RankingFetchAPIJob::RankingFetchAPIJob(int levelID, bool isSpecialStage)
    : BaseAPIJob(Send::GET, APIURLEnum::RANKING_FETCH,
                 Json::object({{"stage", levelID + (Param::extraStageMode && !isSpecialStage ? Param::LEVELID_DIFF_EXTRA
                                                                                             : 0)}})),
      _levelID(levelID) {
    _needs({"ranking"}, GameError::DATA_NOT_FOUND);
}

void RankingFetchAPIJob::_fetchedHandler(const Json& data) {
    auto ranking = std::make_shared<RankingContextSet>();
    ranking->fromArray(_levelID, data["ranking"]);
    if (!_failsForConflict(data)) _complete(ranking);
}
