/*
 * Converts inbox messages, their unlock tokens, request errors and the news page between JSON and
 * contexts. A message holds its sender as a full user, looked up by member id, and has a gift or
 * an unlock token only when the object speaks of one. Member ids are escaped for the lookup and
 * unescaped again when a message is written.
 */
#include "data/MessageContext.h"

#include <algorithm>
#include <array>

#include "data/Fields.h"
#include "data/MessageType.h"
#include "data/tables/User.h"
#include "platform/data/Escape.h"

namespace {

// MANAGER is left out on purpose of the lookup: its messages get the empty type, like those of an
// unknown kind.
constexpr std::array KINDS{MessageType::LIFE_REQUEST, MessageType::LIFE_REQUEST_REPLY,
                           MessageType::LIFE_PRESENT, MessageType::LIFE_OKAESHI,
                           MessageType::UNLOCK,       MessageType::UNLOCK_REPLY};

}  // namespace

UnlockTokenContext& UnlockTokenContext::fromObject(const Json& object) {
    token = fields::text(object, {"unlock_token"});
    // An empty token counts as none, even when its key was there.
    hasToken = !token.empty();
    return *this;
}

Json UnlockTokenContext::toObject() const {
    return Json::object({{"unlock_token", token}});
}

MessageContext& MessageContext::fromObject(const Json& object) {
    messageID = fields::number(object, {"message_id"});
    from = User::getCtx(escapeText(fields::text(object, {"memid"})));
    title = fields::text(object, {"message_title"});
    body = fields::text(object, {"message_body"});
    const std::string kind = fields::text(object, {"message_type"});
    type = std::ranges::count(KINDS, kind) > 0 ? kind : "";
    expire = object["expire_time"].toNumber();
    isSynced = fields::flag(object, {"synced"});
    // Either sign is enough: a count above 0, or the mere key of a token. A count of 0 without a
    // token leaves the gift empty.
    if (fields::number(object, {"gift_count"}) > 0 || object.contains("gift_token")) {
        gift = GiftContext().fromObject(object);
    }
    if (object.contains("unlock_token")) unlock = UnlockTokenContext().fromObject(object);
    return *this;
}

// A key for a gift or a token would already say that there is one.
Json MessageContext::toObject() const {
    Json object = Json::object({{"message_id", messageID},
                                {"memid", unescapeText(from.memid)},
                                {"message_title", title},
                                {"message_body", body},
                                {"synced", isSynced ? 1 : 0},
                                {"read", read ? 1 : 0},
                                {"expire_time", expire},
                                {"message_type", type}});
    // The count is written for a gift with no token too, but the token only if there is one.
    if (gift) object.set("gift_count", gift->giftCount);
    if (gift && gift->hasToken) object.set("gift_token", gift->token);
    if (unlock) object.set("unlock_token", unlock->token);
    return object;
}

// Replaces the sender alone; the other fields keep their values.
MessageContext& MessageContext::setFromData(const Json& entry) {
    from = UserContext().fromObject(entry);
    return *this;
}

MessageErrorContext& MessageErrorContext::fromObject(const Json& object) {
    memid = fields::text(object, {"to_memid"});
    // The id is kept as the server sent it, and only the lookup uses the escaped form. Without an
    // id no user is looked up.
    if (!memid.empty()) user = User::getCtx(escapeText(memid));
    error = fields::text(object, {"status"});
    return *this;
}

Json MessageErrorContext::toObject() const {
    return Json::object({{"to_memid", memid}, {"status", error}});
}

NewsContext& NewsContext::fromObject(const Json& object) {
    url = fields::text(object, {"url"});
    force = fields::flag(object, {"force_flag"});
    return *this;
}

Json NewsContext::toObject() const {
    return Json::object({{"url", url}, {"force_flag", force ? 1 : 0}});
}
