#pragma once

#include <string_view>

#include "ui/WindowType.h"

class BaseWindow;
class WindowManager;
class LevelVo;

// What all start windows have in common.
namespace GameStartWindowUtil {

// The goals of a stage, side by side.
void getConditionItemList(BaseWindow& window, const LevelVo& stage, bool normalStage = true, double baseY = 0,
                          std::string_view weekStageMode = {});

// For a player without lives: what he thinks of the game, when that is due, then the ways to more of them.
void offerLives(WindowManager& windows, std::string_view windowType = WindowType::MENU);

}  // namespace GameStartWindowUtil
