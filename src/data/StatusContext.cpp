/*
 * Moves the player's progress between a row and a record. Reading depends on Param::extraStageMode
 * at that moment: it picks the keys that fill the first four values, so a change of mode calls for
 * a fresh read. The lists by area travel as joined text, and the helpers at the end turn them into
 * vectors and back.
 */
#include "data/StatusContext.h"

#include "data/Fields.h"
#include "data/Param.h"
#include "platform/data/Numbers.h"

StatusContext& StatusContext::fromObject(const Json& row) {
    const bool isExtra = Param::extraStageMode;
    clearedLevel = fields::number(row, {isExtra ? "extra_cleared_stage" : "cleared_stage"});
    openedLevel = fields::number(row, {isExtra ? "extra_opened_stage" : "opened_stage"});
    lastPlayLevel = fields::number(row, {isExtra ? "extra_last_play_level" : "last_play_level"});
    headMapID = fields::number(row, {isExtra ? "extra_head_map_id" : "head_map_id"});

    // Read under the normal keys in either mode, so the normal progress is at hand even while
    // clearedLevel and headMapID hold the hard mode's.
    normalClearedLevel = fields::number(row, {"cleared_stage"});
    normalHeadMapID = fields::number(row, {"head_map_id"});
    unreadCount = fields::number(row, {"unread_count"});
    latestStageFailed = fields::number(row, {"latest_stage_failed"});
    tryItem = fields::number(row, {"try_item"});
    useGoogleAutoLogin = fields::flag(row, {"use_google_auto_login"});
    registerScoreFailed = fields::number(row, {"register_score_failed"});
    lastPlayStagemode = fields::number(row, {"last_play_stagemode"});
    skinID = fields::text(row, {"skin_id"}, "default_skin");
    sessionExpire = fields::time(row, {"session_expire"});
    isSynced = fields::flag(row, {"synced"});
    opendExtraAreaIDInfo = flagsFrom(fields::text(row, {"opend_extra_area_id_info"}));
    extraHeadMapIDInfo = numbersFrom(fields::text(row, {"extra_head_map_id_of_area_info"}));
    extraClearedLevelInfo = numbersFrom(fields::text(row, {"extra_cleared_stage_info"}));
    return *this;
}

// The mode is not looked at here: the first four values go out under the normal keys, even if they
// were read from the extra ones. normalClearedLevel and normalHeadMapID are not written.
Json StatusContext::toObject() const {
    return Json::object({{"cleared_stage", clearedLevel},
                         {"opened_stage", openedLevel},
                         {"head_map_id", headMapID},
                         {"last_play_level", lastPlayLevel},
                         {"unread_count", unreadCount},
                         {"latest_stage_failed", latestStageFailed},
                         {"try_item", tryItem},
                         {"use_google_auto_login", useGoogleAutoLogin ? 1 : 0},
                         {"session_expire", sessionExpire},
                         {"register_score_failed", registerScoreFailed},
                         {"last_play_stagemode", lastPlayStagemode},
                         {"opend_extra_area_id_info", getInfoStringFromArray(opendExtraAreaIDInfo)},
                         {"extra_head_map_id_of_area_info", getInfoStringFromArray(extraHeadMapIDInfo)},
                         {"extra_cleared_stage_info", getInfoStringFromArray(extraClearedLevelInfo)},
                         {"skin_id", skinID},
                         {"synced", isSynced ? 1 : 0}});
}

// A number's position in the text is its area, so the order must be kept.
std::vector<int> StatusContext::numbersFrom(const std::string& text) {
    std::vector<int> list;
    for (const std::string& part : fields::split(text)) list.push_back(toInt(part));
    return list;
}

// Only the exact text 1 counts as true; 0 or a word gives false.
std::vector<bool> StatusContext::flagsFrom(const std::string& text) {
    std::vector<bool> list;
    for (const std::string& part : fields::split(text)) list.push_back(part == "1");
    return list;
}

std::string StatusContext::getInfoStringFromArray(const std::vector<int>& list) {
    return fields::join(list, [](int number) { return std::to_string(number); });
}

// Writes 1 and 0 because flagsFrom compares with 1: {true, false, true} becomes the parts 1, 0 and
// 1.
std::string StatusContext::getInfoStringFromArray(const std::vector<bool>& list) {
    return fields::join(list, [](bool flag) { return flag ? "1" : "0"; });
}
