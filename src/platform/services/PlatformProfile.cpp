/*
 * Answers on a later turn with the user and error as they were at the call; a test that changes
 * them afterwards only affects the next fetch.
 */
#include "platform/services/PlatformProfile.h"

#include "platform/flow/RunLoop.h"

PlatformProfile& PlatformProfile::instance() {
    static PlatformProfile profile;
    return profile;
}

void PlatformProfile::fetch(Owner& owner, std::function<void(const PlatformUser&)> fetched,
                            std::function<void(const std::string& code)> failed) {
    RunLoop::instance().later(owner, [found = user, code = error, fetched = std::move(fetched),
                                      failed = std::move(failed)] { code.empty() ? fetched(found) : failed(code); });
}
