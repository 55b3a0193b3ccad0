#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/flow/Owner.h"

// The phone's service for achievements. There is none here, so a connection fails. Tests may choose another outcome.
class GameServices {
public:
    struct Listener : Owner {
        virtual void onConnected() = 0;
        virtual void onError(const std::string& code) = 0;
        virtual void reconnectRequired() = 0;
        virtual void requestAchievements() = 0;  // the list was opened
        virtual void requestLeaderBoards() = 0;
    };

    static GameServices& instance();

    void initialize(Listener& listener) { _listener = listener; }

    void connect();  // onConnected or onError follows
    void disconnect() { _isConnected = false; }
    bool isConnected() const { return _isConnected; }
    void unlock(std::string_view achievementId) { unlocked.emplace_back(achievementId); }
    void openAchievements();  // requestAchievements or onError follows

    // For tests.
    std::string error = "unavailable";  // none when empty
    std::vector<std::string> unlocked;

private:
    void answer(void (Listener::*opened)());

    Ref<Listener> _listener;
    bool _isConnected = false;
};
