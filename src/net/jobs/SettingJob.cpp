/*
 * Saves the player's switches locally, then sends them to the server as "on" or "off". Both the
 * server's answer and the local one complete with the same _setting object, but only the former
 * sets isSynced.
 */
#include "net/jobs/SettingJob.h"

#include "data/tables/Setting.h"
#include "net/APIURLEnum.h"

namespace {

const char* word(bool isOn) {
    return isOn ? "on" : "off";
}

}  // namespace

SettingSyncedAPIJob::SettingSyncedAPIJob(const SettingContext& setting)
    : BaseAPIJob(Send::SEND, APIURLEnum::SETTING_SYNC,
                 Json::object({{"notificaton", word(setting.notification)},
                               {"bgm", word(setting.bgm)},
                               {"sound_effect", word(setting.effect)}})),
      _setting(std::make_shared<SettingContext>(setting)) {
    _local = Local::ALWAYS;
}

void SettingSyncedAPIJob::execute(bool fromOffLine) {
    // Saved before the request, so the choice is kept even when the server can't be reached.
    Setting::saveFromContext(*_setting);
    BaseAPIJob::execute(fromOffLine);
}

void SettingSyncedAPIJob::_fetchedHandler(const Json&) {
    _setting->isSynced = true;
    _complete(_setting);
}

GameAPIEvent SettingSyncedAPIJob::_localAnswer() {
    return GameAPIEvent(GameAPIEvent::COMPLETE, _setting, {}, true);
}
