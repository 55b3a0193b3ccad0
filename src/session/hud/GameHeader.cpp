/*
 * Runs the top row of buttons and turns taps into item use, settings or the shop. Taps lead to the
 * game cycle or to a window, and a window's answer comes back through a callback. Using an item or
 * opening the shop first locks the row with enableUI(0); the general unlocking is left to a later
 * enableUI(1) from outside. Counts are drawn from PuzzleItemInfo, so updateItems has to follow a
 * change there.
 */
#include "session/hud/GameHeader.h"

#include <algorithm>
#include <string>
#include <utility>

#include "api/ItemAPI.h"
#include "data/ItemID.h"
#include "puzzle/model/FieldData.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/model/GameSubTextureID.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "puzzle/model/PuzzleOnetimeItemInfo.h"
#include "puzzle/model/PuzzlePlayInfo.h"
#include "puzzle/model/PuzzleRetryInfo.h"
#include "puzzle/model/PuzzleScoreInfo.h"
#include "puzzle/model/PuzzleStageTypeInfo.h"
#include "puzzle/model/PuzzleTutorialInfo.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "session/GameManager.h"
#include "session/hud/HudParts.h"
#include "ui/FramesGateway.h"

namespace {

// Whether something is at stake, so that leaving is giving up.
bool isGiveUp() {
    // One reason is enough: a weekly stage counts as at stake even with no money earned.
    return PuzzleScoreInfo::totalScore() > 0 || PuzzleItemInfo::isUsedItem() || PuzzleStageTypeInfo::isWeekly() ||
           PuzzleOnetimeItemInfo::existItem() || PuzzleRetryInfo::enabled();
}

}  // namespace

void GameHeader::_initialized() {
    addButton(_configBtn, Texture::region(hudParts::picture(GameSubTextureID::HEADER_CONFIG), {0, 0, 68, 68}), {49, 37},
              &GameHeader::openSettings);
    addButton(_shuffleBtn, hudParts::picture(GameSubTextureID::HEADER_ITEM2), {440, 35}, &GameHeader::useShuffle);
    _shuffleCount.moveTo(480, 49);
    GameGlobal::bgBase->addChild(_shuffleCount);
    addButton(_flipBtn, hudParts::picture(GameSubTextureID::HEADER_ITEM1), {550, 35}, &GameHeader::useFlipCoin);
    // Gets no place here, because updateItems moves it according to its digits.
    GameGlobal::bgBase->addChild(_flipCount);
    addButton(_openShopBtn, hudParts::picture(GameSubTextureID::HEADER_SHOP), {582, 48}, &GameHeader::openShop);
    // The numbers lie over or near the buttons and must not catch their taps.
    for (BitmapText* count : {&_shuffleCount, &_flipCount}) count->setTouchable(false);
}

void GameHeader::addButton(PuzzleHeaderBtn& button, TexturePtr picture, Point place, void (GameHeader::*onTap)()) {
    button.initialize();
    button.setTexture(std::move(picture));
    button.moveTo(place.x, place.y);
    button.tapSoundId = "effect_submit_0";
    button.setTouchable(true);
    button.addEventListener(ButtonEvent::TAP, *this, onTap);
    GameGlobal::bgBase->addChild(button);
}

void GameHeader::updateItems() {
    const bool isPlain = PuzzleTutorialInfo::isPlayingTutorial || PuzzleStageTypeInfo::isWeekly();
    const unsigned shuffles = PuzzleItemInfo::shuffleItemNum;
    const unsigned coins = PuzzleItemInfo::flipCoinItemNum;

    _shuffleCount.setText("x" + std::to_string(shuffles));
    for (DisplayObject* part :
         {static_cast<DisplayObject*>(&_shuffleBtn), static_cast<DisplayObject*>(&_shuffleCount)}) {
        // Shuffles vanish when used up, whereas the flip button stays and the shop button joins it
        // at 0 coins.
        part->setVisible(!isPlain && shuffles > 0);
    }

    // Capped at 999 to bound the width. "x99" has three characters and keeps full size; "x100" has
    // four and is shrunk and moved.
    const std::string count = "x" + std::to_string(std::min(coins, 999U));
    const bool isLong = count.size() > 3;
    _flipCount.setText(count);
    _flipCount.setScale(isLong ? 0.9 : 1);
    _flipCount.moveTo(isLong ? 525 : 520, isLong ? 33 : 29);
    _flipCount.setVisible(!isPlain && coins > 0);
    _flipBtn.setVisible(!isPlain);
    _openShopBtn.setVisible(!isPlain && coins == 0);

    // In a tutorial, settings are offered only from level 1 on.
    _configBtn.setVisible(!PuzzleTutorialInfo::isPlayingTutorial || PuzzlePlayInfo::stageData->level > 0);
}

void GameHeader::enableUI(unsigned index) {
    // 0 locks and 1 unlocks; other values change nothing.
    if (index > 1) return;
    const bool isEnabled = index == 1;
    _configBtn.setTouchable(isEnabled);
    _openShopBtn.setTouchable(isEnabled);
    // Without items these two stay as they are.
    if (!isEnabled || PuzzleItemInfo::flipCoinItemNum > 0) _flipBtn.setTouchable(isEnabled);
    // Locking ignores the count. Unlocking with 0 shuffles leaves the button locked.
    if (!isEnabled || PuzzleItemInfo::shuffleItemNum > 0) _shuffleBtn.setTouchable(isEnabled);
}

void GameHeader::openSettings() {
    // Worked out once and handed to the window as well as to the answer, so what the player is
    // told and what leaving does agree even if the state changes in between.
    const bool isAtStake = isGiveUp();
    FramesGateway::instance().openSettingWindow(
        OnResult(*this, [this, isAtStake](bool isSubmitted) { closeSettings(isSubmitted, isAtStake); }), isAtStake);
}

void GameHeader::closeSettings(bool isLeaving, bool isAtStake) {
    // Staying resumes the cycle. Leaving does not, and locks the row after the give-up or cancel.
    if (!isLeaving) {
        _cycle.resume();
        return;
    }
    if (isAtStake) {
        GameManager::instance().giveUpGame();
    } else {
        GameManager::instance().cancelGame();
    }
    enableUI(0);
}

void GameHeader::useShuffle() {
    useItem(GameCycle::Item::SHUFFLE, ItemID::SHUFFLE_CARD);
}

void GameHeader::useFlipCoin() {
    // With no piece to flip the tap does nothing: the row stays unlocked and no coin is spent.
    if (FieldData::getExistRollPieceNum() > 0) useItem(GameCycle::Item::FLIP, ItemID::FLIP_COIN);
}

void GameHeader::useItem(GameCycle::Item item, int itemId) {
    // Locked ahead of the cycle's call, so a second tap can't start another item and anything the
    // cycle does to the row stands.
    enableUI(0);
    // The item is counted as used only if the cycle accepts it.
    if (_cycle.useItem(item)) {
        PuzzleItemInfo::useItem(ItemAPI::getInstance().getItem(itemId));
        updateItems();
    }
}

void GameHeader::openShop() {
    enableUI(0);
    // Also when it was given up: an answer that was lost may have given them.
    FramesGateway::instance().openPurchaseItemWindow({*this, [this] { takeBoughtCoins(); }}, ItemID::FLIP_COIN);
}

void GameHeader::takeBoughtCoins() {
    const unsigned owned = ItemAPI::getInstance().getItem(ItemID::FLIP_COIN).totalCount;
    // Coins used in this play are taken off the total: 5 owned and 2 used leave 3. The minimum
    // keeps the unsigned difference from wrapping, so 2 owned and 3 used give 0.
    const unsigned left = owned - std::min(owned, PuzzleItemInfo::getUseCount(ItemID::FLIP_COIN));
    // Stores the new count and compares the old one; if nothing changed, there is nothing to
    // redraw or save.
    if (std::exchange(PuzzleItemInfo::flipCoinItemNum, left) == left) return;
    updateItems();
    // enableUI(1) skips this button while there are no coins, so it has to be unlocked here once
    // they arrive.
    _flipBtn.setTouchable(true);
    StateSaveTask::save(GameStateData::ABNORMAL_END);
}
