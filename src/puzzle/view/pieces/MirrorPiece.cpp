/*
 * Plays a repeating glint over the mirror and, when it breaks, throws it off the board. The glint
 * starts with initialize and picks the frame from the time in the cycle, less a delay that depends
 * on the place. It must be stopped before a break, because it would set the frame back on its next
 * update.
 */
#include "puzzle/view/pieces/MirrorPiece.h"

#include <cmath>

#include "platform/data/Random.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameGlobal.h"

namespace {

constexpr int GLINT_FRAMES = 15;
constexpr double GLINT_FRAME_SECONDS = 0.02;
constexpr double CYCLE = 4.3;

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
    stop(_glint);
}

void MirrorPiece::startGlint() {
    stopGlint();
    beginCycle();
    // The wait is only a carrier that repeats without end; the work is done in its update.
    _glint = tween::repeat(0, tween::wait(1));
    _glint->onUpdate(*this, [this] { glint(); });
    _glint->play();
}

// Glints sweep the board diagonally, since each waits by its place.
void MirrorPiece::beginCycle() {
    _time = 0;
    // A mirror at (320, 480) waits (0.5 + 0.5) * 0.3 = 0.3 seconds.
    _delay = (x() / 640 + y() / 960) * 0.3;
}

void MirrorPiece::glint() {
    _time += 1.0 / RunLoop::FRAMES_PER_SECOND;
    if (_time >= CYCLE) beginCycle();
    // With a delay of 0.3 and a time of 0.35 this is floor(2.5) + 1 = 3. Before the delay and
    // after frame 15 the plain frame 0 shows.
    const int frame = static_cast<int>(std::floor((_time - _delay) / GLINT_FRAME_SECONDS)) + 1;
    const int shown = frame >= 1 && frame <= GLINT_FRAMES ? frame : 0;
    if (shown != _mc.currentFrame()) _mc.setCurrentFrame(shown);
}

void MirrorPiece::unLock(double wait) {
    stopGlint();
    Random& random = Random::instance();
    const double aside = 2 * random.between(-70, 70);
    const double up = -40 - random.between(0, 30);
    // Turns by 1 to 6 radians, to either side.
    const double turns = 1 + random.between(0, 5);
    const double spin = random.next() > 0.5 ? turns : -turns;
    const auto shatter = [this] {
        _mc.setCurrentFrame(_mc.numFrames() - 1);
        IGameSound::instance().playOneshot("game_mirror_drop");
        GameGlobal::effectBase->addChild(*this);
    };
    _vanishTween =
        tween::serial({tween::wait(wait), tween::call(*this, shatter), fall(spin, aside, up, 1000, easing::quadIn),
                       tween::call(*this, [this] { leave(); })});
    _vanishTween->play();
}
