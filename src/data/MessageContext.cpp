#include "data/MessageContext.h"

#include <algorithm>
#include <array>

#include "data/Fields.h"
#include "data/MessageType.h"
#include "data/tables/User.h"
#include "platform/data/Escape.h"

namespace {

constexpr std::array KINDS{MessageType::LIFE_REQUEST, MessageType::LIFE_REQUEST_REPLY,
                           MessageType::LIFE_PRESENT, MessageType::LIFE_OKAESHI,
                           MessageType::UNLOCK,       MessageType::UNLOCK_REPLY};

}  // namespace

UnlockTokenContext& UnlockTokenContext::fromObject(const Json& object) {
    token = fields::text(object, {"unlock_token"});
    hasToken = !token.empty();
    return *this;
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
    if (fields::number(object, {"gift_count"}) > 0 || object.contains("gift_token"))
        gift = GiftContext().fromObject(object);
    if (object.contains("unlock_token")) unlock = UnlockTokenContext().fromObject(object);
    return *this;
}

MessageContext& MessageContext::setFromData(const Json& entry) {
    from = UserContext().fromObject(entry);
    return *this;
}

MessageErrorContext& MessageErrorContext::fromObject(const Json& object) {
    memid = fields::text(object, {"to_memid"});
    if (!memid.empty()) user = User::getCtx(escapeText(memid));
    error = fields::text(object, {"status"});
    return *this;
}

NewsContext& NewsContext::fromObject(const Json& object) {
    url = fields::text(object, {"url"});
    force = fields::flag(object, {"force_flag"});
    return *this;
}
