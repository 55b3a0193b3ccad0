#pragma once

#include <memory>

#include "map/AreaRewards.h"
#include "map/WayOn.h"
#include "ui/OnResult.h"

// What follows one play on the way, window by window, until the player has the map back. It is made before the map shows and
// anything moves.
class AfterPlay : public Owner {
public:
    AfterPlay(Map& map, ISceneManager& scenes, WayOn& wayOn, std::shared_ptr<LevelResultContext> result,
              bool isFirstShow);

    const std::shared_ptr<LevelContext>& level() const { return _level; }
    CommandPtr askForGift() { return _rewards.askForGift(); }  // before the map shows
    CommandPtr getShow();

private:
    void showResult();
    void retry();
    void end() { _onEnd(false); }

    void afterClear(bool isNext);
    CommandPtr releaseItems();
    CommandPtr askForReview();
    CommandPtr offerNetworks();
    CommandPtr offerBeginnersSet();
    CommandPtr onceADay();
    CommandPtr updateCell();
    CommandPtr raiseStarLevel();
    CommandPtr openHarderStages() { return _rewards.openHarderStages(); }
    CommandPtr winSkin() { return _rewards.winSkin(); }
    CommandPtr goOn(bool isNext);

    bool isFirstClearOf(int levelId) const;  // in the normal stages

    Map& _map;
    ISceneManager& _scenes;
    WayOn& _wayOn;
    std::shared_ptr<LevelResultContext> _result;
    bool _isFirstShow;  // the map was made for it
    std::shared_ptr<LevelContext> _level;
    int _headMapId;
    AreaRewards _rewards;
    OnResult _onEnd;
};
