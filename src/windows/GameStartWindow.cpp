#include "windows/GameStartWindow.h"

#include <algorithm>

#include "api/ApiUtil.h"
#include "api/ItemAPI.h"
#include "api/LifeAPI.h"
#include "api/StatusAPI.h"
#include "media/sound/VoiceUtil.h"
#include "media/texts/Names.h"
#include "session/GameManager.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"
#include "windows/GameStartWindowUtil.h"

namespace {

constexpr double WITHOUT_ITEMS = 90;  // the goals stand lower where no items follow
constexpr int START_SITUATION = 4;
constexpr std::array ONLY_FROM_ELSEWHERE = {10006, 10007, 10008};

}  // namespace

void WindowManager::showGameStartWindow(std::shared_ptr<LevelContext> level, OnResult onResult) {
    if (!isOpen(WindowId::GAME_START, onResult)) exchange<GameStartWindow>(std::move(onResult), std::move(level));
}

GameStartWindow::GameStartWindow(WindowManager& manager, std::shared_ptr<LevelContext> level)
    : BaseWindow(manager, WindowId::GAME_START, WindowType::MENU_GAME), _level(std::move(level)) {}

void GameStartWindow::_onInit() {
    const bool hasItems = ApiUtil::isTutorialCompleted();
    const double lower = hasItems ? 0 : WITHOUT_ITEMS;
    _stars.emplace(*this);
    _stars->updateRate(_level->maxStar, 0, false);
    addBitmapText("levelFont", StringBuilder::gameLevel(_level->levelID), localCenterX(), titleY() - 2);
    addStaticImage("window_game_start_condition_base", localCenterX(), 310 + lower);
    GameStartWindowUtil::getConditionItemList(*this, *GameManager::getLevelData(_level->levelID), true, lower);
    if (hasItems) {
        addStaticImage("window_game_start_label_item", localCenterX(), 408);
        buildItems();
    }
    addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_start_button_label_play", localCenterX(), buttonBottomY() + 8,
                          [this] { onPlay(); });
}

void GameStartWindow::buildItems() {
    _items.emplace(*this, ItemAPI::getInstance().getSituationItemList(START_SITUATION), localCenterX(), 425, false,
                   [this](int index, bool isSelected) { onItemTap(index, isSelected); });
    for (int i = 0; i < _items->count(); ++i) {
        const ItemContext& item = _items->getItemContext(i);
        if (item.totalCount > 0 && std::ranges::count(autoSelectedItemId, item.id) > 0) _items->selectArticle(i);
    }
}

void GameStartWindow::onItemTap(int index, bool isSelected) {
    if (!_startTouch) return;
    const ItemContext item = _items->getItemContext(index);
    if (isSelected) {
        _items->unselectArticle(index);
    } else if (item.totalCount > 0 || item.freeUse) {
        _items->selectArticle(index);
        if (static_cast<int>(_items->getSelectedItemContexts().size()) == _items->count()) VoiceUtil::selectItemVoice(_level->levelID);
    } else if (std::ranges::count(ONLY_FROM_ELSEWHERE, item.id) > 0) {
        _items->popBalloon(index);
    } else {
        manager().showPurchaseItemWindow(item.id, {*this, [this, id = item.id](bool isSubmitted) {
                                                       if (!isSubmitted) return;
                                                       std::vector<int> chosen = {id};
                                                       for (const ItemContext& other : _items->getSelectedItemContexts()) chosen.push_back(other.id);
                                                       _items->remove();
                                                       std::swap(chosen, autoSelectedItemId);
                                                       buildItems();
                                                       std::swap(chosen, autoSelectedItemId);
                                                   }});
    }
}

void GameStartWindow::onPlay() {
    if (LifeAPI::getInstance().getLife() == 0) return manager().showLifeWindow(false);
    StatusAPI& status = StatusAPI::getInstance();
    std::vector<ItemContext> items = _items ? _items->getSelectedItemContexts() : std::vector<ItemContext>();
    if (!items.empty()) {
        status.updateLatestStageFlaild(-1);
        return startGame(std::move(items));
    }
    const int trial = status.checkTryItem(_level->levelID);
    if (!_items || trial < 1 || trial > _items->count()) return startGame({});
    const ItemContext offered = _items->getItemContext(trial - 1);
    manager().showTryItemWindow(offered, {*this, [this, offered, trial](bool isSubmitted) {
                                              if (isSubmitted) {
                                                  StatusAPI::getInstance().useTryItem(trial);
                                                  startGame({offered});
                                              } else {
                                                  StatusAPI::getInstance().updateLatestStageFlaild(-1);
                                                  startGame({});
                                              }
                                          }});
}

void GameStartWindow::startGame(std::vector<ItemContext> items) {
    autoSelectedItemId.clear();
    requireClosing(true, std::move(items));
}

void GameStartWindow::_onFront(bool useTransition) {
    BaseWindow::_onFront(useTransition);
    IRootView::instance().showRanking(_level->levelID, useTransition);
}

void GameStartWindow::_onBack(bool useTransition) {
    BaseWindow::_onBack(useTransition);
    IRootView::instance().hideRanking(useTransition);
}
