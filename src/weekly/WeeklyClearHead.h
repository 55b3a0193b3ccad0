#pragma once

#include <vector>

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "windows/Sparkles.h"

// The upper half of the window after a won play of the week: the old man who is glad, or for the player's best result
// of the week all great persons over letters that jump.
class WeeklyClearHead : public Sprite {
public:
    WeeklyClearHead(WindowManager& windows, bool isBestScore);  // its origin is the middle of the window's upper edge

    void start();
    void leave(bool useTransition);

private:
    void addLetters();
    void addLabel();
    TweenPtr greet();  // for the best result
    TweenPtr praise();

    WindowManager& _windows;
    bool _isBestScore;
    Owned<Image> _picture, _label;
    std::vector<Owned<Image>> _letters;
    std::vector<TweenPtr> _motions;
    Sparkles _sparkles;
};
