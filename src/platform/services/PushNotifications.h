#pragma once

#include <functional>
#include <string>

#include "platform/flow/Owner.h"

// Whether the platform may send the player notices. There is no platform here: this one only remembers the switch.
class PushNotifications {
public:
    using Answered = std::function<void(bool isEnabled)>;
    using Failed = std::function<void(const std::string& code)>;

    static PushNotifications& instance();

    void read(Owner& owner, Answered answered, Failed failed);
    void set(bool isEnabled, Owner& owner, Answered answered, Failed failed);

    std::string error;  // for tests: refuses when it is not empty

private:
    void answer(Owner& owner, Answered answered, Failed failed) const;

    bool _isEnabled = true;
};
