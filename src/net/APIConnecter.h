#pragma once

#include <string>
#include <string_view>

#include "net/APIErrorEvent.h"
#include "net/RequestContext.h"
#include "platform/flow/EventDispatcher.h"
#include "platform/network/Http.h"

class Auther;

// One exchange with the game server. It sees to a valid session, to maintenance and to a game that is too old; all else
// ends in one outcome, "complete" or an `APIErrorEvent`, never inside the call that asked. It can be used again
// afterwards.
class APIConnecter : public EventDispatcher {
public:
    static inline const EventType COMPLETE{"complete"};

    // Only what waits in the queue needs to know these: no outcome will come, or the answer was good although the end
    // of a maintenance keeps it from going on.
    static inline const EventType STOPPED{"stopped"};
    static inline const EventType ACCEPTED{"accepted"};

    APIConnecter();
    ~APIConnecter() override;

    // For questions. Without a session only the handshake asks.
    void getData(std::string_view path, Json data = {}, bool requireSession = true);
    // For what the player has done.
    void sendData(std::string_view path, Json data, bool requireSession = true);

    // An answer was lost before the latest one came, so that the server has perhaps heard it twice.
    bool wasSentAgain() const { return _wasSentAgain; }

    const Json& res() const { return _res; }  // the latest answer, decrypted
    const RequestContext& request() const { return _request; }

private:
    enum class Kind { GET, SEND };

    void start(Kind kind, std::string_view path, Json data, bool requireSession);
    void checkSession(bool isForced = false);
    void sessionReady();
    void sessionFailed(const APIErrorEvent& event);
    void send();
    void answered(const HttpAnswer& answer);
    bool decode(const std::string& body);
    void statusReceived(const std::string& status);
    void failed(const char* code);
    void report(EventType type, const char* code, std::string message);
    void complete();

    Kind _kind = Kind::GET;
    std::string _url;
    Json _data;
    bool _requireSession = true;
    bool _hasRenewed = false;  // the session, for this request
    bool _wasSentAgain = false;
    Json _res;
    RequestContext _request;
    Owned<Auther> _auther;
};
