/*
 * Looks up what is known of a player's latest update and compares versions as whole numbers.
 */
#include "data/tables/Update.h"

#include "data/AppConfig.h"
#include "data/DeviceInfo.h"
#include "platform/data/Numbers.h"

unsigned Update::numberOf(std::string version) {
    std::erase(version, '.');
    return toUint(version);
}

std::optional<UpdateContxt> Update::getCtx(const std::string& memid) {
    const Json row = Update().findone({{"memid", memid}});
    return row.isNull() ? std::nullopt : std::optional(UpdateContxt().fromObject(row));
}

bool Update::isInReview(const std::string& memid) {
    const auto known = getCtx(memid);
    // A missing row or an empty latestUpdate gives false. Otherwise 271 against a known 270 is
    // true, and equal numbers are false.
    return !DeviceInfo::isDeskTop() && known && !known->latestUpdate.empty() &&
           numberOf(AppConfig::VERSION) > numberOf(known->latestUpdate);
}
