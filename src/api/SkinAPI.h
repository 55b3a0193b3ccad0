#pragma once

#include <string>

#include "api/BaseAPI.h"

// The skins that the player has won, and the one that a special stage brings for its own plays, which goes before the
// chosen one.
class SkinAPI : public BaseAPI {
public:
    static SkinAPI& getInstance();

    void openSkin(const std::string& skinID);
    void openIncentive(const std::string& eventID, int incentiveNo);  // gives a `DailyScratchPlayContext`
    void getSkin();                                                   // gives all, as `SkinContext`

    const std::string& getPrioritySkinID() const { return _prioritySkinID; }
    void setPrioritySkinID(std::string skinID) { _prioritySkinID = std::move(skinID); }
    void resetPrioritySkinID() { _prioritySkinID.clear(); }
    bool isNoPiroritySkinID() const { return _prioritySkinID.empty(); }

private:
    SkinAPI() = default;

    std::string _prioritySkinID;
};
