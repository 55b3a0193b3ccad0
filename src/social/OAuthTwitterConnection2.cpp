/*
 * Builds the signed requests of an OAuth sign-in and of the calls that follow, but sends none
 * itself. The order matters: the answer to authorize2 goes to setRequestToken, whose token
 * authorizationPage and accessTokenRequest then use, and the caller has to fill accessToken before
 * verifyCredentials2 or loadIds. Sign-in goes to the web host with the OAuth values in the query,
 * the rest to the API host with them in the header.
 */
#include "social/OAuthTwitterConnection2.h"

#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "platform/network/Address.h"

OAuthTwitterConnection2::OAuthTwitterConnection2() {
    const Settings& settings = Settings::instance();
    _webHost = settings.text("twitter.webHost");
    _apiHost = settings.text("twitter.apiHost");
    _program = {settings.text("twitter.consumerKey"), settings.text("twitter.consumerSecret")};
}

// Both hosts are checked, because the sign-in uses one and the calls after it the other.
bool OAuthTwitterConnection2::isPossible() const {
    return !_program.isEmpty() && isPrivateAddress(_webHost) && isPrivateAddress(_apiHost);
}

std::string OAuthTwitterConnection2::callbackAddress() {
    return Settings::instance().text("app.scheme") + "://auth";
}

HttpRequest OAuthTwitterConnection2::authorize2() const {
    // The token is empty, as none has been granted yet: only the program's own keys sign this
    // request.
    return oauth::sign({_webHost + "/oauth/request_token"}, oauth::Place::QUERY, _program, {},
                       {{"oauth_callback", callbackAddress()}});
}

void OAuthTwitterConnection2::setRequestToken(const std::string& answer) {
    _requestToken = readToken(answer);
}

std::string OAuthTwitterConnection2::authorizationPage() const {
    return _requestToken.key.empty() ? "" : _webHost + "/oauth/authorize?oauth_token=" + escapeValue(_requestToken.key);
}

HttpRequest OAuthTwitterConnection2::accessTokenRequest(const std::string& verifier) const {
    return oauth::sign({_webHost + "/oauth/access_token"}, oauth::Place::QUERY, _program, _requestToken,
                       {{"oauth_verifier", verifier}});
}

HttpRequest OAuthTwitterConnection2::verifyCredentials2() const {
    return oauth::sign(
        {_apiHost + "/1.1/account/verify_credentials.json", {{"include_entities", "true"}, {"skip_status", "false"}}},
        oauth::Place::HEADER, _program, accessToken);
}

HttpRequest OAuthTwitterConnection2::loadIds(const std::string& whose, const std::string& cursor) const {
    // IDs are asked for as strings, since 64-bit numbers lose digits where JSON numbers are read
    // as doubles.
    return oauth::sign({_apiHost + "/1.1/" + whose + "/ids.json", {{"cursor", cursor}, {"stringify_ids", "true"}}},
                       oauth::Place::HEADER, _program, accessToken);
}

OAuthToken OAuthTwitterConnection2::readToken(const std::string& answer) {
    auto values = readValues(answer);
    return {values["oauth_token"], values["oauth_token_secret"]};
}
