#pragma once

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextField.h"

// What the title tells while the game gets ready: a message, a bar on its way to its goal, and how much that is.
class LoadingInfo : public Sprite {
public:
    LoadingInfo();

    // Each message brings the bar one step on, out of as many as there will be, unless the count is fixed.
    void showLoadingInfo(std::string_view text, int steps, bool isCountFixed);

private:
    void moveBar();
    void moveDots() { _dots = (_dots + 1) % (LOADING_TEXT_LENGTH + 1); }

    static constexpr int LOADING_TIMER_INTERVAL = 300, LOADING_TEXT_LENGTH = 3;
    static constexpr double LOADINGBAR_MAX_WIDTH = 409, LOADINGBAR_MIN_WIDTH = 20;

    Owned<Image> _loadingBarBox, _loadingBar;
    TextField _loadingInfoTextField, _loadingProgressNumTextField;
    int _shown = 0;
    int _dots = 0;
    double _width = 0, _goal = 0;
    bool _isMoving = false;
};
