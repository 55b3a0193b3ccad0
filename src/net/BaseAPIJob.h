#pragma once

#include <optional>
#include <string_view>
#include <utility>
#include <vector>

#include "data/GameAPIErrorEvent.h"
#include "data/GameAPIEvent.h"
#include "data/tables/ItemExchange.h"
#include "net/APIConnecter.h"
#include "net/Todo.h"

// One question to the game server. A job gives its path and data to the constructor, turns the answer into records in
// `_fetchedHandler`, and reports one outcome; what many jobs do on a failure is chosen below.
class BaseAPIJob : public Todo {
public:
    void execute(bool fromOffLine = false) override;

protected:
    enum class Send { GET, SEND };  // the connector's `getData` for questions, `sendData` for what the player has done

    // When the job answers from the local tables. With a refusal the error follows, except with ALWAYS.
    enum class Local { NEVER, WHEN_REFUSED, WHEN_UNREACHABLE_OR_REFUSED, ALWAYS };

    // Refusals that the game knows by a code of their own.
    using KnownRefusals = std::vector<std::pair<std::string_view, const char*>>;

    BaseAPIJob(Send send, std::string_view jobURL, Json data = {})
        : _send(send), _jobURL(jobURL), _data(std::move(data)) {}

    // Its answer may bring the player items, or say how many he has.
    void _concernsItems() { _isAboutItems = true; }
    // Likewise; asked again it may be told again, but isn't given again.
    void _givesOnce() { _isAboutItems = _isGivenOnce = true; }

    // An answer without data, or without one of these keys in it, ends like a refusal, or with a code of its own.
    void _needs(std::vector<std::string_view> keys = {}, const char* codeWithout = nullptr);

    // Null for an answer without data. All that is written at once, here and by who hears of it, is kept together.
    virtual void _fetchedHandler(const Json& data) = 0;
    virtual GameAPIEvent _localAnswer() { return GameAPIEvent(GameAPIEvent::COMPLETE, nullptr, {}, true); }
    virtual void _connectionFailedHandler(const APIErrorEvent& event);
    virtual void _statusErrorHandler(const APIErrorEvent& event);

    void _complete(GameAPIEvent::Context context = nullptr, GameAPIEvent::Collection collection = {});
    void _fail(const char* errorCode, std::string message = {});
    void _failFor(GameAPIErrorEvent::Collection notReached);  // some of several receivers
    void _dataIsMissing();                                    // ends like a refusal
    bool _failsForConflict(const Json& data);                 // the account was linked with another network elsewhere

    const Json& _errors() const { return _connecter->res()["error"]; }  // beside the data: who was not reached

    Local _local = Local::NEVER;
    KnownRefusals _knownRefusals;

private:
    void fetched();
    void connectionFailed(const APIErrorEvent& event);
    void statusError(const APIErrorEvent& event);
    template <class Work>
    void conclude(bool isClear, Work work);  // the server has decided
    void over();
    bool hasAllNeeded(const Json& data) const;
    bool reportKnown(const APIErrorEvent& event);
    void reportLocal();

    Send _send;
    std::string_view _jobURL;
    Json _data;
    std::optional<std::vector<std::string_view>> _neededKeys;
    const char* _codeWithoutThem = nullptr;
    bool _isAboutItems = false, _isGivenOnce = false;
    std::optional<ItemExchange> _items;
    std::optional<APIConnecter> _connecter;
};
