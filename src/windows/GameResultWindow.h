#pragma once

#include <memory>

#include "data/LevelResultContext.h"
#include "media/SpecialStageTextureManager.h"
#include "ui/BaseWindow.h"
#include "windows/ScorePanel.h"

// What the windows after a won and after a lost play have in common: the level, the sum that counts up, its ranking. Levels of
// an event have their own pictures and ranking.
class GameResultWindow : public BaseWindow {
protected:
    GameResultWindow(WindowManager& manager, std::string_view windowId, std::shared_ptr<LevelResultContext> result);

    void addTitle();
    void addScore(double y);
    void _onReady(bool useTransition) override;
    void _showedParts() override;
    void _onLeave(bool useTransition) override;
    void _onFront(bool useTransition) override;
    void _onBack(bool useTransition) override;
    int _implRequireLevelId() override { return _result->levelID; }

    std::shared_ptr<LevelResultContext> _result;

private:
    void showRanking(bool useTransition);

    ScorePanel* _score = nullptr;
    const SharedPictures::Hold _pictures = SpecialStageTextureManager::instance().hold();  // for a play of an event
};
