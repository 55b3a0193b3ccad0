#pragma once

#include <array>
#include <vector>

#include "data/WeeklyStageResultContext.h"
#include "ui/ScoreDeviceText.h"
#include "weekly/WeeklyUseItemParts.h"

class ScorePanel;
class WindowManager;

// What a play of a money week has brought: the money of the play, what was added for coins and for the player's star
// level, and all of it. It appears step by step.
class WeeklyMoneyReport : public Sprite {
public:
    // Its origin is the window's upper left corner. The ratio is by how much an item has raised the play's money.
    WeeklyMoneyReport(WindowManager& windows, const WeeklyStageResultContext& result, double scoreRatio,
                      bool isBestScore);

    void start();
    void leave(bool useTransition);

private:
    template <class Part>
    Part& place(Owned<Part> part, double x, double y);
    Image& placeImage(std::string_view textureName, double x, double y, bool pivotToCenter = false);
    void appear(const std::vector<DisplayObject*>& parts);
    void countPlay();
    void countBonuses();
    TweenPtr landTotal();

    WindowManager& _windows;
    bool _isBestScore;
    int _total;
    std::array<int, 3> _usedCoins;

    ScoreDeviceText *_play, *_coinBonus, *_levelBonus;
    std::vector<DisplayObject*> _playParts, _bonusParts;  // what appears with them
    std::array<WeeklyUseItemParts*, 3> _coins;
    Sprite* _totalPlate;
    ScorePanel* _totalPanel;
    Image* _totalTitle;
    TweenPtr _staging;
};
