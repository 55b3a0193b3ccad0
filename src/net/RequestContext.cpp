/*
 * Turns a request into JSON and back under the same four keys; clone() goes through both, so a
 * field missing from either would be lost in the copy.
 */
#include "net/RequestContext.h"

#include "net/Crypter.h"

Json RequestContext::toObject() const {
    return Json::object({{"headers", headers}, {"url", url}, {"method", method}, {"data", data}});
}

RequestContext& RequestContext::fromObject(const Json& object) {
    headers = object["headers"];
    url = object["url"];
    method = object["method"];
    data = object["data"];
    return *this;
}

std::string RequestContext::toCryptedText() const {
    return Crypter::fromObj(toObject());
}
