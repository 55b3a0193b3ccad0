#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "platform/data/Json.h"
#include "platform/flow/Owner.h"

// The social platform on which the players are members. There is none here: this one knows the player by the setting
// `player.id`, and answers each call on a later turn of the run loop. Tests choose other answers.
class SocialPlatform {
public:
    // What it reports by itself.
    struct Listener {
        virtual ~Listener() = default;
        virtual void loginCompletedWith(const std::string& userId) = 0;
        virtual void loginCancelled() = 0;
        virtual void loginError(const std::string& code) = 0;
        virtual void loginRequired() = 0;
        virtual void splashEnded() = 0;
        virtual void pushReceived(const Json& payload, bool isIos) = 0;
    };

    struct Product {
        std::string appId, consumerKey, consumerSecret;
        bool isSandbox = false;
    };

    enum class Login { COMPLETED, CANCELLED, ERROR, REQUIRED };

    static SocialPlatform& instance();

    void initialize(const Product& product, Owner& owner, Listener& listener);  // the owner of the listener
    void hideSplash() {}
    void registerPushListener() {}
    void openPush(std::vector<std::string> launch) { lastLaunch = std::move(launch); }  // if one led to this launch

    // One of the login reports follows.
    void checkLogin();
    void showLoginDialog();
    void showLogoutDialog(Owner& owner, std::function<void()> done, std::function<void()> cancelled);

    using Answered = std::function<void(const std::string&)>;
    void authorizeToken(Owner& owner, const std::string& credential, Answered verified, Answered failed);

    // For tests.
    Login login = Login::COMPLETED;        // what the next checks find
    Login loginDialog = Login::COMPLETED;  // what the player does in the dialog
    std::string tokenError;                // refuses the tokens when it is not empty
    void push(Json payload, bool isIos);
    std::vector<std::string> lastLaunch;

private:
    void report(Login login);
    void tell(std::function<void(Listener&)> report);

    Ref<Owner> _owner;
    Listener* _listener = nullptr;
};
