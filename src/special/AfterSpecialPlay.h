#pragma once

#include <memory>

#include "data/LevelResultContext.h"
#include "data/SpecialStageRegisterdContext.h"
#include "media/SpecialStageTextureManager.h"
#include "special/SpecialStageRewards.h"
#include "ui/OnResult.h"

class WindowManager;

// What follows a play of an event: the server hears of it, prizes are claimed, and one window leads to the next, up to
// the levels of the course with what is new there. It lives as long as one of its steps is still to come.
class AfterSpecialPlay : public std::enable_shared_from_this<AfterSpecialPlay> {
public:
    // The function hears when the player is told what has come of it, or gives that up.
    AfterSpecialPlay(std::shared_ptr<LevelResultContext> result, WindowManager& windows, OnResult onTold)
        : _result(std::move(result)), _windows(windows), _onTold(std::move(onTold)) {}

    void send();

private:
    using Step = void (AfterSpecialPlay::*)();
    std::function<void()> to(Step step) {
        return [self = shared_from_this(), step] { (self.get()->*step)(); };
    }
    void whenAllClosed(Step step);  // once another play has begun, only the prizes are still to come

    void askToRepeat(Step step);
    void giveUp();
    void update();
    void show();
    void wearSkin();
    void claimPrizes();
    void claimSecretPrize();
    void showCleared();
    void showFailed();
    void retry();
    void offerLives();
    void openStart();
    void raiseStarLevel();
    void showLevels();
    void showPrizes();
    void endPrizes();
    void openLevels();
    void showBars();

    std::shared_ptr<LevelResultContext> _result;
    WindowManager& _windows;
    OnResult _onTold;
    std::shared_ptr<SpecialStageRegisterdContext> _registered;
    bool _isLastOfCourse = false, _hasGoneOn = false;
    specialStageRewards::Reward _prize, _secretPrize;
    const SharedPictures::Hold _pictures =
        SpecialStageTextureManager::instance().hold();  // from one window to the next
};
