#pragma once

#include "puzzle/model/PieceModeUtil.h"

// What the codes of a cell let happen in it.
namespace cellRules {

// A cover under which a piece neither falls nor can be reached by a falling one.
constexpr bool isBlocking(unsigned cover) {
    return PieceModeUtil::isLockMode(cover) || PieceModeUtil::isMirrorMode(cover) ||
           PieceModeUtil::isGlassMode(cover) || PieceModeUtil::isShutterMode(cover) ||
           PieceModeUtil::isGoldenShutterMode(cover) || PieceModeUtil::isWallMode(cover);
}

// What a falling piece comes to rest on, besides what stands still itself.
constexpr bool isOccupied(unsigned code) {
    return PieceModeUtil::isMoney(code) || PieceModeUtil::isEnergyMode(code) || PieceModeUtil::isChangeMode(code) ||
           PieceModeUtil::isDiamondMode(code) || PieceModeUtil::isKeyIconMode(code);
}

constexpr bool canFall(unsigned code) {
    return isOccupied(code) || PieceModeUtil::isDynamiteMode(code) || PieceModeUtil::isLockMode(code);
}

constexpr bool isTraceable(unsigned code) {
    return PieceModeUtil::isMoney(code) || PieceModeUtil::isDynamiteMode(code) || PieceModeUtil::isEnergyMode(code) ||
           PieceModeUtil::isChangeMode(code) || PieceModeUtil::isDiamondMode(code);
}

}  // namespace cellRules
