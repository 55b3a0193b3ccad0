#pragma once

#include "platform/flow/Command.h"
#include "platform/motion/Tween.h"

// Plays a tween and completes with it. Without transition its end is reached at once.
class PlayTweenCommand : public Command {
public:
    explicit PlayTweenCommand(TweenPtr played, bool isTransitionUsed = true)
        : tween(std::move(played)), useTransition(isTransitionUsed) {}

    CommandPtr clone() const { return std::make_shared<PlayTweenCommand>(tween, useTransition); }

    TweenPtr tween;
    bool useTransition;

protected:
    void _implExecute() override;
    void _implInterrupt(bool enforced) override;

private:
    TweenPtr _playing;
};
