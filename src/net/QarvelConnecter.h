#pragma once

#include "platform/flow/EventDispatcher.h"
#include "platform/services/SocialPlatform.h"

// The one bridge to the social platform on which the players are members.
class QarvelConnecter : public EventDispatcher, private SocialPlatform::Listener {
public:
    static inline const EventType LOGIN_COMPLETE{"login_complete"};
    static inline const EventType LOGIN_CANCEL{"login_cancel"};
    static inline const EventType LOGIN_REQUIRED{"login_required"};
    static inline const EventType MESSAGES_WAITING{"messagesWaiting"};  // its data is the number, for the inbox's badge

    static QarvelConnecter& initialize();

    void loginCheck();
    void logout();

    bool loginCompleted = false;
    bool splashCompleted = false;
    bool isGameStarted = false;  // set at the end of the start: from then on another account can't be taken over

private:
    QarvelConnecter();

    void loginCompletedWith(const std::string& userId) override;
    void loginCancelled() override;
    void loginError(const std::string& code) override;
    void loginRequired() override;
    void splashEnded() override;
    void pushReceived(const Json& payload, bool isIos) override;

    bool _isDialogOpen = false;
};
