/*
 * Writes one column of the player's user row together with its synced mark, then fetches
 * SelfStatus again.
 */
#include "data/MemberFlags.h"

#include "data/SelfStatus.h"
#include "data/tables/User.h"

void memberFlags::write(std::string_view column, Json value, bool synced) {
    User().update({{"memid", SelfStatus::getInstance().memid()}},
                  {{std::string(column), std::move(value)}, {"synced", synced ? 1 : 0}});
    SelfStatus::getInstance().fetch();
}
