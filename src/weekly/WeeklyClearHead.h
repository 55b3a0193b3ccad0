#pragma once

#include <vector>

#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "windows/Sparkles.h"

// The upper half of the window after a won play of the week: the old man who is glad, or for the player's best result
// of the week all great persons over letters that jump.
class WeeklyClearHead : public Sprite {
public:
    struct Places {
        double picture, label, letters;  // the middle of each, from above
    };

    // Its origin is the middle of the window's upper edge.
    WeeklyClearHead(WindowManager& windows, bool isBestScore, const Places& places);

    void start();
    void leave(bool useTransition);

private:
    void addLetters();
    void addLabel();
    TweenPtr greet();  // for the best result
    TweenPtr praise();

    WindowManager& _windows;
    bool _isBestScore;
    Places _places;
    Owned<Image> _picture, _label;
    std::vector<Owned<Image>> _letters;
    std::vector<TweenPtr> _motions;
    Sparkles _sparkles;
};
