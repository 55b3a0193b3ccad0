/*
 * Decides whether an erased piece counts towards the condition: the wanted mode picks the family
 * to which the erased one has to belong.
 */
#include "puzzle/model/ConditionItemData.h"

#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PieceModeUtil.h"

bool ConditionItemData::matchByMode(unsigned erasedMode) const {
    const auto wanted = static_cast<unsigned>(mode);
    const bool isBill = PieceModeUtil::isEvolvingMode(erasedMode);
    const bool isDoubleBill = PieceModeUtil::isEvolvingMode2(erasedMode);
    switch (wanted) {
    case PieceMode::EVOLVING_MODE3: return isBill || isDoubleBill;
    case PieceMode::EVOLVING_MODE: return isBill;
    case PieceMode::EVOLVING_MODE2: return isDoubleBill;
    case PieceMode::ENERGY_MODE: return erasedMode == PieceMode::ENERGY_MODE;
    default: break;
    }
    if (PieceModeUtil::isNormalMode(wanted)) return PieceModeUtil::isNormalMode(erasedMode);
    if (PieceModeUtil::isEvolvingPersonMode(wanted)) return PieceModeUtil::isEvolvingPersonMode(erasedMode);
    if (PieceModeUtil::isDynamiteMode(wanted)) return PieceModeUtil::isDynamiteMode(erasedMode);
    // An energy mode other than ENERGY_MODE itself counts only what is reported as ERASED_LOSS; a
    // wanted mode of no family matches nothing.
    return PieceModeUtil::isEnergyMode(wanted) && erasedMode == PieceMode::ERASED_LOSS;
}
