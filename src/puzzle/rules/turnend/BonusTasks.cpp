#include "puzzle/rules/turnend/BonusTasks.h"

#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameConfig.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleBonusInfo.h"
#include "puzzle/rules/erase/ScoreLogic.h"
#include "puzzle/rules/turnend/EnforceFirePieceTask.h"
#include "puzzle/rules/turnend/EvolveByResourceTask.h"
#include "puzzle/screen/IGameSound.h"

void BonusMoneyTask::_implExecute() {
    if (PuzzleBonusInfo::isBonusTime) {
        fire();
        return;
    }
    PuzzleBonusInfo::useBonused = PuzzleBonusInfo::isBonusTime = true;
    GameGlobal::footer->onFinishGame();
    wait(1, [this] {
        play(GameGlobal::cutInEffect->showClear(), [this] {
            play(GameGlobal::cutInEffect->showBonusMoney(), [this] { fire(); });
        });
    });
}

void BonusMoneyTask::fire() {
    if (!FieldData::getExistEvolvePiece()) {
        Task::run<EvolveByResourceTask>();
    }
    Task::run<EnforceFirePieceTask>();
    GameGlobal::cutInEffect->fireParticleEffect(2, 0.2);
    executeComplete();
}

void AllEraseBonusTask::_implExecute() {
    constexpr double DELAY = 1.8;
    _cutin = GameGlobal::cutInEffect->showAllErase();
    _cutin->play();
    wait(DELAY, [this] {
        IGameSound::instance().playOneshot("game_useItem");
        ScoreLogic::scaleScore(GameConfig::allEraseBonus);
        executeComplete();
    });
}

void AllEraseBonusTask::_implInterrupt(bool enforced) {
    _cutin->stop();
    PausableTask::_implInterrupt(enforced);
}
