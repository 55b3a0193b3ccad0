#include "net/jobs/MessageJobs.h"

#include "data/MessageContext.h"
#include "data/Param.h"
#include "data/RankingContext.h"
#include "data/tables/Item.h"
#include "data/tables/Message.h"
#include "data/tables/User.h"
#include "net/APIURLEnum.h"
#include "net/ISNSConnectionObserver.h"
#include "net/jobs/Persons.h"
#include "platform/data/Escape.h"

namespace {

// A known message only learns that the server has it.
void keep(const MessageContext& message, const std::string& sender) {
    if (Message().update({{"message_id", message.messageID}}, {{"synced", 1}}) > 0) return;
    Json::Members row{{"message_id", message.messageID},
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
    const std::string key = escapeText(entry["memid"].toText());
    const std::string name = escapeText(entry["nickname"].toText());
    const Json::Members row{
        {"nickname", name}, {"fbid", entry["fbid"]}, {"twid", entry["twid"]}, {"icon_url", entry["icon_url"]}};
    if (User().update({{"memid", key}}, row) > 0) return std::make_shared<UserContext>(User::getCtx(key));
    User().insert({{"memid", key}, row[0], row[1], row[2], row[3]});
    auto person = std::make_shared<UserContext>();
    person->fromObject(entry);
    return person;
}

}  // namespace

MessageFetchListAPIJob::MessageFetchListAPIJob(int lastMessageID)
    : BaseAPIJob(Send::GET, APIURLEnum::MESSAGE_LIST,
                 Json::object({{"last_message_id", lastMessageID < 0 ? Json() : Json(lastMessageID)}})) {}

void MessageFetchListAPIJob::_fetchedHandler(const Json& data) {
    if (!data.contains("messages")) {
        _fail(GameError::DATA_NOT_FOUND);
        return;
    }
    if (ISNSConnectionObserver::instance().checkConflictAfterUpdateUserContext(data)) {
        _fail(GameError::SNS_CONFLICT);
        return;
    }
    GameAPIEvent::Collection messages;
    for (const Json& entry : data["messages"].elements()) {
        auto message = std::make_shared<MessageContext>();
        message->fromObject(entry).setFromData(entry);
        message->isSynced = true;
        keep(*message, entry["memid"].toText());
        messages.push_back(std::move(message));
    }
    _complete(nullptr, std::move(messages));
}

MessageFetchGetItemAPIJob::MessageFetchGetItemAPIJob(int messageID)
    : BaseAPIJob(Send::GET, APIURLEnum::MESSAGE_GET_ITEM, Json::object({{"message_id", messageID}})),
      _messageID(messageID) {}

void MessageFetchGetItemAPIJob::_fetchedHandler(const Json& data) {
    if (data.contains("unlock_token")) {
        auto unlock = std::make_shared<UnlockTokenContext>();
        unlock->fromObject(data);
        _complete(unlock);
        return;
    }
    auto gift = std::make_shared<GiftContext>();
    gift->fromObject(data);
    ARModel::Transaction transaction;
    if (gift->item.id != 0 && gift->giftCount > 0) {
        Item::addCount(gift->item.id, gift->giftCount);
        Item().update({{"item_id", gift->item.id}}, {{"synced", 1}});
    }
    Message().update({{"message_id", _messageID}}, {{"item_id", gift->item.id != 0 ? Json(gift->item.id) : Json()},
                                                    {"gift_count", gift->giftCount},
                                                    {"gift_token", gift->token},
                                                    {"synced", 1},
                                                    {"read", 1}});
    transaction.release();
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
    GameAPIErrorEvent::Collection notReached;
    for (const Json& error : _errors().elements()) {
        auto context = std::make_shared<MessageErrorContext>();
        context->fromObject(error);
        notReached.push_back(std::move(context));
    }
    notReached.empty() ? _complete() : _failFor(std::move(notReached));
}

MessageFetchFriendsAPIJob::MessageFetchFriendsAPIJob()
    : BaseAPIJob(Send::GET, APIURLEnum::MESSAGE_REQUEST_LIST),
      _key("request_list"),
      _codeWithoutList(GameError::RESPONSE_STATUS_ERROR) {}

MessageFetchFriendsAPIJob::MessageFetchFriendsAPIJob(int checkPointID)
    : BaseAPIJob(Send::SEND, APIURLEnum::MESSAGE_FETCH_UNLOCK_LIST, Json::object({{"unlock_id", checkPointID}})),
      _key("unlock_list"),
      _codeWithoutList(GameError::RESPONSE_ERROR) {}

void MessageFetchFriendsAPIJob::_fetchedHandler(const Json& data) {
    if (!data.contains(_key)) {
        _fail(_codeWithoutList);
        return;
    }
    GameAPIEvent::Collection friends;
    for (const Json& entry : data[_key].elements()) friends.push_back(keepFriend(entry));
    if (ISNSConnectionObserver::instance().checkConflictAfterUpdateUserContext(data)) {
        _fail(GameError::SNS_CONFLICT);
    } else {
        _complete(nullptr, std::move(friends));
    }
}

RankingFetchAPIJob::RankingFetchAPIJob(int levelID, bool isSpecialStage)
    : BaseAPIJob(Send::GET, APIURLEnum::RANKING_FETCH,
                 Json::object({{"stage", levelID + (Param::extraStageMode && !isSpecialStage ? Param::LEVELID_DIFF_EXTRA
                                                                                             : 0)}})),
      _levelID(levelID) {}

void RankingFetchAPIJob::_fetchedHandler(const Json& data) {
    if (!data.contains("ranking")) {
        _fail(GameError::DATA_NOT_FOUND);
        return;
    }
    auto ranking = std::make_shared<RankingContextSet>();
    ranking->fromArray(_levelID, data["ranking"]);
    if (ISNSConnectionObserver::instance().checkConflictAfterUpdateUserContext(data)) {
        _fail(GameError::SNS_CONFLICT);
    } else {
        _complete(ranking);
    }
}
