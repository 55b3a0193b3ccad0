/*
 * Runs one question from sending to outcome. The connecter's events lead to a handler that the job
 * may override, and from there to a completion, an error or a local answer. What the server has
 * decided passes through `conclude`, which holds the table changes in one transaction; a failed
 * connection bypasses it. Each path ends in `over`, which drops the item exchange and ends the
 * job.
 */
#include "net/BaseAPIJob.h"

#include <algorithm>

#include "data/tables/ARModel.h"
#include "net/ISNSConnectionObserver.h"
#include "net/ItemCounts.h"

namespace {

constexpr const char* DATA_MISSING = "必要なデータが含まれていませんでした";

}  // namespace

void BaseAPIJob::execute(bool) {
    _begin();
    // Path and written data together form the key, so the same question asked again has the same
    // key.
    if (_isAboutItems) _items.emplace(_isGivenOnce ? std::string(_jobURL) + _data.write() : std::string());
    _connecter.emplace();
    _connecter->addEventListener(APIConnecter::COMPLETE, *this, &BaseAPIJob::fetched);
    _connecter->addEventListener(APIErrorEvent::CONNECTION_FAILED, *this, &BaseAPIJob::connectionFailed);
    _connecter->addEventListener(APIErrorEvent::STATUS_ERROR, *this, &BaseAPIJob::statusError);
    // Neither of these two reports an outcome of the job; it just ends.
    _connecter->addEventListener(APIConnecter::STOPPED, *this, &BaseAPIJob::over);
    _connecter->addEventListener(APIConnecter::ACCEPTED, *this, &BaseAPIJob::over);
    if (_send == Send::GET) {
        _connecter->getData(_jobURL, _data);
    } else {
        _connecter->sendData(_jobURL, _data);
    }
}

void BaseAPIJob::_needs(std::vector<std::string_view> keys, const char* codeWithout) {
    _neededKeys = std::move(keys);
    _codeWithoutThem = codeWithout;
}

// The exchange counts as answered only if the answer is clear and the request went out once, since
// after a repeat the server may have acted twice. The transaction is released before the job ends,
// so what follows the end lies outside it.
template <class Work>
void BaseAPIJob::conclude(bool isClear, Work work) {
    ARModel::Transaction transaction;
    if (_items && isClear && !_connecter->wasSentAgain()) _items->answered();
    work();
    transaction.release();
    over();
    ItemCounts::fetchIfDue();
}

void BaseAPIJob::fetched() {
    const Json& data = _connecter->res()["data"];
    const bool isComplete = hasAllNeeded(data);
    conclude(isComplete, [&] {
        if (isComplete) return _fetchedHandler(data);
        _codeWithoutThem ? _fail(_codeWithoutThem) : _dataIsMissing();
    });
}

bool BaseAPIJob::hasAllNeeded(const Json& data) const {
    const auto isThere = [&](std::string_view key) { return data.contains(key); };
    // Without a call to `_needs` everything passes, even null. After `_needs()` with no keys the
    // data must still be an object, though an empty one will do.
    return !_neededKeys || (data.isObject() && std::ranges::all_of(*_neededKeys, isThere));
}

void BaseAPIJob::connectionFailed(const APIErrorEvent& event) {
    _connectionFailedHandler(event);
    // The server may have acted although its answer was lost, so the item counts are asked for
    // again.
    if (_items) ItemCounts::fetchSoon();
    over();
}

void BaseAPIJob::statusError(const APIErrorEvent& event) {
    // Clear only when the server named a status; an empty body comes with `RESPONSE_ERROR` and
    // decides nothing.
    conclude(event.errorCode() == GameError::RESPONSE_STATUS_ERROR, [&] { _statusErrorHandler(event); });
}

void BaseAPIJob::over() {
    _items.reset();
    _end();
}

void BaseAPIJob::_connectionFailedHandler(const APIErrorEvent& event) {
    if (reportKnown(event)) return;
    // A 500 arrives as `AUTH_OR_SEND_DATA_FAILED`, not `OFFLINE`, so `WHEN_UNREACHABLE_OR_REFUSED`
    // reports an error for it and no local answer.
    const bool isUnreachable = event.errorCode() == GameError::OFFLINE;
    if (_local == Local::ALWAYS || (_local == Local::WHEN_UNREACHABLE_OR_REFUSED && isUnreachable)) {
        reportLocal();
    } else {
        _fail(event.errorCode().c_str(), event.message());
    }
}

void BaseAPIJob::_statusErrorHandler(const APIErrorEvent& event) {
    if (reportKnown(event)) return;
    // `NEVER` gives the error alone, `ALWAYS` the local answer alone, and the other two give the
    // local answer and then the error.
    if (_local != Local::NEVER) reportLocal();
    if (_local != Local::ALWAYS) _fail(event.errorCode().c_str(), event.message());
}

bool BaseAPIJob::reportKnown(const APIErrorEvent& event) {
    // For a refusal the message is the server's status text, which is what gets compared here.
    const auto known = std::ranges::find(_knownRefusals, event.message(), &KnownRefusals::value_type::first);
    if (known == _knownRefusals.end()) return false;
    _fail(known->second);
    return true;
}

void BaseAPIJob::reportLocal() {
    dispatchEvent(_localAnswer());
}

void BaseAPIJob::_complete(GameAPIEvent::Context context, GameAPIEvent::Collection collection) {
    dispatchEvent(GameAPIEvent(GameAPIEvent::COMPLETE, std::move(context), std::move(collection)));
}

void BaseAPIJob::_fail(const char* errorCode, std::string message) {
    dispatchEvent(GameAPIErrorEvent(errorCode, {}, std::move(message)));
}

void BaseAPIJob::_failFor(GameAPIErrorEvent::Collection notReached) {
    dispatchEvent(GameAPIErrorEvent(GameError::RESPONSE_STATUS_ERROR, std::move(notReached)));
}

bool BaseAPIJob::_failsForConflict(const Json& data) {
    const bool isConflict = ISNSConnectionObserver::instance().checkConflictAfterUpdateUserContext(data);
    if (isConflict) _fail(GameError::SNS_CONFLICT);
    return isConflict;
}

void BaseAPIJob::_dataIsMissing() {
    // Goes through the virtual handler, so a job that overrides it treats missing data like its
    // other refusals.
    _statusErrorHandler(APIErrorEvent(APIErrorEvent::STATUS_ERROR, GameError::RESPONSE_ERROR, DATA_MISSING));
}
