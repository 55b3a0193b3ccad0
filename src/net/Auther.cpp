/*
 * Gets a session in two requests over one connecter. The first brings a temporary credential; the
 * second exchanges it for a session, after the platform has confirmed it or, in test mode,
 * directly with the member's id. Both answers arrive in the same listener, and `_credential` tells
 * which one is due. The session is stored in `SelfStatus` before "complete" is sent, so whoever
 * hears of it can use it at once.
 */
#include "net/Auther.h"

#include "data/CoreConfig.h"
#include "data/SelfStatus.h"
#include "net/APIURLEnum.h"
#include "platform/data/Escape.h"
#include "platform/data/Settings.h"
#include "platform/services/SocialPlatform.h"

namespace {

// With a session required, the connecter would start an `Auther` of its own, which would ask for a
// session in turn, without end.
constexpr bool WITHOUT_SESSION = false;
constexpr const char* NO_SESSION = "セッションを取得できませんでした。";

}  // namespace

Auther::Auther() {
    _connecter.addEventListener(APIConnecter::COMPLETE, *this, &Auther::answered);
    _connecter.addEventListener(APIConnecter::STOPPED, *this,
                                [this](const Event&) { dispatchEventWith(APIConnecter::STOPPED); });
    _connecter.addEventListener(APIErrorEvent::CONNECTION_FAILED, *this, &Auther::failed);
    _connecter.addEventListener(APIErrorEvent::STATUS_ERROR, *this, &Auther::failed);
}

void Auther::auth() {
    // An empty credential marks the first step. One left from an earlier run would make the next
    // credential answer be read as a session.
    _credential.clear();
    _connecter.getData(APIURLEnum::AUTH_TEMP_CREDENTIAL, {}, WITHOUT_SESSION);
}

void Auther::answered() {
    const Json answer = _connecter.res()["data"];
    // Empty means that the first request was answered, anything else that the second was.
    _credential.empty() ? takeCredential(answer) : takeSession(answer);
}

void Auther::takeCredential(const Json& answer) {
    _credential = answer["temporary_credential"].toText();
    if (_credential.empty()) {
        fail(NO_SESSION);
    } else if (CoreConfig::EXEC_MODE == CoreConfig::TEST) {
        _connecter.getData(APIURLEnum::AUTH_TEST_SESSION,
                           Json::object({{"memid", unescapeText(SelfStatus::getInstance().memid())},
                                         {"db_domain", Settings::instance().text("db.domain")}}),
                           WITHOUT_SESSION);
    } else {
        SocialPlatform::instance().authorizeToken(
            *this, _credential,
            [this](const std::string& code) {
                // The credential goes along with the code, so it has to stay in the member until
                // the platform has answered.
                _connecter.getData(APIURLEnum::AUTH_GET_SESSION,
                                   Json::object({{"temporary_credential", _credential}, {"verification_code", code}}),
                                   WITHOUT_SESSION);
            },
            [this](const std::string& error) { fail(error); });
    }
}

void Auther::takeSession(const Json& answer) {
    // Checked before anything is stored, so an answer without a session leaves the present one
    // untouched.
    if (answer["session"].toText().empty()) {
        fail(NO_SESSION);
        return;
    }
    SelfStatus& self = SelfStatus::getInstance();
    self.session.setSession(answer["session"].toText(), answer["session_expire"].toInt64(),
                            answer["is_new_member"].toBool());
    self.isAuthed = true;
    dispatchEventWith(COMPLETE);
}

void Auther::failed(const APIErrorEvent& event) {
    APIErrorEvent passedOn = event;
    dispatchEvent(passedOn);
}

void Auther::fail(std::string message) {
    dispatchEvent(
        APIErrorEvent(APIErrorEvent::CONNECTION_FAILED, GameError::AUTH_OR_SEND_DATA_FAILED, std::move(message)));
}
