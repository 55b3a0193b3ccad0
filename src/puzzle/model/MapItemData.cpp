/*
 * Counts down the erasures that a cell bears and clears the cell when none are left. `update`
 * takes the damage. In mode 0 it only reports the cell as vacant and a later `updateMotion`
 * removes it; in mode 1 cell and piece fall at once.
 */
#include "puzzle/model/MapItemData.h"

#include "platform/data/Random.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/PieceModeUtil.h"

// Turn 0 means no cell, 1 a lasting one and 2 or more a crumbling one; `isOneTurnLost` makes a
// crumbling cell with 1 left.
MapItemData::MapItemData(int xId, int yId, unsigned turn, bool isOneTurnLost)
    : _xId(xId), _yId(yId), _turn(isOneTurnLost ? 1 : turn), _state(isOneTurnLost || turn > 1 ? State::CRUMBLING
                                                                    : turn == 1               ? State::FIXED
                                                                                              : State::GONE) {}

void MapItemData::setId(int xId, int yId) {
    _xId = xId;
    _yId = yId;
}

void MapItemData::update(unsigned damage, int mode) {
    if (_state != State::CRUMBLING) return;
    // The minimum keeps the unsigned count from wrapping: 2 left and damage 3 give 0.
    _turn -= std::min(damage, _turn);
    if (_turn > 0) return;
    if (mode == 0) {
        FieldData::pushVacant(_xId, _yId);
        return;
    }
    fallAway();
    if (Piece* piece = FieldData::getPiece(_xId, _yId)) {
        piece->dropBySwing(true);
        FieldData::pushVacant(_xId, _yId, piece);
    }
}

void MapItemData::updateMotion() {
    if (_state != State::CRUMBLING) return;
    if (_turn == 0) {
        fallAway();
    } else if (_turn <= 2) {
        FieldData::updateBgPiece(_xId, _yId, *this);
    }
}

void MapItemData::fallAway() {
    _state = State::GONE;
    FieldData::updateBgPiece(_xId, _yId, *this);
    FieldData::removeLayers(_xId, _yId);
    dropCover();
}

void MapItemData::dropCover() {
    Piece* cover = FieldData::getEnemy(_xId, _yId);
    if (cover && (PieceModeUtil::isAnyFenceMode(cover->mode) || PieceModeUtil::isCarouselMode(cover->mode))) {
        cover->dropBySwing(true);
        FieldData::popEnemy(*cover);
        FieldData::enemySet2[_xId][_yId] = 0;
    }
}

const std::vector<std::pair<double, double>>& MapItemData::randomNumSet(int num) {
    if (_randomNumSet.empty()) {
        for (int i = 0; i < num; ++i) {
            // Drawn in its own statement, as C++ leaves the order of arguments open.
            const double first = Random::instance().next();
            _randomNumSet.emplace_back(first, Random::instance().next());
        }
    }
    return _randomNumSet;
}
