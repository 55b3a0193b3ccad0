#pragma once

#include <array>

#include "platform/drawing/Image.h"
#include "ui/BaseWindow.h"

// The three stars at the top of a window, before the land or the event in which their level lies. Those that were won
// pop in one after the other, with a sound and a burst, and sparkle from then on.
class RateStar : public Owner {
public:
    // Each time a window of its kind is shown, the stars spin the other way.
    struct Look {
        int level = 0;
        int showings = 0;  // of a play that was won, for which Tobbin cheers behind them
        bool useSpecialStageTextures = false;
    };
    RateStar(BaseWindow& window, Look look);
    ~RateStar() override { stopArticles(); }

    void updateRate(int count, double delay = 0, bool useTransition = true);
    void stopArticles();  // all stand as they will in the end, and nothing sparkles any more

private:
    struct Article {
        Ref<Image> icon;  // in a part of the window
        TweenPtr pop;
        bool isSelected = false;
    };
    void pop(std::size_t index, double delay);
    void sparkle(Image& icon);

    BaseWindow& _window;
    const bool _isClockwise;
    std::array<Article, 3> _articles;
    Owned<Sprite> _sparkles;  // in a layer of their own, with which those that are still to come end too
};
