#pragma once

#include "platform/Command.h"
#include "platform/Tween.h"

// Plays a tween and completes with it. Without transition its end is reached at once.
class PlayTweenCommand : public Command {
public:
    explicit PlayTweenCommand(TweenPtr tween, bool useTransition = true)
        : _tween(std::move(tween)), _useTransition(useTransition) {}

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    TweenPtr _tween;
    TweenPtr _playing;
    bool _useTransition;
};
