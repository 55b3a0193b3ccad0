/*
 * Works out what the one-time item of the play adds: turns, a money ratio, or better refilled
 * coins.
 */
#include "puzzle/model/PuzzleOnetimeItemInfo.h"

#include "data/ItemID.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzlePlayInfo.h"

namespace {

bool hits(unsigned percent) {
    return PuzzlePlayInfo::mt.nextUint(100) < percent;
}

}  // namespace

int PuzzleOnetimeItemInfo::getAdditionalTurn(int id) {
    if (id == ItemID::TURN_UP_COIN) return 5;
    // Counts up from TURN_1, which gives 1, so the ids must follow one another. Other ids give 0.
    return id >= OnetimeItemId::TURN_1 && id <= OnetimeItemId::TURN_5 ? id - OnetimeItemId::TURN_1 + 1 : 0;
}

double PuzzleOnetimeItemInfo::scoreRatio() {
    switch (itemId) {
    case OnetimeItemId::MONEY_1: return 1.2;
    case OnetimeItemId::MONEY_2: return 1.5;
    case OnetimeItemId::MONEY_3: return 2;
    default: return 1;
    }
}

unsigned PuzzleOnetimeItemInfo::evolvePieceMode() {
    constexpr unsigned HIT_PROB = 30, PERSON_PROB = 50;
    // Both hits are needed: 30% of 30% is 9%. DROP_2 splits that evenly between the two evolved
    // kinds. A miss skips the later draws, so one call takes one to three numbers from the
    // generator.
    if (!hits(HIT_PROB) || !hits(HIT_PROB)) return PieceMode::NORMAL_MODE;
    return itemId == OnetimeItemId::DROP_2 && hits(PERSON_PROB) ? PieceMode::EVOLVING_PERSON_MODE
                                                                : PieceMode::EVOLVING_MODE2;
}
