#pragma once

#include "ui/CentredImageButton.h"

// The play button of the title. It bounces in, swells while it is touched, and breathes when it is left alone.
class TitleButton : public CentredImageButton {
protected:
    void _implDispose() override { stop(); }
    void _implShow(bool useTransition) override;
    void _implHide(bool useTransition) override;
    void _implTouchEffect(bool isTouched, bool useTransition = true) override;

private:
    void settle(double seconds);
    void breathe();
    void move(TweenPtr motion);
    void stop();

    TweenPtr _motion;
};
