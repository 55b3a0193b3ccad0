/*
 * Lets a block break or shake after a wait, with the caller's callback supplying the debris or the
 * new look.
 */
#include "puzzle/view/pieces/BlockPiece.h"

void BlockPiece::restore() {
    tween::stopAll(_mc);  // several hits may be on their way to it
    DropPiece::restore();
}

void BlockPiece::breakUp(double wait, std::function<void()> fireDebris, std::string_view sound) {
    // The sound is held as a view, so its text has to outlive the wait.
    const auto burst = [this, fireDebris = std::move(fireDebris), sound] {
        fireDebris();
        IGameSound::instance().playOneshot(sound);
        leave();
    };
    _vanishTween = tween::delay(wait, tween::call(*this, burst));
    _vanishTween->play();
}

void BlockPiece::takeHit(double wait, std::string_view sound, std::function<void()> show) {
    // Just the inner picture shakes, ending at x = 0, so the piece keeps its place.
    const auto to = [this](double x) { return tween::to(_mc, {tween::x(x)}, 0.05); };
    const auto crack = [show = std::move(show), sound] {
        show();
        IGameSound::instance().playOneshot(sound);
    };
    tween::serial({tween::wait(wait), tween::call(*this, crack), to(2), to(-2), to(2), to(0)})->play();
}
