#pragma once

#include "platform/network/Http.h"

// A key that may be shown, and its secret that only signs: those of a program, or those by which a person trusts it.
struct OAuthToken {
    std::string key, secret;

    bool isEmpty() const { return key.empty() && secret.empty(); }
};

// OAuth 1.0a with HMAC-SHA1, for GET requests.
namespace oauth {

using Parameters = std::map<std::string, std::string, std::less<>>;

// Of an address without its query, and all that is asked for there, but for the signature itself.
std::string signature(std::string_view address, const Parameters& parameters, const std::string& programSecret,
                      const std::string& personSecret);

enum class Place { QUERY, HEADER };
HttpRequest sign(HttpRequest request, Place place, const OAuthToken& program, const OAuthToken& person,
                 Parameters more = {});

Parameters readHeader(std::string_view authorization);

}  // namespace oauth
