#include "devkit/PlayTweenCommand.h"

void PlayTweenCommand::_implExecute() {
    if (!tween) {
        executeComplete();
        return;
    }
    // Around the tween, whose own completion callback stays as it is.
    const TweenPtr played = ::tween::serial({tween});
    played->onComplete(*this, [this] { executeComplete(); });
    _playing = played;
    played->play();
    if (!useTransition) played->skipToEnd();
}

void PlayTweenCommand::_implInterrupt(bool) {
    _playing->stop();
}
