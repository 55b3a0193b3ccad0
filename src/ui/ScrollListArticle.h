#pragma once

#include "ui/LightSprite.h"

// A row of a `ScrollList`. Its owner gives it an x; it flies to its own height from below.
class ScrollListArticle : public LightSprite {
public:
    explicit ScrollListArticle(double top = 0) : fixedY(top) {}

    void showLater(double delay);

    double fixedY;          // where it rests
    double maskHeight = 0;  // from how far below it comes; the list sets it

protected:
    void _implShow(bool useTransition) override;
    void _implHide(bool useTransition) override;
    void _implDispose() override;

private:
    void play(TweenPtr motion);

    TweenPtr _motion;
    double _delay = 0;
};
