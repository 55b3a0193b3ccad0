/*
 * Asks the platform for the player's profile and, when the answer comes, saves age, gender and
 * grade through SelfStatus. A failure only leaves a line on stderr and saves nothing.
 */
#include "social/QarvelUserDimension.h"

#include <cstdio>

#include "data/SelfStatus.h"
#include "platform/data/Json.h"
#include "platform/services/PlatformProfile.h"

namespace {

Json gradeName(int grade) {
    switch (grade) {
    case 1: return "DEFAULT";
    case 2: return "GRADE2";
    case 3: return "GRADE3";
    // A grade outside 1 to 3 is saved as a JSON null.
    default: return nullptr;
    }
}

}  // namespace

void QarvelUserDimension::initialize() {
    PlatformProfile::instance().fetch(
        SelfStatus::getInstance(),
        [](const PlatformUser& user) {
            SelfStatus::getInstance().saveQarvelUserData(std::to_string(user.age), user.gender, gradeName(user.grade));
        },
        [](const std::string& code) {
            std::fprintf(stderr, "The platform doesn't tell who plays: %s\n", code.c_str());
        });
}
