#pragma once

#include "ui/TabContainerSprite.h"

class WeeklyNationalRankings;
class WeeklyRankingSetting;
class WindowManager;

// The board of one week: friends, and where the country has a ranking that one, and in the current week the player's
// own name and icon.
class WeeklyRankingTabContainer : public TabContainerSprite {
public:
    WeeklyRankingTabContainer(WindowManager& windows, int rankingWeek, std::function<void()> onLink = {});

    // What its window tells it: an input of the system lies above all windows.
    void onFrontHandler();
    void onBackHandler();

private:
    WeeklyNationalRankings* _national = nullptr;
    WeeklyRankingSetting* _setting = nullptr;
};
