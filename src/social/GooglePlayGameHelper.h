/*
 * Turns the callbacks of `GameServices` into events that the game can listen to. The single helper
 * hands its `Listener` to the service when it is first asked for; the listener passes a
 * connection, an error and an achievements request to `answer`, which hides the loading sign and
 * dispatches the matching `GooglePlayGameEvent`.
 */
#pragma once

#include <string>
#include <string_view>

#include "platform/flow/EventDispatcher.h"
#include "platform/services/GameServices.h"

struct GooglePlayGameEvent {
    static inline const EventType SIGNEDIN{"googlePlay_signedIn"};
    static inline const EventType ERROR{"googlePlay_error"};  // its data is the service's code, a std::string
    static inline const EventType UNLOCK_ACHIVEMENT{"googlePlay_unlockedAchivement"};
};

// The phone's account for achievements. Whatever is asked for without one does nothing.
class GooglePlayGameHelper : public EventDispatcher {
public:
    static GooglePlayGameHelper& getInstance();

    void signIn();
    void signOut();
    bool checkSignedIn() const { return GameServices::instance().isConnected(); }
    void unlockAchievement(std::string_view achievementId);
    void showAchievements();

private:
    struct Listener : GameServices::Listener {
        explicit Listener(GooglePlayGameHelper& helper) : helper(helper) {}
        void onConnected() override { helper.answer(GooglePlayGameEvent::SIGNEDIN); }
        void onError(const std::string& code) override { helper.answer(GooglePlayGameEvent::ERROR, code); }
        // Connects again without a loading sign; the outcome comes by `onConnected` or `onError`.
        void reconnectRequired() override { GameServices::instance().connect(); }
        void requestAchievements() override { helper.answer(GooglePlayGameEvent::UNLOCK_ACHIVEMENT); }
        void requestLeaderBoards() override;

        GooglePlayGameHelper& helper;
    };

    GooglePlayGameHelper() { GameServices::instance().initialize(_listener); }
    void answer(EventType outcome, std::any data = {});

    // Made before the constructor's body runs, which already hands it to the service.
    Listener _listener{*this};
};
