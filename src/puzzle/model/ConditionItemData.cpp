#include "puzzle/model/ConditionItemData.h"

#include "puzzle/model/PieceModeUtil.h"

namespace {

constexpr int ANY_BILL = 90, BILL = 200, DOUBLE_BILL = 300, PLUS_ENERGY = 700;
constexpr unsigned ERASED_PLUS_ENERGY = 700, ERASED_MINUS_ENERGY = 720;

}  // namespace

bool ConditionItemData::matchByMode(unsigned erasedMode) const {
    const auto wanted = static_cast<unsigned>(mode);
    if (PieceModeUtil::isNormalMode(wanted)) return PieceModeUtil::isNormalMode(erasedMode);
    if (mode == ANY_BILL) return PieceModeUtil::isAnyEvolvingMode(erasedMode);
    if (mode == BILL) return PieceModeUtil::isEvolvingMode(erasedMode);
    if (mode == DOUBLE_BILL) return PieceModeUtil::isEvolvingMode2(erasedMode);
    if (PieceModeUtil::isEvolvingPersonMode(wanted)) return PieceModeUtil::isEvolvingPersonMode(erasedMode);
    if (PieceModeUtil::isDynamiteMode(wanted)) return PieceModeUtil::isDynamiteMode(erasedMode);
    if (mode == PLUS_ENERGY) return erasedMode == ERASED_PLUS_ENERGY;
    return PieceModeUtil::isEnergyMode(wanted) && erasedMode == ERASED_MINUS_ENERGY;
}
