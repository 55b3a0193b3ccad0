#pragma once

#include <functional>

#include "ui/ImageBalloonButton.h"

// The coin on a friend's card, by which he gets a life. It grows and shrinks with its card's selection.
class RankingCoinButton : public ImageBalloonButton {
public:
    explicit RankingCoinButton(std::function<void()> onTap) : _onTap(std::move(onTap)) {}

protected:
    void _implInitialize() override;
    void _implDispose() override { stop(); }
    void _implShow(bool useTransition) override;
    void _implHide(bool useTransition) override;
    void _implTap() override { _onTap(); }

private:
    void stop() {
        if (_display) _display->stop();
    }
    void scaleTo(double scale, double seconds, const Easing& easing);

    std::function<void()> _onTap;
    TweenPtr _display;
};
