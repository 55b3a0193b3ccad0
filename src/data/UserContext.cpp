/*
 * Reads a player or friend from a stored row or a server's answer, and writes the record back as a
 * row. Both sources go through the same fromObject, which accepts different keys for the progress
 * in either mode. Flags are written as 1 or 0, and the hard mode's progress as text by area, in
 * the format that StatusContext defines. The access keys pass through neither direction.
 */
#include "data/UserContext.h"

#include "data/CoreConfig.h"
#include "data/Fields.h"
#include "data/Param.h"
#include "data/StatusContext.h"
#include "platform/data/Escape.h"

UserContext& UserContext::fromObject(const Json& object) {
    memid = fields::text(object, {"memid"});
    nickname = fields::text(object, {"nickname"});
    fbID = fields::text(object, {"fbid"});
    twID = fields::text(object, {"twid"});
    iconURL = fields::text(object, {"icon_url"});

    helpPresent = fields::flag(object, {"help_present"});
    lifePresent = fields::flag(object, {"life_present"});
    lifeRequest = fields::flag(object, {"life_request"});
    rank = fields::text(object, {"rank"});
    status = fields::text(object, {"status"});
    age = fields::text(object, {"age"});
    sex = fields::text(object, {"sex"});
    registTime = fields::time(object, {"regist_time"});
    // toObject writes this as progress; stage is the other key under which it may arrive.
    progress = fields::number(object, {"stage", "progress"});
    // An answer lists objects with offset level ids, which getExtraProgressArray puts in place by
    // area; a row has the numbers without the offset. The row's list is as long as its text makes
    // it, so its length need not be AREA_NUM.
    extraProgress = object.contains("extra_stage")
                        ? getExtraProgressArray(object["extra_stage"])
                        : StatusContext::numbersFrom(fields::text(object, {"extra_progress"}));
    // The score is 64 bits wide like the times, so it goes through the same reader.
    totalScore = fields::time(object, {"total_score"});
    totalStars = fields::count(object, {"total_stars"});
    normalTotalStars = fields::count(object, {"normal_total_stars"});
    extraTotalStars = fields::count(object, {"extra_total_stars"});
    specialStageStars = fields::count(object, {"specialstage_stars"});
    // Levels start at 1, so a missing key must not give 0.
    starLevel = fields::number(object, {"star_level"}, 1);
    isSynced = fields::flag(object, {"synced"});

    neverLinkToFacebook = fields::number(object, {"never_link_to_facebook"});
    neverGetReviewPresent = fields::number(object, {"never_get_review_present"});
    notWantReview = fields::number(object, {"not_want_review"});
    showedBuyLimitedItemWindow = fields::flag(object, {"showed_buy_limited_item_window"});
    showedWeeklyWindow = fields::flag(object, {"showed_weekly_window"});
    xPromoPopupShownDate = fields::time(object, {"xpromo_popup_shown_date"});
    latestLogin = fields::time(object, {"latest_login"});
    latestPurchase = fields::time(object, {"latest_purchase"});
    onetimeItemId = fields::number(object, {"onetime_item_id"});
    onetimeItemName = fields::text(object, {"onetime_item_name"});

    // toObject leaves out these last four values, so they do not survive a trip through a row.
    tryItem = fields::number(object, {"try_item"});
    totalPlayCount = fields::number(object, {"total_play_count"});
    weeklyMissionVictoryCount = object["weekly_mission_victory_count"];
    weeklyMissionBestNationalRank = fields::number(object, {"weekly_mission_best_national_rank"});
    return *this;
}

// Only the nickname is escaped on the way out. fromObject does not undo that, so a record read
// back from such a row has the escaped form.
Json UserContext::toObject() const {
    return Json::object({{"memid", memid},
                         {"nickname", escapeText(nickname)},
                         {"fbid", fbID},
                         {"twid", twID},
                         {"icon_url", iconURL},
                         {"help_present", helpPresent ? 1 : 0},
                         {"life_present", lifePresent ? 1 : 0},
                         {"life_request", lifeRequest ? 1 : 0},
                         {"rank", rank},
                         {"status", status},
                         {"age", age},
                         {"sex", sex},
                         {"regist_time", registTime},
                         {"progress", progress},
                         {"extra_progress", StatusContext::getInfoStringFromArray(extraProgress)},
                         {"total_score", totalScore},
                         {"total_stars", totalStars},
                         {"normal_total_stars", normalTotalStars},
                         {"extra_total_stars", extraTotalStars},
                         {"specialstage_stars", specialStageStars},
                         {"star_level", starLevel},
                         {"never_link_to_facebook", neverLinkToFacebook},
                         {"never_get_review_present", neverGetReviewPresent},
                         {"not_want_review", notWantReview},
                         {"showed_buy_limited_item_window", showedBuyLimitedItemWindow ? 1 : 0},
                         {"showed_weekly_window", showedWeeklyWindow ? 1 : 0},
                         {"xpromo_popup_shown_date", xPromoPopupShownDate},
                         {"latest_login", latestLogin},
                         {"latest_purchase", latestPurchase},
                         {"onetime_item_id", onetimeItemId},
                         {"onetime_item_name", onetimeItemName},
                         {"synced", isSynced ? 1 : 0}});
}

// Starts with -1 for each area, so one that the answer does not mention reads as nothing reached.
// If an area comes twice, the later entry wins.
std::vector<int> UserContext::getExtraProgressArray(const Json& extraStage) {
    std::vector<int> progress(CoreConfig::AREA_NUM, -1);
    for (const Json& entry : extraStage.elements()) {
        // The default of -1 makes an entry without an area fail the next check instead of landing
        // in area 0.
        const int area = fields::number(entry, {"area"}, -1);
        if (area < 0 || area >= CoreConfig::AREA_NUM) continue;  // it comes from a server
        // Takes the hard mode's offset off the level id: a stage of LEVELID_DIFF_EXTRA + 12 is
        // stored as 12.
        progress[static_cast<std::size_t>(area)] = entry["stage"].toInt() - Param::LEVELID_DIFF_EXTRA;
    }
    return progress;
}
