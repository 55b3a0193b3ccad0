/*
 * Sets up the shared records, the timer, the sound, the bars and the board from one GameStateData,
 * for a new play as well as a resumed one. takeOver() copies what is played, and act() then
 * readies each part in turn. The state is held by reference, so it has to outlive the task.
 */
#include "puzzle/rules/cycle/GameInitializeTask.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleBgInfo.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleSkinInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/model/PuzzleVoiceInfo.h"
#include "puzzle/rules/cycle/BoardRules.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"

void GameInitializeTask::takeOver() {
    PuzzleStageTypeInfo::type = _start.stageType;
    PuzzleStageTypeInfo::mapId = _start.mapId;
    PuzzleStageTypeInfo::extraStageMode = _start.extraStageMode;
    PuzzleSkinInfo::readyGame(_start.skinId);
    PuzzleTutorialInfo::isPlayingTutorial = _start.isPlayingTutorial;
    PuzzlePlayInfo::stageData = _start.levelVo;
    PuzzlePlayInfo::continueCount = _start.continueCount;
    PuzzlePlayInfo::startTime = _start.startTime;
    PuzzleItemInfo::readyGame(_start);
    PuzzleOnetimeItemInfo::itemId = _start.onetimeItemId;
    PuzzleOnetimeItemInfo::itemName = _start.onetimeItemName;
    PuzzleOnetimeItemInfo::awaitsTurns = _start.awaitsTurns;
    PuzzleWeeklyStageInfo::play = _start.weeklyStageInfo;
    PuzzleSpecialStageInfo::play = _start.specialStageInfo;
}

void GameInitializeTask::act() {
    // Has to come first: the calls below ask for the stage type, as the timer does with
    // isWeekly().
    takeOver();
    GameGlobal::timer.readyGame(_start.levelVo->totalSecond, !PuzzleStageTypeInfo::isWeekly(), _start.counter,
                                _start.totalCount);
    GameGlobal::turnLogic.readyGame(_start.currentTurnNum);
    PuzzleBonusInfo::readyGame();
    PuzzleScoreInfo::readyGame(_start.totalScore);
    PuzzleResultInfo::readyGame(_start.isWon);
    PuzzleOperationInfo::readyGame();
    PuzzlePlayInfo::readyGame();
    // Set after readyGame() of the same record, so that this value stands. A play saved after its
    // win starts disabled, with only its clear still to come.
    PuzzlePlayInfo::enableGame = !_start.isWon;
    PuzzleClearConditionInfo::readyGame();
    PuzzleBgInfo::readyGame();
    PuzzleVoiceInfo::readyGame();
    IGameSound::instance().readyGame(PuzzlePlayInfo::seed);
    GameGlobal::header->readyGame();
    GameGlobal::footer->readyGame();
    BoardRules rules;
    // The board is built last, when the records and the bars are ready.
    GameGlobal::puzzle->readyGame(rules);
}
