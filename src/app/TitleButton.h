#pragma once

#include "ui/CenteredImageButton.h"

// A button of the title. It bounces in, and swells while it is touched. The play button breathes when it is left alone.
class TitleButton : public CenteredImageButton {
public:
    bool isBreathing = false;
    double delay = 0;  // until it comes in, in seconds

protected:
    void _implDispose() override { stop(); }
    void _implShow(bool useTransition) override;
    void _implHide(bool useTransition) override;
    void _implTouchEffect(bool isTouched, bool useTransition = true) override;

private:
    void settle(double seconds, double delay = 0);
    void breathe();
    void move(TweenPtr motion);
    void stop();

    TweenPtr _motion;
};
