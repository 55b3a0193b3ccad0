/*
 * Gathers the results of the running play from the global puzzle state into a fresh context
 * object. begin fills in what holds for any level or event, finished adds score, stars and items,
 * and the public functions choose between the two. Weekly stages have a context of their own and
 * are filled separately. The values are read at the moment of the call, so a report has to be made
 * while that state still belongs to the play.
 */
#include "session/PlayReport.h"

#include "api/LevelAPI.h"
#include "data/Param.h"
#include "platform/data/Numbers.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleSpecialStageInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleWeeklyStageInfo.h"
#include "puzzle/rules/cycle/GameCycle.h"

namespace {

// Anything but a win counts as GAMEOVER, so isWin has to be settled before a report is made.
std::string_view status() {
    return PuzzleResultInfo::isWin ? LevelResultType::CLEAR : LevelResultType::GAMEOVER;
}

// What every play of a level or an event reports, even a cancelled one.
std::shared_ptr<LevelResultContext> begin() {
    auto result = std::make_shared<LevelResultContext>();
    result->levelID = static_cast<int>(PuzzlePlayInfo::stageData->level);
    result->startTime = PuzzlePlayInfo::startTime;
    result->endTime = GameCycle::currentUnixSeconds();
    result->isSpecialStage = PuzzleStageTypeInfo::isSpecial();
    if (result->isSpecialStage) {
        result->eventID = PuzzleSpecialStageInfo::play.eventID;
        result->courseID = PuzzleSpecialStageInfo::play.courseID;
        result->eventStartStageId = PuzzleSpecialStageInfo::play.eventStartStageID;
        // A cancelled event still reports its continues, while a cancelled level leaves them at
        // their default; finished sets them for both.
        result->continueCount = PuzzlePlayInfo::continueCount;
    } else {
        result->isExtraStageMode = Param::extraStageMode;
    }
    return result;
}

std::shared_ptr<LevelResultContext> finished() {
    auto result = begin();
    result->continueCount = PuzzlePlayInfo::continueCount;
    result->getStar = playReport::getStarResult();
    result->score = PuzzleScoreInfo::totalScore();
    result->status = status();
    result->useItems = PuzzleItemInfo::useItems;
    result->tryItem = PuzzleItemInfo::tryItem;
    return result;
}

}  // namespace

int playReport::getStarResult() {
    // Without a win there are no stars, however high the score: 6000 points against a target of
    // 5000 still give 0 for a lost play.
    if (!PuzzleResultInfo::isWin) return 0;
    return GameConfig::starsFor(PuzzleScoreInfo::totalScore(), PuzzlePlayInfo::stageData->targetScore);
}

std::shared_ptr<LevelResultContext> playReport::normal() {
    auto result = finished();
    result->area = LevelAPI::getAreaID(result->levelID);
    return result;
}

std::shared_ptr<LevelResultContext> playReport::specialStage() {
    return finished();
}

std::shared_ptr<LevelResultContext> playReport::cancelled() {
    // Starts from begin and not from finished, so score, stars and items stay at their defaults.
    auto result = begin();
    result->status = LevelResultType::RESET;
    return result;
}

std::shared_ptr<WeeklyStageResultContext> playReport::weeklyStage() {
    auto result = std::make_shared<WeeklyStageResultContext>();
    result->weeklyMissionID = PuzzleWeeklyStageInfo::play.weeklyMissionID;
    result->startTime = PuzzlePlayInfo::startTime;
    result->endTime = GameCycle::currentUnixSeconds();
    result->score = PuzzleScoreInfo::totalScore();
    result->status = status();
    // Dividing by 60.0 keeps the fraction: a counter of 90 becomes 1.5 and is stored as 150.
    result->time = toInt(GameGlobal::timer.counter / 60.0 * 100);
    result->useItems = PuzzleItemInfo::useItems;
    result->weekStageMode = PuzzleStageTypeInfo::type;
    // The score rate and the coins are filled in for the money mode alone; other weekly modes
    // leave the defaults.
    if (PuzzleStageTypeInfo::isWeeklyMoney()) {
        result->thisWeekScoreRate = PuzzleWeeklyStageInfo::play.thisWeekScoreRate;
        result->useCoins = PuzzleWeeklyStageInfo::play.useCoins;
    }
    result->starLevelRate = PuzzleWeeklyStageInfo::play.starLevelRate;
    return result;
}
