#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "net/ISNSConnectionObserver.h"
#include "platform/flow/Owner.h"
#include "social/SNSConflict.h"
#include "ui/OnResult.h"

// Notices when the player's account was linked or unlinked on another device, and asks on the map what shall hold. On
// the desktop, of which each has its own accounts, there is nothing to ask.
class SNSConnectionObserver : public ISNSConnectionObserver, public Owner {
public:
    static constexpr std::string_view STATE_NONE = snsConflict::NONE;
    static constexpr int CHECK_INTERVAL_MS = 1000;

    static SNSConnectionObserver& instance();

    std::string_view state() const { return _state; }
    std::string_view currentConnection() const override { return _currentConnection; }

    void update() override;
    void checkConflict() override;
    bool checkConflictAfterUpdateUserContext(const Json& data) override;

    void ready();                     // from now on it looks every second whether the map may be interrupted
    void destroy();                   // and no more
    void operationAfterConnection();  // after the player has linked a network: new messages, new friends

    // Asks at once, and goes on once the player has answered.
    void showDialog(Owner& owner, std::function<void()> continuation);

private:
    enum class Operation { NONE, TWON, TWOFF, FBON, FBOFF };

    SNSConnectionObserver() { becomeInstance(); }

    void look();
    void ask();
    void watchScene();
    void answered(bool isSubmitted, int chosen);
    static Operation operationFor(std::string_view state, bool isSubmitted, int chosen);
    void run(Operation operation);
    void start(Operation operation);
    void finish();
    void findCurrentConnection();

    std::string_view _state = STATE_NONE, _currentConnection = CURRENT_CONNECTION_NONE;
    snsConflict::Ids _remembered;
    std::string _memid;
    int _timer = 0, _sceneWatcher = 0;
    bool _isAsking = false;
    Ref<Owner> _waiting;  // whose function follows
    std::function<void()> _continuation;
};
