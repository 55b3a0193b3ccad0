/*
 * Builds the ids of skins from their parts and takes them apart again, by the underscores alone.
 * Nothing here checks whether such a skin exists. The kind of a skin is told from the text of its
 * id, and the thumbnail atlas follows from that kind.
 */
#include "data/SkinIDUtil.h"

#include <algorithm>

#include "platform/data/Numbers.h"

namespace SkinIDUtil {

namespace {

// "1_spring" and "0" of "1_spring_0"; both empty unless there are three parts.
std::pair<std::string_view, std::string_view> eventAndPresent(std::string_view skinID) {
    // "0_area_3" has two underscores as well and gives "0_area" and "3"; "default_skin" has one
    // and gives nothing.
    if (std::ranges::count(skinID, '_') != 2) return {};
    const std::size_t line = skinID.rfind('_');
    return {skinID.substr(0, line), skinID.substr(line + 1)};
}

std::string joined(std::string_view first, std::string_view second) {
    return std::string(first) + "_" + std::string(second);
}

}  // namespace

std::string getSkinIDFromAreaID(int areaID) {
    return joined(AREA_SKIN_ID_PREFIX, std::to_string(areaID));
}

unsigned getAreaIDFromSkinID(std::string_view skinID) {
    // Without an underscore rfind gives npos, and npos + 1 wraps to 0, so the whole id is
    // converted. "1_spring_2" gives 2, so test with isNormalStage() first where other skins may
    // come in.
    return toUint(skinID.substr(skinID.rfind('_') + 1));
}

std::string getSkinIDFromCourseID(bool isSecret, std::string_view eventID, int courseID) {
    return joined(eventID, isSecret ? std::string(SECRET_SKIN_SUFFIX) : std::to_string(courseID));
}

std::string getSkinIDForSplashVoiceFromEventID(std::string_view eventID) {
    return getSkinIDFromCourseID(false, eventID, 0);
}

std::string getEventIDFromSkinID(std::string_view skinID) {
    return std::string(eventAndPresent(skinID).first);
}

std::string getPresentIDFromSkinID(std::string_view skinID) {
    return std::string(eventAndPresent(skinID).second);
}

std::string getSkinThumbTextureAtlasIDFromSkinID(std::string_view skinID) {
    if (isNormalStage(skinID)) return joined(SKINTHUMB_ID_PREFIX, AREA_SKIN_ID_PREFIX);
    const std::string event = getEventIDFromSkinID(skinID);
    // "1_spring_0" gives "skin_thumb_1_spring"; "weekly" has no event part and gives an empty id.
    return event.empty() ? "" : joined(SKINTHUMB_ID_PREFIX, event);
}

std::string getItemIDOfOpenAreaSkinFromAreaID(int areaID) {
    return "open_area_skin_" + std::to_string(areaID);
}

bool isNormalStage(std::string_view skinID) {
    return skinID.starts_with(AREA_SKIN_ID_PREFIX);
}

bool isWeeklyStage(std::string_view skinID) {
    return skinID == WEEKLY_SKIN_ID;
}

bool isSpecialStage(std::string_view skinID) {
    // Decided by exclusion, so "default_skin" and an empty id count as special, too.
    return !isNormalStage(skinID) && !isWeeklyStage(skinID);
}

bool isCompleteStage(std::string_view skinID) {
    return skinID.find(SECRET_SKIN_SUFFIX) != skinID.npos;
}

}  // namespace SkinIDUtil
