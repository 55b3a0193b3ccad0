#pragma once

#include "puzzle/model/PieceKind.h"
#include "puzzle/model/PieceModeUtil.h"

// What the codes of a cell let happen in it.
namespace cellRules {

// A cover under which a piece neither falls nor can be reached by a falling one.
constexpr bool isBlocking(unsigned cover) {
    return PieceModeUtil::isLockMode(cover) || PieceModeUtil::isMirrorMode(cover) ||
           PieceModeUtil::isGlassMode(cover) || PieceModeUtil::isShutterMode(cover) ||
           PieceModeUtil::isGoldenShutterMode(cover) || PieceModeUtil::isWallMode(cover);
}

constexpr bool isTraceable(unsigned code) {
    return PieceKind::of(code) != nullptr;
}

}  // namespace cellRules
