// How a play ends, and what is reported of it.

#include <algorithm>

#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "data/TrackerUtil.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleResultInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/SavedPlay.h"
#include "puzzle/screen/IEffectManager.h"
#include "session/GameManager.h"
#include "session/GameSceneEvent.h"
#include "session/LifeAPIUtil.h"
#include "session/PlayReport.h"
#include "ui/FramesGateway.h"

void GameManager::loseGame() {
    LifeAPIUtil::onTurnEnd();
}

// A win leaves at once. A loss gives up directly for a weekly stage or when isNotTrail is set; any
// other loss first asks the player whether to go on.
void GameManager::stopGame() {
    if (PuzzleResultInfo::isWin) {
        exitGame();
    } else if (PuzzlePlayInfo::isNotTrail || PuzzleStageTypeInfo::isWeekly()) {
        giveUpGame();
    } else {
        // The target is cast to int before subtracting, so that a lost play with a score above it
        // gives a negative number and not a huge one. Target 5000 and score 4200 leave 800; score
        // 6000 gives -1000, which is passed on as 0.
        const int shortage = static_cast<int>(PuzzlePlayInfo::stageData->targetScore) - PuzzleScoreInfo::totalScore();
        const OnResult onClose{*_screen, [this](bool isContinue) { isContinue ? continueGame() : giveUpGame(); }};
        FramesGateway::instance().openContinueWindow(onClose, PuzzlePlayInfo::stageData->gameClearType,
                                                     std::max(0, shortage), FieldData::getExistRollPieceNum());
    }
}

void GameManager::giveUpGame() {
    _screen->cycle().stop();
    // Set before onGiveUp, because the weekly report made there takes its status from this flag,
    // as do the reports made later in exitGame.
    PuzzleResultInfo::isWin = false;
    LifeAPIUtil::onGiveUp();
    // What the last turn has thrown into the air, or lets fall, comes down behind it.
    const auto settle = [] {
        IEffectManager::instance().update();
        TweenClock::gameFrames().update();
    };
    // The result is reported only after the losing cut-in has played through.
    tween::serial({GameGlobal::cutInEffect->showLose()->onUpdate(*_screen, settle),
                   tween::call(*_screen, [this] { exitGame(); })})
        ->play();
}

void GameManager::cancelGame() {
    _screen->cycle().stop();
    // A weekly stage is stopped without an event; for the others the report carries the status
    // RESET.
    if (!PuzzleStageTypeInfo::isWeekly()) complete(playReport::cancelled());
}

// A normal play has to be registered before it is complete, so its cycle is stopped later, in
// sendGameResult. The other kinds stop and complete right here. The report stays in a local
// pointer because the tracker reads it after the listeners have had it.
void GameManager::exitGame() {
    if (PuzzleStageTypeInfo::isNormal()) {
        sendGameResult();
    } else {
        _screen->cycle().stop();
        if (PuzzleStageTypeInfo::isWeekly()) {
            const auto result = playReport::weeklyStage();
            complete(result);
            TrackerUtilForWeeklyStage::sendGameResult(*result);
        } else {
            const auto result = playReport::specialStage();
            complete(result);
            TrackerUtilForSpecialStage::sendGameResult(*result);
        }
    }
}

void GameManager::sendGameResult() {
    const auto result = playReport::normal();
    TrackerUtil::sendGameResult(*result);
    // Both callbacks may run after this function has returned, so they share the flag through a
    // pointer. It starts as true: an acceptance that comes before the call is finished counts as
    // kept.
    const auto isKept = std::make_shared<bool>(true);
    // The next start finds a win that isn't kept here in the save of the play, or else on the server.
    const auto accepted = [isKept] { *isKept ? ApiUtil::checkBackup() : savedPlay::remove(); };
    const auto keep = [result, accepted](LevelAPI& api) { api.registerResult(result, accepted); };
    CallAPI::start(*_screen, LevelAPI::getInstance(), keep, [this, result, isKept](const CallAPI& call) {
        *isKept = call.isCompleted();
        if (!*isKept) return;  // the game ends
        _screen->cycle().stop();
        // Items would make the count of failures in a row say nothing.
        if (result->useItems.empty()) {
            // A loss stores the level, a win -1: failing level 57 stores 57, clearing it -1.
            const int failed = result->isCleared() ? -1 : result->levelID;
            StatusAPI::getInstance().updateLatestStageFlaild(failed);
        }
        complete(result, call.context<IContext>());
    });
}

void GameManager::complete(std::shared_ptr<IContext> result, std::shared_ptr<IContext> registered) {
    dispatchEvent(GameSceneEvent(std::move(result), std::move(registered)));
}
