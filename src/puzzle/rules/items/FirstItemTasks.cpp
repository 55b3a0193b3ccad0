/*
 * Builds the tasks for the items that act in the opening of a play. ofThePlay() goes through the
 * list of first items twice, and taskOf() picks the task for each one that is on. Each task shows
 * its cut-in, then acts in apply(), which gives the seconds to wait before finish(). Items that
 * change the play are switched off and the state is saved, in apply() or in finish().
 */
#include "puzzle/rules/items/FirstItemTasks.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "data/ItemID.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/FirstItem.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/PieceMode.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleVoiceInfo.h"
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

// Null if no coin is left to draw.
BasicPiece* drawCoin() {
    return dynamic_cast<BasicPiece*>(FieldData::getExistRandomPiece(PieceMode::NORMAL_MODE));
}

// It has acted, and a resumed play doesn't repeat it.
void switchOff(bool& item) {
    item = false;
    StateSaveTask::save(GameStateData::ABNORMAL_END);
}

void changeColor(Piece& piece, int colorId, double delay) {
    tween::serial({tween::wait(delay), tween::to(piece, {tween::scaleX(0)}, 0.2, easing::expoIn),
                   tween::call(piece, [&piece, colorId] { piece.changeColor(colorId); }),
                   tween::to(piece, {tween::scaleX(1)}, 0.2, easing::expoOut)})
        ->play();
}

// Three coins become double bills.
class MoneyCoinTask : public ItemTask {
protected:
    TweenPtr cutin() override { return showFirstItem(ItemID::MONEY_COIN); }

    double apply() override {
        // Each coin is drawn only after the one before has been handed to updateBill2(). Sound and
        // change share their delay: 0, 0.15, 0.3.
        for (int i = 0; i < PuzzleItemInfo::BILL_ITEM_NUM; ++i) {
            playItemSound(0.15 * i);
            GameGlobal::puzzle->updateBill2(drawCoin(), true, -1, 0.15 * i);
        }
        switchOff(PuzzleItemInfo::enableBillItem);
        return 0.4;
    }
};

// A coin becomes a great person.
class GreatCoinTask : public ItemTask {
protected:
    // Drawn before the cut-in, which shows the coin's color; apply() then turns this same coin.
    void prepare() override { _coin = drawCoin(); }

    TweenPtr cutin() override {
        return GameGlobal::cutInEffect->showFirstItem(ItemID::GRATE_COIN,
                                                      _coin ? _coin->colorId : PuzzleVoiceInfo::personIndex);
    }

    double apply() override {
        playItemSound();
        GameGlobal::puzzle->updatePerson(_coin);
        switchOff(PuzzleItemInfo::enablePersonItem);
        return 0;
    }

private:
    BasicPiece* _coin = nullptr;
};

// The second most frequent color takes the most frequent one.
class SpecialColorCoinTask : public ItemTask {
protected:
    TweenPtr cutin() override { return showFirstItem(ItemID::SPECIAL_COLOR_COIN); }

    double apply() override {
        constexpr double SPEED = 2000, SETTLING = 0.25;
        playItemSound(0.1);
        const auto colors = FieldData::getExistColorArray();
        // No piece has a second color, so there is nothing to change. The item is still used up,
        // in finish().
        if (colors[1].num == 0) return 0;
        double last = 0;
        for (Piece* piece : FieldData::getPieceByColor(colors[1].colorId)) {
            if (FieldData::isCounted(*piece)) {
                // The change spreads out from the origin: a piece at (600, 800) is 1000 away and
                // starts after 0.5.
                const double delay = std::hypot(piece->x(), piece->y()) / SPEED;
                changeColor(*piece, colors[0].colorId, delay);
                last = std::max(last, delay);
            }
        }
        // Counted from the start of the last change, whose color swaps after 0.2, so the swap is
        // done when finish() saves.
        return last + SETTLING;
    }

    // Not in apply(), as the colors change in tweens that are still running when it returns.
    void finish() override { switchOff(PuzzleItemInfo::enableReduceColor); }
};

// Null where there is nothing to do.
CommandPtr taskOf(const FirstItem& item) {
    switch (item.id) {
    case ItemID::MONEY_COIN: return std::make_shared<MoneyCoinTask>();
    case ItemID::GRATE_COIN: return std::make_shared<GreatCoinTask>();
    case ItemID::SPECIAL_COLOR_COIN:
        // The task needs a second color to work on.
        return PuzzlePlayInfo::stageData->colorNum > 1 ? std::make_shared<SpecialColorCoinTask>() : nullptr;
    // Any other item shows its cut-in, and adds turns or seconds if it has some.
    default: return std::make_shared<OnetimeItemTask>(item.id);
    }
}

}  // namespace

// What can be bought comes first, then the scratch card's item, and the other prizes last.
CommandItems firstItemTasks::ofThePlay() {
    CommandItems tasks;
    const auto add = [&tasks](bool arePrizes) {
        for (const FirstItem& item : FirstItem::all()) {
            if (!*item.isOn || item.isPrize != arePrizes) continue;
            if (CommandPtr task = taskOf(item)) tasks.push_back(std::move(task));
        }
    };
    add(false);
    if (PuzzleOnetimeItemInfo::existItem()) {
        tasks.push_back(std::make_shared<OnetimeItemTask>(PuzzleOnetimeItemInfo::itemId));
    }
    add(true);
    return tasks;
}

TweenPtr OnetimeItemTask::cutin() {
    return showFirstItem(_itemId);
}

double OnetimeItemTask::apply() {
    const int turns = PuzzleOnetimeItemInfo::getAdditionalTurn(_itemId);
    // Without turns to add, the cut-in was all there is to it.
    if (turns == 0) return 0;
    playItemSound();
    // The scratch card gives them once; a resumed play may have them already.
    if (_itemId != ItemID::TURN_UP_COIN && !std::exchange(PuzzleOnetimeItemInfo::awaitsTurns, false)) return 0;
    if (PuzzlePlayInfo::stageData->isTimed()) {
        TimerLogic& timer = GameGlobal::timer;
        timer.addTimeByOnetimeItem(static_cast<unsigned>(PuzzleOnetimeItemInfo::getAdditionalSecond(_itemId)));
        // The footer shows the counter where time counts up, and what is left of it otherwise.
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
    // Saved last, so that the cleared switch and the added turns are part of it.
    if (PuzzleOnetimeItemInfo::getAdditionalTurn(_itemId) > 0) StateSaveTask::save(GameStateData::ABNORMAL_END);
}
