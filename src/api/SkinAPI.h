#pragma once

#include <string>

#include "api/BaseAPI.h"

// The skin that a special stage brings for its own plays. It goes before the chosen one.
class SkinAPI : public BaseAPI {
public:
    static SkinAPI& getInstance();

    const std::string& getPrioritySkinID() const { return _prioritySkinID; }
    void setPrioritySkinID(std::string skinID) { _prioritySkinID = std::move(skinID); }
    void resetPrioritySkinID() { _prioritySkinID.clear(); }
    bool isNoPiroritySkinID() const { return _prioritySkinID.empty(); }

private:
    SkinAPI() = default;

    std::string _prioritySkinID;
};
