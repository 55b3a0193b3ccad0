#pragma once

#include <cstdint>
#include <functional>

#include "api/BaseAPI.h"

// The lives of the player. Each change is told by `LifeSignal`.
class LifeAPI : public BaseAPI {
public:
    static constexpr int ADDED_LIFE_BY_SHARE = 3;

    static LifeAPI& getInstance();

    int getLife() const;
    int setLife(int count, bool synced = false);  // within what is allowed; gives what was kept
    int decrementLife();

    // A life that a lost play takes unless the player goes on. One that was at stake when the game ended is taken at
    // the next start, if that is soon.
    void setTempUsedLife(int count);
    void checkTempUsedLife();

    void useCoins(int count);  // for a life each; so many must be missing

    // Once a day sharing the game gives lives.
    using Available = std::function<void(bool isAvailable, bool isServersFault)>;
    void checkAvailableIncreaseLifeByShare(const Available& callback);
    void updateLastShareTime();
    bool increaseLifeFlag() const;  // they have still to be given, when the player comes back
    void setIncreaseLifeFlag(bool isDue);

    struct ShareResult {
        bool success = false;
        int newlife = 0, oldlife = 0;
    };
    ShareResult increaseLifeByShare();

private:
    LifeAPI() = default;
    void take(int count, std::int64_t since);
};
