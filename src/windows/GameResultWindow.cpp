#include "windows/GameResultWindow.h"

#include "media/TextureManager.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"

ScorePanel::ScorePanel() : _plate(TextureManager::instance().createImage("window_game_common_score_base")), _score(ScoreText::TYPE_GAME) {
    setTouchable(false);
    addChild(*_plate);
    addChild(_score);
    setPivot(_plate->width() / 2, _plate->height() / 2);
}

GameResultWindow::GameResultWindow(WindowManager& manager, std::string_view windowId, std::shared_ptr<LevelResultContext> result)
    : BaseWindow(manager, windowId, WindowType::MENU_GAME), _result(std::move(result)) {}

void GameResultWindow::addScore(double y) {
    addStaticImage("window_game_common_label_score", localCenterX(), y - 62);
    _score = &addEntity(make<ScorePanel>(), localCenterX(), y);
}

void GameResultWindow::_onReady(bool) {
    if (_score) _score->count(_result->score);
}

// It runs once before the window is shown, too.
void GameResultWindow::_onLeave(bool useTransition) {
    if (_score && useTransition) _score->count(0);
}

void GameResultWindow::_onFront(bool useTransition) {
    BaseWindow::_onFront(useTransition);
    IRootView::instance().showRanking(_result->levelID, useTransition);
}

void GameResultWindow::_onBack(bool useTransition) {
    BaseWindow::_onBack(useTransition);
    IRootView::instance().hideRanking(useTransition);
}
