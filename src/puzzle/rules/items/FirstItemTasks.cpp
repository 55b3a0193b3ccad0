#include "puzzle/rules/items/FirstItemTasks.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "data/ItemID.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleVoiceInfo.h"
#include "puzzle/rules/cycle/CellRules.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "puzzle/screen/IGameSound.h"
#include "puzzle/view/board/PuzzleView.h"
#include "puzzle/view/pieces/BasicPiece.h"

namespace {

TweenPtr showFirstItem(int itemId) {
    return GameGlobal::cutInEffect->showFirstItem(itemId, PuzzleVoiceInfo::personIndex);
}

void playItemSound(double delay = 0) {
    const auto play = [] { IGameSound::instance().playOneshot("game_useItem"); };
    if (delay > 0) {
        tween::delayedCall(*GameGlobal::puzzle, delay, play);
    } else {
        play();
    }
}

BasicPiece* drawCoin() {
    return dynamic_cast<BasicPiece*>(FieldData::getExistRandomPiece(PieceMode::NORMAL_MODE));
}

void changeColor(Piece& piece, int colorId, double delay) {
    tween::serial({tween::wait(delay), tween::to(piece, {tween::scaleX(0)}, 0.2, easing::expoIn),
                   tween::call(piece, [&piece, colorId] { piece.changeColor(colorId); }),
                   tween::to(piece, {tween::scaleX(1)}, 0.2, easing::expoOut)})
        ->play();
}

}  // namespace

TweenPtr MoneyCoinTask::cutin() {
    return showFirstItem(ItemID::MONEY_COIN);
}

double MoneyCoinTask::apply() {
    for (int i = 0; i < PuzzleItemInfo::BILL_ITEM_NUM; ++i) {
        playItemSound(0.15 * i);
        GameGlobal::puzzle->updateBill2(drawCoin(), true, -1, 0.15 * i);
    }
    PuzzleItemInfo::enableBillItem = false;
    StateSaveTask::save(GameStateData::ABNORMAL_END);
    return 0.4;
}

void GreatCoinTask::prepare() {
    _coin = drawCoin();
}

TweenPtr GreatCoinTask::cutin() {
    return GameGlobal::cutInEffect->showFirstItem(ItemID::GRATE_COIN,
                                                  _coin ? _coin->colorId : PuzzleVoiceInfo::personIndex);
}

double GreatCoinTask::apply() {
    playItemSound();
    GameGlobal::puzzle->updatePerson(_coin);
    PuzzleItemInfo::enablePersonItem = false;
    StateSaveTask::save(GameStateData::ABNORMAL_END);
    return 0;
}

TweenPtr SpecialColorCoinTask::cutin() {
    return showFirstItem(ItemID::SPECIAL_COLOR_COIN);
}

double SpecialColorCoinTask::apply() {
    constexpr double SPEED = 2000, SETTLING = 0.25;
    playItemSound(0.1);
    const auto colors = FieldData::getExistColorArray();
    if (PuzzlePlayInfo::stageData->colorNum < 2 || colors[1].num == 0) return 0;
    double last = 0;
    for (Piece* piece : FieldData::getPieceByColor(colors[1].colorId)) {
        const unsigned code = FieldData::columnSet2[piece->xId][piece->yId];
        if (cellRules::isTraceable(code) && !PieceModeUtil::isDiamondMode(code)) {
            const double delay = std::hypot(piece->x(), piece->y()) / SPEED;
            changeColor(*piece, colors[0].colorId, delay);
            last = std::max(last, delay);
        }
    }
    return last + SETTLING;
}

void SpecialColorCoinTask::finish() {
    PuzzleItemInfo::enableReduceColor = false;
    StateSaveTask::save(GameStateData::ABNORMAL_END);
}

TweenPtr OnetimeItemTask::cutin() {
    return showFirstItem(_itemId);
}

double OnetimeItemTask::apply() {
    const int turns = PuzzleOnetimeItemInfo::getAdditionalTurn(_itemId);
    if (turns == 0) return 0;
    playItemSound();
    // The scratch card gives them once; a resumed play may have them already.
    if (_itemId != ItemID::TURN_UP_COIN && !std::exchange(PuzzleOnetimeItemInfo::awaitsTurns, false)) return 0;
    if (PuzzlePlayInfo::stageData->isTimed()) {
        TimerLogic& timer = GameGlobal::timer;
        timer.addTimeByOnetimeItem(static_cast<unsigned>(PuzzleOnetimeItemInfo::getAdditionalSecond(_itemId)));
        const bool countsUp = PuzzleStageTypeInfo::isWeeklyNormal();
        GameGlobal::footer->updateSecond(countsUp ? timer.counter : static_cast<int>(timer.lifeCount()));
    } else {
        GameGlobal::turnLogic.addTimeByOnetimeItem(static_cast<unsigned>(turns));
        GameGlobal::footer->updateInfo();
        GameGlobal::footer->continueGame();
    }
    return 0;
}

void OnetimeItemTask::finish() {
    if (_itemId == ItemID::TURN_UP_COIN) PuzzleItemInfo::enableTurnUp = false;
    if (PuzzleOnetimeItemInfo::getAdditionalTurn(_itemId) > 0) StateSaveTask::save(GameStateData::ABNORMAL_END);
}
