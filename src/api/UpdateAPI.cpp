/*
 * Keeps the game-wide state in the Update row of the current player and fetches it anew when it is
 * due. The getters read that row on each call, so a value written through updateByName is what
 * they see next. Only the time of the last update lives in memory, so the first update after a
 * start is not held back by an earlier run.
 */
#include "api/UpdateAPI.h"

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "data/ServerClock.h"
#include "data/tables/Update.h"
#include "media/texts/SystemDialogs.h"
#include "net/ServerTime.h"
#include "net/jobs/UpdateJobs.h"

namespace {

constexpr std::int64_t BETWEEN_UPDATES = 1'800'000;

// "2.7" of "2.7.0".
std::string majorVersion(const std::string& version) {
    // With a single dot the second search finds nothing and substr keeps the rest, so "2.7" stays
    // "2.7".
    const std::size_t first = version.find('.');
    return first == version.npos ? version : version.substr(0, version.find('.', first + 1));
}

}  // namespace

UpdateAPI& UpdateAPI::getInstance() {
    static UpdateAPI api;
    return api;
}

std::optional<UpdateContxt> UpdateAPI::getContext() const {
    return Update::getCtx(SelfStatus::getInstance().memid());
}

void UpdateAPI::update() {
    const std::int64_t now = serverClock::now();
    // An update is skipped if the last one is at most 1,800,000 ms old, on the same day and not in
    // the future. The first test matters when the clock has been set back. If the day changes
    // between two calls 15 minutes apart, the second one asks the server again.
    if (_updated <= now && now - _updated <= BETWEEN_UPDATES &&
        serverClock::dayOf(_updated) == serverClock::dayOf(now)) {
        _reportComplete();
        return;
    }
    // The time is taken in the job's callback and not here, so that starting a request doesn't yet
    // count as an update.
    _start(make<UpdateAPIJob>([this] { _updated = serverClock::now(); }));
}

void UpdateAPI::fetchAndSaveJson(const std::string& fileName, const std::string& lastFileName,
                                 std::function<void(int percent)> progress) {
    _start(make<FetchUpdateJsonAPIJob>(fileName, lastFileName, std::move(progress)));
}

bool UpdateAPI::getInReview() const {
    return Update::isInReview(SelfStatus::getInstance().memid());
}

void UpdateAPI::updateByName(std::string name, Json value, bool synced) {
    Update().update({{"memid", SelfStatus::getInstance().memid()}},
                    {{std::move(name), std::move(value)}, {"synced", synced ? 1 : 0}});
}

bool UpdateAPI::setAppVersion(const std::string& version) {
    // The old version has to be read before the write, which replaces it in the same row. Going
    // from "2.7.0" to "2.7.1" returns true but leaves the page flag alone; going to "2.8.0" sets
    // it as well.
    const std::string old = getAppVersion();
    updateByName("app_version", version, true);
    if (majorVersion(old) != majorVersion(version)) setShowMajorUpdateHTML(true, true);
    return old != version;
}

std::string UpdateAPI::getAppVersion() const {
    const auto state = getContext();
    return state ? state->appVersion : "";
}

void UpdateAPI::setShowMajorUpdateHTML(bool isShow, bool synced) {
    updateByName("show_major_update_html", isShow ? 1 : 0, synced);
}

bool UpdateAPI::getShowMajorUpdateHTML() const {
    const auto state = getContext();
    return state && state->showMajorUpdateHTML;
}

std::string UpdateAPI::getShowMajorUpdateHTMLURL() const {
    return StringBuilder::majorUpdateHTMLFile(CoreConfig::HTML_PREFIX(), majorVersion(getAppVersion()));
}

void UpdateAPI::setForceServer(bool force) {
    // Set in memory for the running game and below in the table.
    Param::FORCE_SERVER = force;
    updateByName("force_server", force ? 1 : 0, true);
}

bool UpdateAPI::isInFreeItemPeriod() const {
    const auto state = getContext();
    const std::int64_t now = serverClock::now();
    return serverClock::isKnown() && state && state->freeItemStartTime <= now && now <= state->freeItemEndTime;
}

// If the clock is known or nobody wants to wait, the handler runs before this call returns.
// Otherwise it runs once the clock has been set, so callers must cope with both orders.
void UpdateAPI::checkFreeItemPeriod(std::function<void(bool inPeriod)> resultHandler, bool waitForSync) {
    if (serverClock::isKnown() || !waitForSync) {
        resultHandler(isInFreeItemPeriod());
    } else {
        serverTime::setClock(*this,
                             [this, resultHandler = std::move(resultHandler)] { resultHandler(isInFreeItemPeriod()); });
    }
}
