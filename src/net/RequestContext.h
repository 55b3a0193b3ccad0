#pragma once

#include "platform/data/Json.h"

// A request as it was sent. Its form is encrypted, so no secret can be read here.
struct RequestContext {
    Json headers = Json::array();
    Json url;
    Json method = "POST";
    Json data;

    Json toObject() const;
    RequestContext& fromObject(const Json& object);
    std::string toJSON() const { return toObject().write(); }
    std::string toCryptedText() const;
    RequestContext clone() const { return RequestContext().fromObject(toObject()); }
};
