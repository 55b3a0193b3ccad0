/*
 * Builds the single form field that a request consists of. Both entry points put the caller's data
 * into one envelope with language, system and version, which is then encrypted as a whole; they
 * differ in whether the session is named and in what becomes of null data.
 */
#include "net/APIDataHelper.h"

#include "data/AppConfig.h"
#include "data/CoreConfig.h"
#include "data/DeviceInfo.h"
#include "data/SelfStatus.h"
#include "net/Crypter.h"

namespace {

HttpRequest::Values form(const Json& data, bool hasSession) {
    Json envelope = Json::object({
        {"lg", "ja"},
        {"os", APIDataHelper::getOSEnviron(DeviceInfo::platform())},
        {"version", AppConfig::VERSION},
        {"echo", "1"},
        {"data", data},
    });
    if (hasSession) {
        const std::string& session = SelfStatus::getInstance().session.sessionID();
        // Without a session the key is still there, with null as its value.
        envelope.set("session", session.empty() ? Json() : Json(session));
    }
    if (CoreConfig::EXEC_MODE == CoreConfig::TEST) envelope.set("debug", 1);
    return {{"data", Crypter::fromObj(envelope)}};
}

}  // namespace

HttpRequest::Values APIDataHelper::toInputData(const Json& data) {
    return form(data, true);
}

HttpRequest::Values APIDataHelper::toOutputData(const Json& data, bool requireSession) {
    // Null data becomes an empty object here, whereas `toInputData` passes it on as null.
    return form(data.isNull() ? Json::object() : data, requireSession);
}

Json APIDataHelper::getOSEnviron(std::string_view platform) {
    if (platform == DeviceInfo::ANDROID) return "A";
    if (platform == DeviceInfo::IOS || platform == DeviceInfo::IOS_SIMULATOR) return "I";
    return nullptr;
}
