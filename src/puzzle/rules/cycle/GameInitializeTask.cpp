#include "puzzle/rules/cycle/GameInitializeTask.h"

#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleBgInfo.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/model/PuzzleClearConditionInfo.h"
#include "puzzle/model/PuzzleOperationInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleVoiceInfo.h"
#include "puzzle/rules/cycle/BoardRules.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"

void GameInitializeTask::act() {
    const LevelVo& stage = *PuzzlePlayInfo::stageData;
    GameGlobal::timer.readyGame(stage.totalSecond);
    GameGlobal::turnLogic.readyGame(stage.turnNum);
    PuzzleBonusInfo::readyGame();
    PuzzleScoreInfo::readyGame();
    PuzzleResultInfo::readyGame();
    PuzzleOperationInfo::readyGame();
    PuzzlePlayInfo::readyGame();
    PuzzleClearConditionInfo::readyGame();
    PuzzleBgInfo::readyGame();
    PuzzleVoiceInfo::readyGame();
    IGameSound::instance().readyGame(PuzzlePlayInfo::seed);
    GameGlobal::header->readyGame();
    GameGlobal::footer->readyGame();
    BoardRules rules;
    GameGlobal::puzzle->readyGame(rules);
}
