#pragma once

#include "platform/flow/Command.h"
#include "platform/motion/Tween.h"

// A rule that takes its time: a motion, its effect, and a wait before the play goes on. All of it ends with the task.
class PausableTask : public Command {
public:
    void pause();  // a motion is skipped to its end, a wait is held
    void resume();

protected:
    void play(TweenPtr motion, std::function<void()> callback);
    void wait(double seconds, std::function<void()> callback);

    void _implInterrupt(bool enforced) override;

private:
    TweenPtr _running;
    bool _isMotion = false;
};
