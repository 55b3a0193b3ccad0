#pragma once

#include <string_view>

class BaseWindow;
class LevelVo;

// The goals of a stage, side by side, as all start windows show them.
namespace GameStartWindowUtil {
void getConditionItemList(BaseWindow& window, const LevelVo& stage, bool normalStage = true, double baseY = 0,
                          std::string_view weekStageMode = {});
}
