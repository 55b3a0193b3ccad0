#pragma once

#include "api/BaseAPI.h"

// Forgets the messages of the inbox whose time has passed.
class ExpiredMessageDestroyer : public BaseAPI {
public:
    static ExpiredMessageDestroyer& getInstance();

    void execute();

private:
    ExpiredMessageDestroyer() = default;
};
