/*
 * Runs the repeating glint of a mirror and its fall when it is unlocked. `initialize` starts the
 * glint, which then restarts itself until `stopGlint`; both `dispose` and `unLock` stop it first.
 */
#include "puzzle/view/MirrorPiece.h"

#include <algorithm>

#include "platform/Random.h"
#include "puzzle/model/GameGlobal.h"

namespace {

constexpr int GLINT_FRAMES = 15;
constexpr double GLINT_FRAME_SECONDS = 0.02;
constexpr double GLINT_PAUSE = 4;

}  // namespace

void MirrorPiece::initialize(bool stopAll) {
    LockPiece::initialize(stopAll);
    startGlint();
}

void MirrorPiece::dispose() {
    stopGlint();
    LockPiece::dispose();
}

void MirrorPiece::stopGlint() {
    if (_glint) _glint->stop();
}

// A mirror at (320, 480) waits (0.5 + 0.5) * 0.3 = 0.3 seconds. The closing pause is shortened by
// the same delay, so a round lasts about 4.3 seconds at any place on the 640 × 960 layout and the
// mirrors keep their offsets.
void MirrorPiece::startGlint() {
    stopGlint();
    // Glints sweep the board diagonally, since each waits by its place.
    const double delay = (x() / 640 + y() / 960) * 0.3;
    std::vector<TweenPtr> steps{tween::wait(delay)};
    for (int frame = 1; frame <= GLINT_FRAMES; ++frame) {
        steps.push_back(tween::call(*this, [this, frame] { showFrame(frame); }));
        steps.push_back(tween::wait(GLINT_FRAME_SECONDS));
    }
    steps.push_back(tween::call(*this, [this] { showFrame(0); }));
    steps.push_back(tween::wait(std::max(GLINT_PAUSE - delay, 0.0)));
    steps.push_back(tween::call(*this, [this] { startGlint(); }));
    _glint = tween::serial(std::move(steps));
    _glint->play();
}

void MirrorPiece::unLock(double wait) {
    // A running glint would replace the broken picture, which is the last frame.
    stopGlint();
    Random& random = Random::instance();
    const double aside = 2 * random.between(-70, 70);
    const double up = -40 - random.between(0, 30);
    const double spin = (1 + random.between(0, 5)) * (random.next() > 0.5 ? 1 : -1);
    // The mirror stays in its layer until the wait is over, then moves to the effect layer to
    // fall.
    _vanishTween = tween::serial({tween::wait(wait), tween::call(*this, [this] {
                                      showFrame(_mc.numFrames() - 1);
                                      IGameSound::instance().playOneshot("game_mirror_drop");
                                      GameGlobal::effectBase->addChild(*this);
                                  }),
                                  fall(spin, aside, up, 1000, easing::quadIn), tween::call(*this, [this] { leave(); })});
    _vanishTween->play();
}
