/*
 * Walks the whole line in the constructor, so both lists are complete once the object exists.
 * Before each step meetMirror may turn the angle, then advance moves one cell and tells whether to
 * go on. The lists grow alike until something blocks the line; from then on only the path does.
 */
#include "puzzle/rules/erase/BillLine.h"

#include <algorithm>

#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceModeUtil.h"
#include "puzzle/rules/trace/PieceLink.h"

BillLine::BillLine(int xId, int yId, int angle) : _xId(xId), _yId(yId), _angle(angle) {
    constexpr int FURTHER_BY_MIRROR = 8;
    int range = static_cast<int>(std::max(FieldData::columnSet.size(), FieldData::columnSet[0].size()));
    for (int i = 0; i < range; ++i) {
        const bool isTurned = meetMirror();
        if (isTurned && _angle % 180 == 0) {
            // The way back gets the full range again, and the index of its cells restarts at 0.
            i = 0;
        } else if (isTurned) {
            range += FURTHER_BY_MIRROR;
        }
        if (!advance(i, isTurned)) return;
    }
}

bool BillLine::meetMirror() {
    const auto isHere = [this](const SweepPoint& mirror) { return mirror.xId == _xId && mirror.yId == _yId; };
    if (!PieceModeUtil::isMirrorMode(FieldData::enemySet2[_xId][_yId]) || std::ranges::any_of(_usedMirrors, isHere)) {
        return false;
    }
    // Without this record a vertical line between two mirrors would set its count back forever.
    _usedMirrors.push_back({_xId, _yId});
    // A vertical line comes back; a diagonal one goes on to the other side.
    _angle = _angle % 180 == 0 ? 180 - _angle : 360 - _angle;
    return true;
}

SweepPoint BillLine::next() const {
    const int lastRow = static_cast<int>(FieldData::columnSet[_xId].size()) - 1;
    // At the edge the clamp gives the same cell again: row 0 at angle 0 yields -1, then 0. advance
    // lists nothing for it.
    if (_angle % 180 == 0) return {_xId, std::clamp(_angle == 0 ? _yId - 1 : _yId + 1, 0, lastRow)};
    const auto [xId, yId] = FieldData::getDiagonalIdSet(_xId, _yId, _angle);
    return {xId, yId};
}

double BillLine::slope() const {
    return _angle % 180 == 0 ? 0 : _angle == 60 || _angle == 240 ? 1 : -1;
}

bool BillLine::advance(int index, bool isTurned) {
    SweepPoint cell = next();
    cell.index = index;
    const int columns = static_cast<int>(FieldData::columnSet.size());
    const int rows = static_cast<int>(FieldData::columnSet[_xId].size());
    const bool isRowInside = cell.yId >= 0 && cell.yId < rows;
    if (!isRowInside || cell.xId < 0 || cell.xId >= columns) {
        // Only leaving past the first or last row adds the point outside; leaving by a side adds
        // nothing.
        if (!isRowInside && !_isBlocked) {
            _sweep.push_back(cell);
            _path.push_back(cell);
        }
        return false;
    }
    const bool canPass = pieceLink::check2PieceByEffect({cell.xId, cell.yId}, {_xId, _yId}, slope());
    _isBlocked |= !canPass;
    // A line closed off just after a mirror still moves on, seen but hitting nothing.
    if (!canPass && !isTurned) return false;
    if (cell.xId != _xId || cell.yId != _yId) {
        _path.push_back(cell);
        if (!_isBlocked) _sweep.push_back(cell);
        _xId = cell.xId;
        _yId = cell.yId;
    }
    return true;
}
