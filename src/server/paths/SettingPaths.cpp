/*
 * Keeps a player's settings and skins. Settings and the chosen skin are values of the player,
 * while opened skins are rows of their own table, stamped with the player's count of results at
 * that moment. That stamp tells a repeated request from a second attempt.
 */
#include "server/PathGroup.h"

namespace {

Answer update(Request& request) {
    // Each name is the key in the request and in the player's values alike, so a changed spelling
    // here loses what was stored under the old one.
    for (const std::string_view name : {"notificaton", "bgm", "sound_effect"}) {
        request.player.set(name, request.data[name].toText());
    }
    return {};
}

Answer skins(Request& request) {
    Json list = Json::array();
    for (const Json& row : request.database.rows("SELECT skin FROM skins WHERE player = ?", {request.player.id()})) {
        list.push(row["skin"]);
    }
    return Json::object({{"skin_id_list", list}});
}

Answer chooseSkin(Request& request) {
    request.player.set("skin", request.data["skin_id"].toText());
    return {};
}

// Asked for again before the next result the answer was lost on its way, so it is given again.
Answer openSkin(Request& request) {
    const Json results = request.player.get("results", 0);
    // The primary key of player and skin makes a second insert do nothing, so the first stamp
    // stays. A skin opened at 12 results is confirmed again while the count is 12 and refused at
    // 13.
    const int added = request.database.run("INSERT OR IGNORE INTO skins (player, skin, results) VALUES (?, ?, ?)",
                                           {request.player.id(), request.data["skin_id"].toText(), results});
    const Json opened = request.database.value("SELECT results FROM skins WHERE player = ? AND skin = ?",
                                               {request.player.id(), request.data["skin_id"].toText()});
    return added > 0 || opened == results ? Answer() : Answer::refusal("errors.member.alreadygetskin");
}

}  // namespace

const PathGroup& settingPaths() {
    static const PathGroup group{
        {
            {"/setting/update", update},
            {"/setting/getskin", skins},
            {"/setting/setskin", chooseSkin},
            {"/member/openskin", openSkin},
        },
        "CREATE TABLE IF NOT EXISTS skins (player TEXT, skin TEXT, results INTEGER, PRIMARY KEY (player, skin))"
        " WITHOUT ROWID;"};
    return group;
}
