#pragma once

#include <functional>
#include <vector>

#include "platform/flow/Owner.h"

enum class PlatformScreen { LEGAL_NOTICE, CONTACT, COMMUNITY, ACCOUNT_UPGRADE, LOGOUT, PRIVACY, OFFER_WALL };

// The documents and dialogs that the social platform opens over the game. There is no platform here, so a dialog of the
// system tells why there is nothing to see.
class PlatformScreens : public Owner {
public:
    static PlatformScreens& instance();

    void open(PlatformScreen screen);
    void open(PlatformScreen screen, Owner& owner, std::function<void()> dismissed);
    void openAccountUpgrade(int targetGrade, Owner& owner, std::function<void()> dismissed);  // 0 for no target

    // For tests.
    std::vector<PlatformScreen> opened;
    int targetGrade = 0;
};
