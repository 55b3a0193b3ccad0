/*
 * Moves the contents of the six cells around each carousel one step in the grids of FieldData at
 * once, and lets the drawing follow over 12 frames. First the drop pieces around all carousels
 * that can turn are brought to rest, then the carousels rotate one after another. rotate()
 * collects the pieces on the ring, passes the contents round by swaps and starts a motion for each
 * piece. The grids have to swap together, or pieces and codes would disagree.
 */
#include "puzzle/rules/turnend/RotateCarouselTask.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "devkit/MathUtil.h"
#include "platform/motion/Tween.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/pieces/CarouselPiece.h"
#include "puzzle/view/pieces/DropPiece.h"

namespace {

struct Cell {
    int xId, yId;
};
using Ring = std::array<Cell, 6>;  // clockwise from the top

Ring ringAround(const Piece& carousel) {
    const int x = carousel.xId, y = carousel.yId;
    // The side columns are shifted by half a cell, and the parity of x tells which of their rows
    // touch the carousel. Around (3, 4) upper is 3, so the right side is (4, 3) and (4, 4); around
    // (2, 4) upper is 4, so it is (3, 4) and (3, 5).
    const int upper = x % 2 != 0 ? y - 1 : y;
    return {{{x, y - 1}, {x + 1, upper}, {x + 1, upper + 1}, {x, y + 1}, {x - 1, upper + 1}, {x - 1, upper}}};
}

// One carousel may have carried another to the edge of the field, where that one stands still.
bool canTurn(const Piece& carousel) {
    // The grids are indexed without a check later on, so a ring that leaves the field must not get
    // past here.
    return std::ranges::all_of(ringAround(carousel), [](Cell cell) { return FieldData::isInside(cell.xId, cell.yId); });
}

void putInto(Piece* piece, Cell cell) {
    if (piece) {
        piece->xId = cell.xId;
        piece->yId = cell.yId;
    }
}

template <class T>
void swapIn(FieldData::Grid<T>& grid, Cell a, Cell b) {
    std::swap(grid[a.xId][a.yId], grid[b.xId][b.yId]);
}

void exchange(Cell a, Cell b) {
    // Covers and tiles are found by their place, so they are looked up before anything moves.
    Piece* const coverA = FieldData::getEnemyExceptDropLock(a.xId, a.yId);
    Piece* const coverB = FieldData::getEnemyExceptDropLock(b.xId, b.yId);
    putInto(coverA, b);
    putInto(coverB, a);
    for (auto* grid :
         {&FieldData::bgPieceSet, &FieldData::framePieceSet, &FieldData::allRollPieceSet, &FieldData::columnSet}) {
        swapIn(*grid, a, b);
        putInto((*grid)[a.xId][a.yId], a);
        putInto((*grid)[b.xId][b.yId], b);
    }
    swapIn(FieldData::enemySet2, a, b);
    swapIn(FieldData::columnSet2, a, b);
    swapIn(FieldData::mapItemDataSet, a, b);
    // The swap moves whole records, so each is told its new cell.
    FieldData::mapItemDataSet[a.xId][a.yId].setId(a.xId, a.yId);
    FieldData::mapItemDataSet[b.xId][b.yId].setId(b.xId, b.yId);
}

// Brings a piece to rest in its cell, whatever it was doing.
void settle(DropPiece& piece) {
    tween::stopAll(piece);
    piece.setAlpha(1);
    piece.setScale(1);
    piece.land();
}

void settleAround(const Piece& carousel) {
    for (const Cell& cell : ringAround(carousel)) {
        if (auto* piece = dynamic_cast<DropPiece*>(FieldData::columnSet[cell.xId][cell.yId])) settle(*piece);
    }
}

std::vector<Piece*> collect(const Ring& ring) {
    std::vector<Piece*> moving;
    const auto add = [&moving](Piece* piece) {
        if (piece) moving.push_back(piece);
    };
    for (const Cell& cell : ring) {
        add(FieldData::bgPieceSet[cell.xId][cell.yId]);
        add(FieldData::framePieceSet[cell.xId][cell.yId]);
        add(FieldData::allRollPieceSet[cell.xId][cell.yId]);
        add(FieldData::getEnemyExceptDropLock(cell.xId, cell.yId));
        add(FieldData::columnSet[cell.xId][cell.yId]);
    }
    return moving;
}

// Only the place turns, not the piece itself. One that lies beside two carousels is moved by both at once.
void turnAbout(Point center, Piece& piece, int direction) {
    constexpr int FRAMES = 12;
    // A sixth of a turn over 12 frames makes 5 degrees each. An update turns the present position,
    // not the starting one, so motions around two centers add up. The snap to the cell at the end
    // removes rounding errors.
    const double angle = direction * MathUtil::PI_3 / FRAMES;
    tween::waitFrames(FRAMES)
        ->onUpdate(piece,
                   [&piece, center, sine = std::sin(angle), cosine = std::cos(angle)] {
                       const double x = piece.x() - center.x, y = piece.y() - center.y;
                       piece.moveTo(center.x + x * cosine - y * sine, center.y + x * sine + y * cosine);
                   })
        ->onComplete(piece, [&piece] { piece.setPosition(piece.xId, piece.yId); })
        ->play(TweenClock::gameFrames());
}

void rotate(CarouselPiece& carousel) {
    constexpr unsigned COUNTER_CLOCKWISE = PieceMode::CAROUSEL_MODE + 100;
    const int direction = carousel.mode < COUNTER_CLOCKWISE ? 1 : -1;
    carousel.rotate(direction);
    FieldData::enemySet2[carousel.xId][carousel.yId] = carousel.mode;

    const Ring ring = ringAround(carousel);
    const std::vector<Piece*> moving = collect(ring);
    for (Piece* object : moving) {
        // A carousel that another has just carried away finds new pieces around it, maybe on their way down.
        if (auto* piece = dynamic_cast<DropPiece*>(object); piece && piece->isFalling()) settle(*piece);
    }
    for (int i = 0; i < 5; ++i) {
        if (direction > 0) {
            // The swaps are 0-5, 5-4, 4-3, 3-2 and 2-1: the content of 0 travels the long way
            // round to 1, and each other one moves up by one, with 5 going to 0.
            exchange(ring[(6 - i) % 6], ring[5 - i]);
        } else {
            exchange(ring[i], ring[i + 1]);
        }
    }
    for (Piece* piece : moving) turnAbout({carousel.x(), carousel.y()}, *piece, direction);
}

}  // namespace

void RotateCarouselTask::act() {
    for (const Piece* carousel : FieldData::carouselPieceSet) {
        if (canTurn(*carousel)) settleAround(*carousel);
    }
    for (Piece* carousel : FieldData::carouselPieceSet) {
        // Tested again, as an earlier rotation may have moved this carousel. The cast throws on
        // another type, so carouselPieceSet must hold nothing but carousels.
        if (canTurn(*carousel)) rotate(dynamic_cast<CarouselPiece&>(*carousel));
    }
    IGameSound::instance().playOneshot("game_rotateFence");
}
