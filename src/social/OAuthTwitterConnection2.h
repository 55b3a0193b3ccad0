#pragma once

#include <string>

#include "platform/network/OAuth.h"

// Makes the requests of one sign-in with Twitter, signed with what has been agreed so far, and keeps the keys of its
// answers.
class OAuthTwitterConnection2 {
public:
    OAuthTwitterConnection2();  // for the program that the settings name

    bool isPossible() const;  // keys are there, and nobody on the way could read them

    // The player is asked on a page, which leads back to an address of the game.
    static std::string callbackAddress();
    HttpRequest authorize2() const;
    void setRequestToken(const std::string& answer);
    const OAuthToken& requestToken() const { return _requestToken; }
    std::string authorizationPage() const;  // empty as long as there is no request token
    HttpRequest accessTokenRequest(const std::string& verifier) const;

    // In the player's name.
    OAuthToken accessToken;
    HttpRequest verifyCredentials2() const;
    HttpRequest loadFollowers2(const std::string& cursor) const { return loadIds("followers", cursor); }
    HttpRequest loadFriends2(const std::string& cursor) const { return loadIds("friends", cursor); }

    static OAuthToken readToken(const std::string& answer);

private:
    HttpRequest loadIds(const std::string& whose, const std::string& cursor) const;

    std::string _webHost, _apiHost;
    OAuthToken _program, _requestToken;
};
