#pragma once

#include "api/BaseAPI.h"

// The lives of the player.
class LifeAPI : public BaseAPI {
public:
    static LifeAPI& getInstance();

    int getLife() const;
    int setLife(int count);  // within what is allowed; gives what was kept
    int decrementLife();

    // Marks a life as at stake, or with 0 clears the mark.
    void setTempUsedLife(int count);

private:
    LifeAPI() = default;
};
