/*
 * Holds what won and lost plays share: a title and score that derived windows add in their own
 * _onInit, and a ranking in the root view. Being ready counts the score up, leaving counts it
 * down. The ranking comes and goes as the window moves to the front or back. Each step looks at
 * isSpecialStage where events differ from the map.
 */
#include "windows/GameResultWindow.h"

#include "api/SpecialStageAPI.h"
#include "media/SpecialStageTextureManager.h"
#include "media/TextureManager.h"
#include "media/texts/Names.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"

ScorePanel::ScorePanel()
    : _plate(TextureManager::instance().createImage("window_game_common_score_base")), _score(ScoreText::TYPE_GAME) {
    setTouchable(false);
    addChild(*_plate);
    addChild(_score);
    _score.setScore(0);
    // Centres the panel on its plate, so addScore can give the middle of the window as its place.
    setPivot(_plate->width() / 2, _plate->height() / 2);
}

void ScorePanel::count(double score, double sec) {
    // The plate depends on the final sum, not on the number being shown: 9,999 keeps the ordinary
    // one, 10,000 gets the bright one at the start of the count. Counting to 0 brings the ordinary
    // one back.
    const bool reachesHighGroup = score >= 10'000;  // whose unit is bright then
    _plate->setTexture(TextureManager::instance().getTexture(reachesHighGroup ? "window_game_common_score_base_high"
                                                                              : "window_game_common_score_base"));
    _score.startMotion(score, sec);
}

GameResultWindow::GameResultWindow(WindowManager& manager, std::string_view windowId,
                                   std::shared_ptr<LevelResultContext> result)
    : BaseWindow(manager, windowId, WindowType::MENU_GAME), _result(std::move(result)) {}

void GameResultWindow::addTitle() {
    if (_result->isSpecialStage) {
        addEntity(SpecialStageTextureManager::instance().createLevelTitleImage(_result->levelID), localCenterX(),
                  titleY());
    } else {
        addBitmapText("levelFont", StringBuilder::gameLevel(_result->levelID), localCenterX(), titleY());
    }
}

void GameResultWindow::addScore(double y) {
    addStaticImage("window_game_common_label_score", localCenterX(), y - 62);
    // The window owns the panel. The pointer stays null in a window that never calls addScore,
    // hence the checks before each count.
    _score = &addEntity(make<ScorePanel>(), localCenterX(), y);
}

void GameResultWindow::_onReady(bool) {
    if (_score) _score->count(_result->score);
}

// The ranking of a level of the map has come with the window.
void GameResultWindow::_showedParts() {
    // By now another window may lie in front; the ranking would then appear over it.
    if (_result->isSpecialStage && isInFront()) showRanking(true);
}

void GameResultWindow::showRanking(bool useTransition) {
    IRootView& root = IRootView::instance();
    if (!_result->isSpecialStage) return root.showRanking(_result->levelID, useTransition);
    // Fetched on each call, so a window that comes back to the front shows the present progress.
    const auto progress = SpecialStageAPI::getInstance().getProgressContext(_result->courseID, _result->levelID);
    root.showSpecialStageRanking(_result->levelID, _result->eventStartStageId, progress, useTransition);
}

// It runs once before the window is shown, too.
void GameResultWindow::_onLeave(bool useTransition) {
    if (_score && useTransition) _score->count(0);
}

void GameResultWindow::_onFront(bool useTransition) {
    BaseWindow::_onFront(useTransition);
    showRanking(useTransition);
}

void GameResultWindow::_onBack(bool useTransition) {
    BaseWindow::_onBack(useTransition);
    // The ranking belongs to the root view and not to this window, so it would stay visible if it
    // were not hidden here.
    IRootView::instance().hideRanking(useTransition);
}
