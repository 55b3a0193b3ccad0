/*
 * Runs one wave of fired pieces, bills or persons as _isBill says. detect finds them and the cells
 * they sweep, hitGlass takes hit points from glass, mark decides what each swept cell becomes, and
 * endWave sets waits and starts the effects of persons. Results go out through the lists in
 * PuzzleOperationInfo, which are cleared first, and through the codes in columnSet2. No piece is
 * popped here.
 */
#include "puzzle/rules/erase/DetectEffectPieceTask2.h"

#include <algorithm>
#include <cmath>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/rules/cycle/CellRules.h"
#include "puzzle/rules/erase/SweepWait.h"
#include "puzzle/screen/IEffectManager.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/DynamitePiece.h"

namespace {

using Cells = PuzzleOperationInfo::Cells;

bool has(const Cells& cells, int xId, int yId) {
    return std::ranges::any_of(cells, [&](const auto& cell) { return cell.xId == xId && cell.yId == yId; });
}

// A sweep may hold a point one row outside the field, which has no cell to look up. The column is
// checked first because the number of rows is read from it.
bool isOnField(const SweepPoint& point) {
    return point.xId >= 0 && point.xId < static_cast<int>(FieldData::columnSet.size()) && point.yId >= 0 &&
           point.yId < static_cast<int>(FieldData::columnSet[point.xId].size());
}

// Null for a cell without a block as well as for a block that is not glass.
Piece* glassOn(int xId, int yId) {
    Piece* const block = FieldData::getEnemy(xId, yId);
    return block && PieceModeUtil::isGlassMode(block->mode) ? block : nullptr;
}

}  // namespace

void DetectEffectPieceTask2::act() {
    PuzzleOperationInfo::xySet.clear();
    PuzzleOperationInfo::xyRollSet.clear();
    PuzzleOperationInfo::xyLockSet.clear();
    PuzzleOperationInfo::xyGlassSet.clear();
    PuzzleOperationInfo::evolvePieceWaitTime = 0;

    const std::vector<Fired> wave = detect();
    // The whole wave hits the glass before any cell is marked. With 2 hit points left and two
    // bills passing, the glass stands at 0 for both, so neither finds it shielded.
    for (const Fired& fired : wave) hitGlass(fired);
    for (const Fired& fired : wave) mark(fired);
    endWave(wave);
}

std::vector<DetectEffectPieceTask2::Fired> DetectEffectPieceTask2::detect() const {
    std::vector<Fired> wave;
    for (std::size_t xId = 0; xId < FieldData::columnSet.size(); ++xId) {
        for (std::size_t yId = 0; yId < FieldData::columnSet[xId].size(); ++yId) {
            unsigned& code = FieldData::columnSet2[xId][yId];
            const bool isFired = _isBill ? PieceModeUtil::isEvolveFire(code) || PieceModeUtil::isEvolveFire2(code)
                                         : PieceModeUtil::isEvolveFirePerson(code);
            auto* const piece = dynamic_cast<BasicPiece*>(FieldData::columnSet[xId][yId]);
            if (!piece || !isFired) continue;
            // The reference holds until the next emplace_back, so the sweep has to be filled in
            // before the loop goes on.
            Fired& fired = wave.emplace_back(piece);
            piece->waitTime = 0;
            if (_isBill) {
                sweepLines(fired, code);
            } else {
                sweepColor(fired);
            }
            // Set only after the sweep, because sweepLines still passes the fired code on to the
            // effect.
            code = PieceMode::VANISHING_MODE;
        }
    }
    return wave;
}

void DetectEffectPieceTask2::sweepLines(Fired& bill, unsigned code) const {
    // Rounded before the remainder is taken, since BillLine compares whole angles: 359.6 becomes
    // 360 and then 0, a vertical line.
    const int angle = static_cast<int>(std::lround(bill.piece->diagonalAngle)) % 360;
    for (const bool isOpposite : {false, true}) {
        // Only a double bill fires both ways: at 240 the second line has (240 + 180) % 360 = 60.
        if (isOpposite && bill.piece->rankId != BasicPiece::DOUBLE_BILL) continue;
        const BillLine line(bill.piece->xId, bill.piece->yId, isOpposite ? (angle + 180) % 360 : angle);
        bill.sweep.insert(bill.sweep.end(), line.sweep().begin(), line.sweep().end());
        std::vector<Point> path;
        for (const SweepPoint& cell : line.path()) path.push_back(Piece::getPos(cell.xId, cell.yId));
        IEffectManager::instance().createBillEffect(*bill.piece, code, path, isOpposite);
    }
}

void DetectEffectPieceTask2::sweepColor(Fired& person) const {
    for (const Piece* piece : FieldData::getPieceByColor(person.piece->colorId)) {
        // The index stays 0, so all cells of the color count as reached at the same step.
        person.sweep.push_back({piece->xId, piece->yId});
    }
}

// Glass takes one hit for each fired piece that sweeps over it or past it.
void DetectEffectPieceTask2::hitGlass(const Fired& fired) const {
    constexpr double SECONDS_FOR_A_STEP = 0.085;
    // Swept cells and the glass beside them, each once. This is what limits a fired piece to one
    // hit on a glass, even if its line comes back from a mirror and passes again.
    Cells reached;
    for (const SweepPoint& point : fired.sweep) {
        if (!has(reached, point.xId, point.yId)) {
            reached.push_back({point.xId, point.yId});
            Piece* const block = FieldData::getEnemy(point.xId, point.yId);
            if (block && !_isBill) sweepWait::set(*fired.piece, *block, point.index + 1);
        }
        for (Piece* glass : FieldData::glassPieceSet) {
            if (!FieldData::_isNeighbor(point.xId, point.yId, glass->xId, glass->yId) ||
                has(reached, glass->xId, glass->yId)) {
                continue;
            }
            reached.push_back({glass->xId, glass->yId});
            sweepWait::set(*fired.piece, *glass, point.index + 1);
            // The glass waits for the line to come by: at index 3 that is 3 * 0.085 = 0.255
            // seconds.
            if (_isBill) glass->waitTime = point.index * SECONDS_FOR_A_STEP;
        }
    }
    for (const PuzzleOperationInfo::Cell& cell : reached) {
        // Each cell goes in, with glass or without, and again for the next fired piece that
        // reaches it, so the number of entries for a glass matches the hits it took.
        PuzzleOperationInfo::xyGlassSet.push_back(cell);
        if (Piece* glass = glassOn(cell.xId, cell.yId)) --glass->hitPoint;
    }
}

void DetectEffectPieceTask2::mark(const Fired& fired) const {
    for (const SweepPoint& point : fired.sweep) {
        if (!isOnField(point)) continue;
        Piece* const block = FieldData::getEnemyExceptFence(point.xId, point.yId);
        // Glass with hit points left after the whole wave protects everything in its cell, and so
        // does a mirror against a bill. Glass that is down to 0 lets the sweep through.
        const bool isShielded = block && ((PieceModeUtil::isGlassMode(block->mode) && block->hitPoint > 0) ||
                                          (_isBill && PieceModeUtil::isMirrorMode(block->mode)));
        if (isShielded) continue;
        if (block) markBlock(fired, point, block);
        if (Piece* tile = FieldData::getRollPiece(point.xId, point.yId)) {
            PuzzleOperationInfo::xyRollSet.push_back({point.xId, point.yId});
            sweepWait::set(*fired.piece, *tile, point.index + 1);
        }
        markPiece(fired, point);
    }
}

// Lists a block that takes the hit, with a mirror counting only for persons. Unlike glass, a block
// is entered once however many fired pieces sweep it, and its wait comes from the first of them.
void DetectEffectPieceTask2::markBlock(const Fired& fired, const SweepPoint& point, Piece* block) const {
    const bool isHit = PieceModeUtil::isLockMode(block->mode) || (!_isBill && PieceModeUtil::isMirrorMode(block->mode));
    if (isHit && !has(PuzzleOperationInfo::xyLockSet, point.xId, point.yId)) {
        PuzzleOperationInfo::xyLockSet.push_back({point.xId, point.yId});
        sweepWait::set(*fired.piece, *block, point.index + 1);
    }
}

// Either fires the piece in the cell or marks it as erased. Cells without a drop piece or with a
// code that cannot be traced are left alone.
void DetectEffectPieceTask2::markPiece(const Fired& fired, const SweepPoint& point) const {
    constexpr double SECONDS_FOR_A_STEP = 0.07;
    unsigned& code = FieldData::columnSet2[point.xId][point.yId];
    auto* const piece = dynamic_cast<DropPiece*>(FieldData::getPiece(point.xId, point.yId));
    if (!piece || !cellRules::isTraceable(code)) return;
    piece->stopTransform();
    if (auto* person = dynamic_cast<BasicPiece*>(piece); person && PieceModeUtil::isEvolvingPersonMode(code)) {
        // One that was traced is paid once more when a line reaches it.
        person->isCalculated = person->isTouched = person->isTrailed = false;
    }
    if (!_isBill) {
        GameGlobal::puzzle->addBrightEffectBase(*piece);
        if (auto* dynamite = dynamic_cast<DynamitePiece*>(piece)) dynamite->stopAngry();
    }
    if (PieceModeUtil::isDynamiteMode(code) || PieceModeUtil::isAnyEvolvingMode(code)) {
        // Resting ones have a code of one more than fired ones.
        code -= code % 100 == 1;
        double& wait = PuzzleOperationInfo::evolvePieceWaitTime;
        // Keeps the longest wait of the wave: index 5 asks for 5 * 0.07 = 0.35 seconds, and a
        // later piece at index 2 does not shorten it.
        wait = std::max(wait, point.index * SECONDS_FOR_A_STEP);
    } else {
        code = PieceMode::VANISHING_MODE;
        PuzzleOperationInfo::xySet.push_back({point.xId, point.yId});
        sweepWait::set(*fired.piece, *piece, point.index + 1);
    }
}

void DetectEffectPieceTask2::endWave(const std::vector<Fired>& wave) const {
    constexpr double PERSON_WAIT = 0.6;
    std::vector<int> colors;
    for (const Fired& fired : wave) {
        fired.piece->waitTime = _isBill ? 0 : PERSON_WAIT;
        if (_isBill) continue;
        GameGlobal::puzzle->addBrightEffectBase(*fired.piece);
        fired.piece->personEffect(static_cast<int>(wave.size()));
        // Each color is noted once, so two persons of the same color speak with one voice.
        if (std::ranges::find(colors, fired.piece->colorId) == colors.end()) colors.push_back(fired.piece->colorId);
    }
    if (_isBill) return;
    // Comes after mark and the loop above have added their pieces as bases. It also runs for a
    // wave of persons that turned out empty.
    GameGlobal::puzzle->brightEffect();
    for (const int color : colors) IGameSound::instance().personFireVoice(color);
}
