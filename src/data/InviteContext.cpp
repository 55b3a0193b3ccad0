/*
 * Reads people to invite, and those whose invitation failed, from JSON objects and writes them
 * back under the same keys. Missing keys read as empty texts.
 */
#include "data/InviteContext.h"

#include "data/Fields.h"
#include "platform/data/Escape.h"

InviteContext& InviteContext::fromObject(const Json& object) {
    nickname = fields::text(object, {"nickname"});
    fbID = fields::text(object, {"fbid"});
    twID = fields::text(object, {"twid"});
    iconURL = fields::text(object, {"icon_url"});
    return *this;
}

Json InviteContext::toObject() const {
    // Only the nickname is escaped, and only on the way out; the record holds it as it was read.
    return Json::object({{"nickname", escapeText(nickname)}, {"fbid", fbID}, {"twid", twID}, {"icon_url", iconURL}});
}

InviteErrorContext& InviteErrorContext::fromObject(const Json& object) {
    fbid = fields::text(object, {"to_fbid"});
    error = fields::text(object, {"status"});
    return *this;
}

Json InviteErrorContext::toObject() const {
    return Json::object({{"to_fbid", fbid}, {"status", error}});
}
