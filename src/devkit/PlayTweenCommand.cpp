#include "devkit/PlayTweenCommand.h"

void PlayTweenCommand::_implExecute() {
    if (!_tween) {
        executeComplete();
        return;
    }
    // Around the tween, whose own completion callback stays as it is.
    const TweenPtr played = tween::serial({_tween});
    played->onComplete(*this, [this] { executeComplete(); });
    _playing = played;
    played->play();
    if (!_useTransition) played->skipToEnd();
}

void PlayTweenCommand::_implInterrupt(bool) {
    _playing->stop();
}
