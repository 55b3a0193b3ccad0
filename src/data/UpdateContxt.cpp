/*
 * Fills one record from either a stored row or a server's answer, and writes it back as a row. The
 * special-stage events have two forms: a list of objects under one key, or joined ids under
 * another. The values that a job adds, such as hasUpdate, pass through neither direction.
 */
#include "data/UpdateContxt.h"

#include "data/Fields.h"

UpdateContxt& UpdateContxt::fromObject(const Json& object) {
    gamedata = fields::text(object, {"gamedata"});
    lastGameData = fields::text(object, {"last_gamedata"});
    latestUpdate = fields::text(object, {"latest_update"});
    forceUpdate = fields::text(object, {"force_update"});
    latestSynced = fields::time(object, {"latest_synced"});
    latestFriendSynced = fields::time(object, {"latest_friend_synced"});
    masterManifest = fields::text(object, {"master_manifest"});
    eventStatus = fields::text(object, {"event_status"});
    eventID = fields::text(object, {"event_id"});
    weeklyMissionStatus = fields::text(object, {"weekly_mission_status"});
    eventTicker = fields::text(object, {"event_ticker"});
    weeklyMissionTicker = fields::text(object, {"weekly_mission_ticker"});
    scratchTicker = fields::text(object, {"scratch_ticker"});
    specialStageTicker = fields::text(object, {"specialstage_ticker"});
    // The key's presence decides, not its content: an empty specialstage_list gives an empty list
    // even if specialstage_id_list has ids. Without it the ids come from text, the form that
    // toObject writes.
    specialStageIDList = object.contains("specialstage_list")
                             ? getSpecialIDListFromArray(object["specialstage_list"])
                             : fields::split(fields::text(object, {"specialstage_id_list"}));
    freeItemStartTime = fields::time(object, {"free_item_start_time"});
    freeItemEndTime = fields::time(object, {"free_item_end_time"});
    forceServer = fields::flag(object, {"force_server"});
    appVersion = fields::text(object, {"app_version"});
    showMajorUpdateHTML = fields::flag(object, {"show_major_update_html"});
    return *this;
}

// Writes fewer keys than fromObject reads: weekly_mission_status, force_server, app_version and
// show_major_update_html are left out, so a row made here says nothing of them.
Json UpdateContxt::toObject() const {
    return Json::object(
        {{"gamedata", gamedata},
         {"last_gamedata", lastGameData},
         {"latest_update", latestUpdate},
         {"force_update", forceUpdate},
         {"latest_synced", latestSynced},
         {"latest_friend_synced", latestFriendSynced},
         {"event_status", eventStatus},
         {"event_id", eventID},
         {"master_manifest", masterManifest},
         {"event_ticker", eventTicker},
         {"weekly_mission_ticker", weeklyMissionTicker},
         {"scratch_ticker", scratchTicker},
         {"free_item_start_time", freeItemStartTime},
         {"free_item_end_time", freeItemEndTime},
         {"specialstage_ticker", specialStageTicker},
         {"specialstage_id_list", fields::join(specialStageIDList, [](const auto& id) { return id; })}});
}

// Keeps the order of the events and skips one without event_id, so the result can be shorter than
// the input.
std::vector<std::string> UpdateContxt::getSpecialIDListFromArray(const Json& events) {
    std::vector<std::string> ids;
    for (const Json& event : events.elements()) {
        if (event.contains("event_id")) ids.push_back(event["event_id"].toText());
    }
    return ids;
}
