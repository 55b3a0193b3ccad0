#pragma once

#include <array>

#include "platform/drawing/Image.h"
#include "ui/BaseWindow.h"

// The three stars at the top of a window. Those that were won pop in one after the other, with a sound and a burst.
class RateStar : public Owner {
public:
    // Bursts are shown in the layer; without one the stars are only there to be seen. They spin in one way or the other.
    explicit RateStar(BaseWindow& window, Sprite* effectLayer = nullptr, bool isClockwise = false);

    void updateRate(int count, double delay = 0, bool useTransition = true);
    void stopArticles();  // all stand as they will in the end

private:
    struct Article {
        Sprite* star;  // a part of the window
        Image* icon;
        TweenPtr pop;
        bool isSelected;
    };
    void select(std::size_t index, double delay, bool useTransition);

    BaseWindow& _window;
    Sprite* _effectLayer;
    bool _isClockwise;
    std::array<Article, 3> _articles{};
};
