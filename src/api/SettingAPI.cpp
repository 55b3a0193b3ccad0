/*
 * Reads the current player's settings from the local table, and writes them through a job or
 * straight into the table. The direct way also reports completion with a copy of what was written.
 */
#include "api/SettingAPI.h"

#include "data/SelfStatus.h"
#include "data/tables/Setting.h"
#include "net/jobs/SettingJob.h"

SettingAPI& SettingAPI::getInstance() {
    static SettingAPI api;
    return api;
}

SettingContext SettingAPI::getSetting() const {
    return Setting::getCtx(SelfStatus::getInstance().memid());
}

void SettingAPI::saveSetting(const SettingContext& setting) {
    _start(make<SettingSyncedAPIJob>(setting));
}

void SettingAPI::saveKeepingLinks(SettingContext setting) {
    const SettingContext stored = getSetting();
    setting.fbConnect = stored.fbConnect;
    setting.twConnect = stored.twConnect;
    saveSetting(setting);
}

void SettingAPI::saveToLocal(const SettingContext& setting) {
    Json row = setting.toObject();
    // The memid selects the row, so it is taken out of the columns to write.
    row.remove("memid");
    Setting().update({{"memid", setting.memid}}, row.members());
    _reportComplete(std::make_shared<SettingContext>(setting));
}
