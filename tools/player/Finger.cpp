/*
 * Turns a path of points into touch events. Each event is posted to the run loop, and step also
 * advances the frames, so a drag has run through its frames when it returns.
 */
#include "Finger.h"

#include "platform/flow/RunLoop.h"
#include "platform/window/TouchInput.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/Piece.h"
#include "puzzle/view/board/PuzzleView.h"

namespace {

constexpr int FINGER = 0, SECOND_FINGER = 1;

// The count of waiting events is shared by both fingers and goes on between calls. With
// eventsAFrame at 3 a frame passes after the third event, but a lifted finger gets its frame at
// once.
void step(void (TouchInput::*phase)(int, Point), Point place, int finger = FINGER) {
    static int waiting = 0;
    RunLoop::instance().post([=] { (TouchInput::instance().*phase)(finger, place); });
    if (++waiting < finger::eventsAFrame && phase != &TouchInput::ended) return;
    waiting = 0;
    RunLoop::instance().advanceFrame();
}

}  // namespace

// At least one place is needed; a single one makes a tap, without moves.
void finger::drag(const std::vector<Point>& places) {
    step(&TouchInput::began, places.front());
    for (std::size_t i = 1; i < places.size(); ++i) {
        const Point from = places[i - 1], to = places[i];
        // The last of these moves lies exactly on the next place, so no cell of a chain is skipped
        // at a higher pace.
        for (int frame = 1; frame <= framesAPlace; ++frame) {
            const double way = double(frame) / framesAPlace;
            step(&TouchInput::moved, {from.x + (to.x - from.x) * way, from.y + (to.y - from.y) * way});
        }
    }
    if (places.size() > 1) {
        const Point last = places.back();
        // The finger sways by one unit, x + 1, x, x + 1, so that each of these moves differs in
        // place from the one before.
        for (int i = 1; i <= STEPS_AT_LAST; ++i) step(&TouchInput::moved, {last.x + i % 2, last.y});
    }
    step(&TouchInput::ended, places.back());
}

void finger::hold(Point place) {
    step(&TouchInput::began, place, SECOND_FINGER);
}

void finger::lift(Point place) {
    step(&TouchInput::ended, place, SECOND_FINGER);
}

Point finger::placeOfCell(int column, int row) {
    return GameGlobal::puzzle ? GameGlobal::puzzle->toStage(Piece::getPos(column, row)) : Point();
}
