/*
 * Carries one request from its path and data to one event. Where a session is needed it is checked
 * or fetched first; then the form is built and sent, and the answer is sorted by outcome, HTTP
 * status, body and the server's own status, in that order. Path, data and flags stay in members,
 * so that a renewed session or the player's retry can send the same request again without the
 * caller. A new request overwrites them, so one object carries one at a time.
 */
#include "net/APIConnecter.h"

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "net/APIDataHelper.h"
#include "net/Auther.h"
#include "net/Crypter.h"
#include "net/PathHelper.h"
#include "net/ServerDialogs.h"

namespace {

constexpr const char* NO_CONNECTION = "API への接続に失敗しました。";
constexpr const char* SECURITY_ERROR = "セキュリティエラー";
constexpr const char* NO_ANSWER = "レスポンスデータがありません";

constexpr std::string_view SUCCESS = "0";
constexpr std::string_view MAINTENANCE = "errors.maintenance";
constexpr std::string_view VERSION_INVALID = "errors.version.invalid";
constexpr std::string_view SESSION_EXPIRED = "errors.session.expired";

}  // namespace

// Defined here because the header only declares `Auther`, which itself contains an `APIConnecter`;
// destroying `_auther` needs the full type.
APIConnecter::APIConnecter() = default;
APIConnecter::~APIConnecter() = default;

void APIConnecter::getData(std::string_view path, Json data, bool requireSession) {
    start(Kind::GET, path, std::move(data), requireSession);
}

void APIConnecter::sendData(std::string_view path, Json data, bool) {
    start(Kind::SEND, path, std::move(data), true);
}

void APIConnecter::start(Kind kind, std::string_view path, Json data, bool requireSession) {
    _kind = kind;
    _url = PathHelper::join(CoreConfig::API_PREFIX(), {path});
    _data = std::move(data);
    _requireSession = requireSession;
    // Both flags belong to one request. Left over from the last one, they would forbid a renewal
    // or keep `BaseAPIJob` from telling its items of a clear answer.
    _hasRenewed = _wasSentAgain = false;
    requireSession ? checkSession() : send();
}

// A true `checkSessionExpire()` lets the request go out at once. `isForced` skips that question,
// because the server has refused the session or the last handshake has failed.
void APIConnecter::checkSession(bool isForced) {
    if (!isForced && SelfStatus::getInstance().session.checkSessionExpire()) {
        send();
        return;
    }
    _auther = make<Auther>();
    _auther->addEventListener(Auther::COMPLETE, *this, &APIConnecter::sessionReady);
    _auther->addEventListener(STOPPED, *this, [this](const Event&) {
        _auther.reset();
        dispatchEventWith(STOPPED);
    });
    _auther->addEventListener(APIErrorEvent::CONNECTION_FAILED, *this, &APIConnecter::sessionFailed);
    _auther->addEventListener(APIErrorEvent::STATUS_ERROR, *this, &APIConnecter::sessionFailed);
    _auther->auth();
}

void APIConnecter::sessionReady() {
    _auther.reset();
    send();
}

void APIConnecter::sessionFailed(const APIErrorEvent& event) {
    // Copied before the reset, so that the error outlives the `Auther` that reported it.
    APIErrorEvent passedOn = event;
    _auther.reset();
    if (Param::FORCE_SERVER) {
        serverDialogs::showFailure(*this, [this] { checkSession(true); });
    } else {
        dispatchEvent(passedOn);
    }
}

void APIConnecter::send() {
    HttpRequest request{.address = _url};
    // Built anew for each sending, so a request repeated after a handshake carries the new
    // session.
    request.form =
        _kind == Kind::SEND ? APIDataHelper::toInputData(_data) : APIDataHelper::toOutputData(_data, _requireSession);
    // Noted before the request is moved away; the data in it is the encrypted text.
    _request = {.url = _url, .data = Json::object({{request.form[0].first, request.form[0].second}})};
    Http::instance().send(*this, std::move(request), [this](const HttpAnswer& answer) { answered(answer); });
}

// The order matters: a 500 fails with its body unread, while a 304 is read like a 200. An answer
// without a status counts as success, just as "0" does.
void APIConnecter::answered(const HttpAnswer& answer) {
    if (answer.outcome == HttpAnswer::Outcome::REFUSED) {
        report(APIErrorEvent::CONNECTION_FAILED, GameError::OFFLINE, SECURITY_ERROR);
    } else if (!answer.isDone()) {
        failed(GameError::OFFLINE);
    } else if (answer.status != 200 && answer.status != 304) {
        failed(GameError::AUTH_OR_SEND_DATA_FAILED);
    } else if (answer.body.empty()) {
        report(APIErrorEvent::STATUS_ERROR, GameError::RESPONSE_ERROR, NO_ANSWER);
    } else if (!decode(answer.body)) {
        failed(GameError::AUTH_OR_SEND_DATA_FAILED);  // what has no sense comes from somebody else on the way
    } else if (const Json& status = _res["status"]; !status.isNull() && status.toText() != SUCCESS) {
        statusReceived(status.toText());
    } else {
        complete();
    }
}

bool APIConnecter::decode(const std::string& body) {
    const auto answer = Json::parse(body);
    if (!answer || !answer->isObject()) return false;
    // Stored before decrypting, so `res()` holds the new answer even when its data can't be
    // decrypted. A body that is no JSON object leaves the previous answer in place.
    _res = *answer;
    if (!_res.contains("data")) return true;
    const auto data = Crypter::uncrypt(_res["data"].toText());
    if (data) _res.set("data", *data);
    return data.has_value();
}

void APIConnecter::statusReceived(const std::string& status) {
    if (status == MAINTENANCE) {
        serverDialogs::showMaintenance(_res["message"].toText());
        dispatchEventWith(STOPPED);
    } else if (status == VERSION_INVALID) {
        serverDialogs::showUpdate();
        dispatchEventWith(STOPPED);
    } else if (status == SESSION_EXPIRED && _requireSession && !_hasRenewed) {
        // Set before the handshake, so that a second expiry of the same request is reported as an
        // error instead of starting another round.
        _hasRenewed = true;
        checkSession(true);
    } else {
        report(APIErrorEvent::STATUS_ERROR, GameError::RESPONSE_STATUS_ERROR, status);
    }
}

void APIConnecter::complete() {
    if (serverDialogs::isMaintenanceSeen()) {
        serverDialogs::showMaintenanceEnd();
        dispatchEventWith(ACCEPTED);
    } else {
        dispatchEventWith(COMPLETE);
    }
}

// While the start needs the server, the player is asked to help until it answers.
void APIConnecter::failed(const char* code) {
    if (Param::FORCE_SERVER) {
        // Set before the player is asked, as the server may have acted on the request whose answer
        // was lost.
        _wasSentAgain = true;
        serverDialogs::showFailure(*this, [this] { send(); });
    } else {
        report(APIErrorEvent::CONNECTION_FAILED, code, NO_CONNECTION);
    }
}

void APIConnecter::report(EventType type, const char* code, std::string message) {
    if (type == APIErrorEvent::STATUS_ERROR && serverDialogs::isMaintenanceSeen()) {
        serverDialogs::showMaintenanceEnd();
        dispatchEventWith(STOPPED);
    } else {
        dispatchEvent(APIErrorEvent(type, code, std::move(message)));
    }
}
