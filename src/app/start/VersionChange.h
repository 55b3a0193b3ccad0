#pragma once

#include <string>
#include <string_view>

#include "data/DeviceInfo.h"

// Which version was started the last time, if another one.
struct VersionChange {
    std::string old;  // empty for a new installation
    bool isUpdate = false;

    bool isFromAtMost(std::string_view version) const {
        return isUpdate && !old.empty() && DeviceInfo::detectAppVersion(version, old);
    }
};
