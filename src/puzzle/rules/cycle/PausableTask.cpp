/*
 * Keeps one running tween, either a motion or a wait, which a pause treats differently.
 */
#include "puzzle/rules/cycle/PausableTask.h"

#include <utility>

void PausableTask::play(TweenPtr motion, std::function<void()> callback) {
    _isMotion = true;
    _running = tween::serial({std::move(motion)})->onComplete(*this, std::move(callback));
    _running->play();
}

void PausableTask::wait(double seconds, std::function<void()> callback) {
    _isMotion = false;
    _running = tween::waitFrames(static_cast<int>(seconds * 60 + 0.5))->onComplete(*this, std::move(callback));
    _running->play();
}

void PausableTask::pause() {
    // The copy keeps the motion alive while it is skipped. Its callback may start a wait in
    // _running, which the second check then holds.
    const TweenPtr running = _running;
    if (running && _isMotion) running->skipToEnd();
    if (_running && !_isMotion) _running->pause();
}

void PausableTask::resume() {
    if (_running) _running->resume();
}

void PausableTask::_implInterrupt(bool) {
    if (const TweenPtr running = std::exchange(_running, nullptr)) running->stop();
}
