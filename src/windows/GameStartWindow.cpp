/*
 * Shows the start window of a level and settles which items go into the play. Building it fills in
 * stars, goals and the choice of items from the shared level context. A tap on the play button
 * passes the check for lives, then the chosen items, then perhaps an item to try, and ends in
 * startGame, which hands the items back as the result. The ranking of the level is shown through
 * the root view while the window is in front and hidden when it goes back.
 */
#include "windows/GameStartWindow.h"

#include "api/ApiUtil.h"
#include "api/LifeAPI.h"
#include "api/StatusAPI.h"
#include "media/texts/Names.h"
#include "session/GameManager.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"
#include "windows/GameStartWindowUtil.h"

namespace {

constexpr double WITHOUT_ITEMS = 90;  // the goals stand lower where no items follow

}  // namespace

void WindowManager::showGameStartWindow(std::shared_ptr<LevelContext> level, OnResult onResult) {
    if (!answerIfOpen(WindowId::GAME_START, onResult)) exchange<GameStartWindow>(std::move(onResult), std::move(level));
}

GameStartWindow::GameStartWindow(WindowManager& manager, std::shared_ptr<LevelContext> level)
    : BaseWindow(manager, WindowId::GAME_START, WindowType::MENU_GAME), _level(std::move(level)) {}

void GameStartWindow::_onInit() {
    const double lower = ApiUtil::isTutorialCompleted() ? 0 : WITHOUT_ITEMS;
    _stars.emplace(*this, RateStar::Look{.level = _level->levelID});
    _stars->updateRate(_level->maxStar, 0, false);
    addBitmapText("levelFont", StringBuilder::gameLevel(_level->levelID), localCenterX(), titleY());
    addStaticImage("window_game_start_condition_base", localCenterX(), 310 + lower);
    if (lower > 0) addStaticImage("window_common_tobbin_glad", localCenterX(), 267).setScale(0.85);
    GameStartWindowUtil::getConditionItemList(*this, *GameManager::getLevelData(_level->levelID), true, lower);
    _items.emplace(*this, StartItems::Cheer{.level = _level->levelID}, autoSelectedItemId);
    addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_start_button_label_play", localCenterX(),
                          buttonBottomY() + 8, [this] { onPlay(); });
}

void GameStartWindow::onPlay() {
    // Without a life nothing is submitted; the tap only leads to the offer of more.
    if (LifeAPI::getInstance().getLife() == 0) return GameStartWindowUtil::offerLives(manager());
    std::vector<ItemContext> items = _items->getChosen();
    // A trial is looked for only when the player has chosen nothing himself. The number is passed
    // on less one, so 2 looks for 1 and 0 looks for -1; where nothing is found, the play starts
    // with the items as chosen.
    const int trial = items.empty() ? StatusAPI::getInstance().checkTryItem(_level->levelID) : 0;
    const ItemContext* tile = _items->find(trial - 1);
    if (!tile) return startGame(std::move(items));
    // A copy, so that the mark of the trial stays off the tile and the answer can use it after
    // this method has returned.
    ItemContext offered = *tile;
    offered.trial = trial;
    manager().showTryItemWindow(offered, OnResult(*this, [this, offered](bool isSubmitted) {
                                    startGame(isSubmitted ? std::vector{offered} : std::vector<ItemContext>());
                                }));
}

void GameStartWindow::startGame(std::vector<ItemContext> items) {
    // An answer or a second tap may come when the window is already on its way out; it must not
    // lead on twice.
    if (isClosing()) return;
    autoSelectedItemId.clear();
    leadOn(std::move(items));
}

void GameStartWindow::_onFront(bool useTransition) {
    BaseWindow::_onFront(useTransition);
    IRootView::instance().showRanking(_level->levelID, useTransition);
}

void GameStartWindow::_onBack(bool useTransition) {
    BaseWindow::_onBack(useTransition);
    IRootView::instance().hideRanking(useTransition);
}
