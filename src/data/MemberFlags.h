#pragma once

#include <string_view>

#include "platform/data/Json.h"

// What is noted of the player for good, in his row among the users.
namespace memberFlags {

void write(std::string_view column, Json value, bool synced = true);

inline void updateNeverLinkToFacebook(bool isTrue, bool synced = true) {
    write("never_link_to_facebook", isTrue ? 1 : 0, synced);
}
inline void updateNeverGetReviewPresent(bool isTrue, bool synced = true) {
    write("never_get_review_present", isTrue ? 1 : 0, synced);
}

}  // namespace memberFlags
