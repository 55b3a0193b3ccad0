#pragma once

#include "api/BaseAPI.h"
#include "data/SettingContext.h"

// What the player has switched on.
class SettingAPI : public BaseAPI {
public:
    static SettingAPI& getInstance();

    SettingContext getSetting() const;
    void saveSetting(const SettingContext& setting);  // also on the server; always "complete"
    void saveKeepingLinks(SettingContext setting);    // those may have changed since it was read
    void saveToLocal(const SettingContext& setting);  // "complete" inside the call

private:
    SettingAPI() = default;
};
