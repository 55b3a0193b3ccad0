#pragma once

#include "data/LevelResultContext.h"
#include "platform/flow/Command.h"

struct LevelContext;
class WindowManager;

// What a play brings beyond its own level: the last level of an area wins a skin, enough stars open the harder stages of the
// area, and the last of those a present. It is made before the map shows, since it compares with where the player stood.
class AreaRewards : public Owner {
public:
    AreaRewards(WindowManager& windows, const LevelResultContext& result);

    CommandPtr askForGift();        // before the map shows
    CommandPtr openHarderStages();  // once the level's stars have landed
    CommandPtr winSkin();
    bool endsHarderArea() const { return _endsHarderArea; }  // no way leads on from there
    CommandPtr celebrateHarderArea();
    void showOpenedArea();  // at the very end, on the list of all areas

private:
    bool isOpenable() const;
    void announceExistence() const;

    WindowManager& _windows;
    int _areaID = 0;
    bool _isLastOfArea = false;    // won in the normal stages
    bool _endsHarderArea = false;  // the same in the harder ones
    bool _opensHarderStages = false, _wasSomewhereElse = false;
    int _giftCount = 0;
};
