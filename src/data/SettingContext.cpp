/*
 * Converts the player's switches between a table row and a SettingContext. Both directions use the
 * same column names; toObject() writes each switch as 1 or 0 and the list of hidden windows as
 * JSON text inside its own column.
 */
#include "data/SettingContext.h"

#include "data/Fields.h"

SettingContext& SettingContext::fromObject(const Json& row) {
    memid = fields::text(row, {"memid"});
    bgm = fields::flag(row, {"bgm"});
    effect = fields::flag(row, {"sound_effect"});
    voice = fields::flag(row, {"voice_effect"});
    notification = fields::flag(row, {"notification"});
    fbConnect = fields::flag(row, {"is_fb_connect"});
    twConnect = fields::flag(row, {"is_tw_connect"});
    // The column holds text that must be parsed by itself. If that fails, an empty object takes
    // its place, so no window counts as hidden.
    notReopen = Json::parse(fields::text(row, {"not_reopen"})).value_or(Json::object());
    isSynced = fields::flag(row, {"synced"});
    return *this;
}

Json SettingContext::toObject() const {
    return Json::object({{"memid", memid},
                         {"bgm", bgm ? 1 : 0},
                         {"sound_effect", effect ? 1 : 0},
                         {"voice_effect", voice ? 1 : 0},
                         {"notification", notification ? 1 : 0},
                         {"is_fb_connect", fbConnect ? 1 : 0},
                         {"is_tw_connect", twConnect ? 1 : 0},
                         {"not_reopen", notReopen.write()},
                         {"synced", isSynced ? 1 : 0}});
}
