/*
 * Holds two steps for start windows: laying out the goals of a stage and sending a player without
 * lives on to the life window. The goals are gathered first, since their number decides the
 * spacing, and are then set in a row around the centre. The offer of lives is a serial command on
 * the window manager, in which the count of lives comes after the step for the review.
 */
#include "windows/GameStartWindowUtil.h"

#include <vector>

#include "api/ApiUtil.h"
#include "api/LifeAPI.h"
#include "data/GameStageType.h"
#include "data/SelfStatus.h"
#include "devkit/CommandUtil.h"
#include "media/texts/Goals.h"
#include "puzzle/model/LevelVo.h"
#include "session/GameManager.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"

namespace {

struct Goal {
    std::string icon;
    StringBuilder::Lines lines;
};

StringBuilder::Lines moneyGoal(const LevelVo& stage, bool normalStage, bool hasRoom, std::string_view weekStageMode) {
    if (!normalStage) return StringBuilder::weeklyGameStartConditionScore(stage.targetScore, weekStageMode);
    // A timed stage is limited by its seconds, any other by its turns; the flag passed on below
    // tells the text which of the two the number is.
    const unsigned limit = stage.isTimed() ? stage.totalSecond : stage.turnNum;
    return StringBuilder::gameStartConditionScore(stage.targetScore, static_cast<int>(limit), !stage.isTimed(),
                                                  hasRoom);
}

}  // namespace

void GameStartWindowUtil::getConditionItemList(BaseWindow& window, const LevelVo& stage, bool normalStage, double baseY,
                                               std::string_view weekStageMode) {
    const bool hasTiles = GameManager::existRollPieceByLevelVo(stage), hasConditions = stage.existCondition();
    // The money goal is in every list and comes first. It lacks room only when both other goals
    // stand beside it.
    std::vector<Goal> goals = {{"money", moneyGoal(stage, normalStage, !hasTiles || !hasConditions, weekStageMode)}};
    if (hasTiles) goals.push_back({"cell", StringBuilder::gameStartConditionFlip()});
    if (hasConditions) goals.push_back({"piece", StringBuilder::gameStartConditionPiece()});

    // Three goals stand 150 apart, fewer 170. The row begins half its span left of the centre:
    // three start at -150, two at -85, and a single one stands in the middle.
    const double pitch = goals.size() == 3 ? 150 : 170, y = 302 + (normalStage ? 0 : 90) + baseY;
    double x = window.localCenterX() - pitch * (static_cast<double>(goals.size()) - 1) / 2;
    for (const Goal& goal : goals) {
        window.addStaticImage("window_game_start_condition_" + goal.icon + "_icon", x, y - 20);
        window.addMulthLineDeviceTextField(goal.lines, x, y + 28, 200, 0.91, 20);
        x += pitch;
    }
}

void GameStartWindowUtil::offerLives(WindowManager& windows, std::string_view windowType) {
    const bool isReviewDue = SelfStatus::getInstance().getEnabledReviewWindow();
    CommandUtil::serial(true, windows, isReviewDue ? ApiUtil::checkAndOpenReviewWindow(windows, false, false) : nullptr,
                        [&windows, windowType] {
                            // Counted again here, as the number may have changed by the time this
                            // step runs. The type is kept as a view until then, so a caller must
                            // pass text that outlives the call, such as a literal.
                            if (LifeAPI::getInstance().getLife() == 0) windows.showLifeWindow(false, windowType);
                        });
}
