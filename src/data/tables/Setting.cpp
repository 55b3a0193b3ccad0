/*
 * Reads a member's settings and writes them back.
 */
#include "data/tables/Setting.h"

SettingContext Setting::getCtx(const std::string& memid) {
    return SettingContext().fromObject(Setting().findone({{"memid", memid}}));
}

void Setting::saveFromContext(const SettingContext& setting) {
    Json row = setting.toObject();
    // The key only finds the row, and the context's synced must not replace the row's own.
    row.remove("memid");
    row.remove("synced");
    Setting().update({{"memid", setting.memid}}, row.members());
}
