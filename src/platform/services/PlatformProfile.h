#pragma once

#include <functional>
#include <string>

#include "platform/flow/Owner.h"

// What the social platform knows about its member.
struct PlatformUser {
    int age = 20;
    std::string gender = "unknown";
    int grade = 1;
};

// Asks the platform for the current user. There is none here: everybody is the same grown-up of the first grade.
class PlatformProfile {
public:
    static PlatformProfile& instance();

    void fetch(Owner& owner, std::function<void(const PlatformUser&)> fetched,
               std::function<void(const std::string& code)> failed);

    // For tests.
    PlatformUser user;
    std::string error;  // refuses when it is not empty
};
