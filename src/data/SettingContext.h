#pragma once

#include "data/IContext.h"

// What the player has switched on.
struct SettingContext : IContext {
    std::string memid;
    bool bgm = false;
    bool effect = false;
    bool voice = false;
    bool notification = false;
    bool fbConnect = false;
    bool twConnect = false;
    Json notReopen = Json::object();  // true by the id of each window that shall not show again
    bool isSynced = false;

    bool isLinked() const { return fbConnect || twConnect; }
    SettingContext& fromObject(const Json& row);
    Json toObject() const override;
};
