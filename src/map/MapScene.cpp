#include "map/MapScene.h"

#include "api/ApiUtil.h"
#include "api/ExpiredMessageDestroyer.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/StatusAPI.h"
#include "api/StatusUpdater.h"
#include "assets/LoadMapAssetCommand.h"
#include "data/CheckPointContext.h"
#include "data/CoreConfig.h"
#include "data/ItemID.h"
#include "data/LevelContext.h"
#include "data/LevelResultContext.h"
#include "data/MapType.h"
#include "data/Param.h"
#include "data/SelfStatus.h"
#include "data/WeeklyStageResultContext.h"
#include "devkit/Func.h"
#include "map/ProgressRepair.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "net/DailyRoutineManager.h"
#include "net/TaskQueue.h"
#include "special/SpecialStageApiUtil.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"
#include "weekly/WeeklyApiUtil.h"
#include "windows/GameStartWindow.h"

namespace {

bool isOfMap(std::string_view gameStageType) {
    return gameStageType != GameStageType::SPECIAL_STAGE && !GameStageType::isWeekly(gameStageType);
}

void playMapMusic() {
    SoundManager::instance().playLoop("loop_map");
}

}  // namespace

CommandPtr MapScene::_implReady(const std::any&) {
    return CommandUtil::serial(false, *this, {[this](FunctionCommand& self) {
        Param::extraStageMode = StatusAPI::getInstance().getLastPlayStageMode() == 1;
        for (const auto atlas : {"Common", "ItemIcon"}) TextureManager::instance().loadTextureAtlas(atlas);
        const bool isBackFromFirstPlay =
            !Param::extraStageMode && _manager.oldSceneId() == SceneId::GAME && StatusAPI::getInstance().getNormalHeadMapID() == 0;
        if (!isBackFromFirstPlay) {
            ProgressRepair::normalHead();
            ProgressRepair::extraHeads();
        }
        MapGeometry::instance().create(LevelAPI::getMapAllList());
        _map = make<Map>(*this);
        addChild(_map->view());
        const int area = LevelAPI::getAreaID(StatusAPI::getInstance().getlastPlayLevelID());
        self.parent()->insert({std::make_shared<LoadMapAssetCommand>(area, true), [this, area] { _map->build(area); }});
    }});
}

CommandPtr MapScene::_implShow(bool useTransition, const std::any& arguments) {
    const auto end = arguments.has_value() ? std::any_cast<PlayEnd>(arguments) : PlayEnd();
    DailyRoutineManager::instance().startObservation(_manager);
    return CommandUtil::serial(false, *this, {isReadied() ? askServer() : getReady(), [this, end, useTransition](FunctionCommand& self) {
        setVisible(true);
        _map->stopScroll();
        IRootView::instance().hideRanking(useTransition);
        if (end.gameStageType.empty()) {
            showFromTitle(*self.parent(), useTransition);
        } else {
            showFromGame(*self.parent(), end, useTransition);
        }
    }});
}

// Tells it what it hasn't heard, and hears what is new.
CommandPtr MapScene::askServer() {
    return CommandUtil::serial(false, *this, {[] {
                                                  TaskQueue::getInstance().fromByOffline();
                                                  ExpiredMessageDestroyer::getInstance().execute();
                                              },
                                              StatusUpdater::instance().update(false)});
}

void MapScene::showFromTitle(CommandList& list, bool useTransition) {
    const auto last = LevelAPI::getInstance().getLevel(StatusAPI::getInstance().getlastPlayLevelID());
    list.insert({_map->getShowFromTitle(last.get(), useTransition), [this, useTransition] {
                     activateInterface(useTransition);
                     if (LifeAPI::getInstance().getLife() == 0) _manager.windowManager().showLifeWindow();
                     IRootView::instance().showBannerArea(useTransition);
                 }});
}

void MapScene::showFromGame(CommandList& list, const PlayEnd& end, bool useTransition) {
    tween::delayedCall(*this, 0.3, playMapMusic);
    const auto result = std::dynamic_pointer_cast<LevelResultContext>(end.result);
    const auto weekly = std::dynamic_pointer_cast<WeeklyStageResultContext>(end.result);
    const bool isNormal = isOfMap(end.gameStageType) && result;
    const auto level = isNormal ? LevelAPI::getInstance().getLevel(result->levelID) : nullptr;
    _rewards = isNormal ? make<AreaRewards>(_manager.windowManager(), *result) : nullptr;
    list.insert({_rewards ? _rewards->askForGift() : nullptr, _map->getShowFromGame(level.get(), useTransition),
                 isNormal ? std::make_shared<Func>(*this, [this, result](Func&) { showResult(result); }, *this, RESULT_WINDOW_CLOSED)
                          : nullptr,
                 [this, useTransition, isNormal, result, type = end.gameStageType] {
                     activateInterface(useTransition, type);
                     if (type == GameStageType::SPECIAL_STAGE && result) SpecialStageApiUtil::sendSpecialStageResult(result, _manager.windowManager());
                     if (isNormal && LifeAPI::getInstance().getLife() == 0) _manager.windowManager().showLifeWindow();
                     if (isNormal) IRootView::instance().showBannerArea(useTransition);
                 },
                 weekly ? WeeklyApiUtil::sendWeeklyStageResult(weekly, _manager.windowManager(), false) : nullptr});
}

void MapScene::activateInterface(bool useTransition, std::string_view gameStageType) {
    setTouchable(true);
    _map->startScroll();
    IRootView::instance().showHeader(useTransition);
    if (isOfMap(gameStageType)) IRootView::instance().showFooter(useTransition);
}

void MapScene::showResult(const std::shared_ptr<LevelResultContext>& result) {
    WindowManager& windows = _manager.windowManager();
    const auto updateCell = [this, result] {
        const auto level = LevelAPI::getInstance().getLevel(result->levelID);
        return level ? _map->updateContext(*level) : nullptr;
    };
    if (result->isCleared()) {
        windows.showGameClearedWindow(result, {*this, [this, result](bool isNext) { afterClear(*result, isNext); }});
    } else if (result->status == LevelResultType::RESET) {
        CommandUtil::serial(true, *this, {updateCell(), [this, result] { retryGame(result->levelID); }});
    } else {
        windows.showGameFailedWindow(result, {*this, [this, result, updateCell](bool isRetry) {
                                                  CommandUtil::serial(true, *this, {updateCell(), [this, result, isRetry] {
                                                                                        if (isRetry) {
                                                                                            retryGame(result->levelID);
                                                                                        } else {
                                                                                            dispatchEventWith(RESULT_WINDOW_CLOSED);
                                                                                        }
                                                                                    }});
                                              }});
    }
}

void MapScene::afterClear(const LevelResultContext& result, bool isNext) {
    WindowManager& windows = _manager.windowManager();
    const auto level = LevelAPI::getInstance().getLevel(result.levelID);
    const bool isFirstNormalClear = result.isFirstCleared && !result.isExtraStageMode;
    const auto next = LevelAPI::getFromMapID(level->nextMapID);
    const int head = ApiUtil::headMapIdFor(level->areaID);
    const bool isNew = next && !next->isOpened && !MapCellButton::getTouchable(*next, head);
    const bool isFirstClear = isFirstNormalClear && result.levelID == 0;

    CommandPtr items, starLevel;
    if (isFirstNormalClear && result.levelID == Param::LAST_TUTORIAL_LEVEL_ID) {
        GameStartWindow::autoSelectedItemId.push_back(ItemID::GRATE_COIN);
        items = std::make_shared<WindowShowCommand>(*this, [&windows](OnResult onResult) {
            windows.showReleaseItemWindow({windows, [&windows, onResult](bool isSubmitted) {
                                               isSubmitted ? windows.showShopWindow(onResult) : onResult(false);
                                           }});
        });
    }
    if (result.isStarLevelUp) {
        starLevel = std::make_shared<WindowShowCommand>(*this, [&windows](OnResult onResult) {
            windows.showStarLevelUpWindow(SelfStatus::getInstance().getStarLevel(), onResult);
        });
    }
    CommandPtr wayOn;
    if (_rewards->endsHarderArea()) {
        wayOn = CommandUtil::serial(false, *this, {_rewards->celebrateHarderArea(), [this] { dispatchEventWith(RESULT_WINDOW_CLOSED); }});
    } else {
        wayOn = openCellButton(level->nextMapID,
                               {.openGameStartWindow = isNew && isNext, .event = RESULT_WINDOW_CLOSED, .isFirstClear = isFirstClear});
    }
    CommandUtil::serial(true, *this, {items, _map->updateContext(*level), starLevel, _rewards->openHarderStages(), _rewards->winSkin(), wayOn,
                                      [this] { _rewards->showOpenedArea(); }});
}

void MapScene::retryGame(int levelId) {
    WindowManager& windows = _manager.windowManager();
    CommandPtr lives;
    if (LifeAPI::getInstance().getLife() == 0) {
        lives = std::make_shared<WindowShowCommand>(
            *this, [&windows](OnResult onResult) { windows.showLifeWindow(true, WindowType::MODAL, onResult); });
    }
    CommandUtil::serial(true, *this, {lives, [this, &windows, levelId] {
                                          const auto level = LevelAPI::getInstance().getLevel(levelId);
                                          windows.showGameStartWindow(level, {*this, [this, level](bool isSubmitted, const std::any& items) {
                                                                                  if (isSubmitted) {
                                                                                      startPlay(level, items);
                                                                                  } else {
                                                                                      dispatchEventWith(RESULT_WINDOW_CLOSED);
                                                                                  }
                                                                              }});
                                      }});
}

void MapScene::startPlay(const std::shared_ptr<LevelContext>& level, const std::any& items) {
    const auto* chosen = std::any_cast<std::vector<ItemContext>>(&items);
    _manager.gotoGameScene({.level = level, .items = chosen ? *chosen : std::vector<ItemContext>()});
}

void MapScene::notifyLevelTap(const std::shared_ptr<LevelContext>& level) {
    _manager.windowManager().showGameStartWindow(level, {*this, [this, level](bool isSubmitted, const std::any& items) {
                                                             if (isSubmitted) return startPlay(level, items);
                                                             playMapMusic();
                                                             IRootView& root = IRootView::instance();
                                                             root.showHeader();
                                                             root.showBannerArea();
                                                             root.showFooter();
                                                         }});
}

void MapScene::notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint) {
    checkAndOpenUnlockWindow(checkPoint->checkPointID, {.openGameStartWindow = true});
}

void MapScene::notifyAreaButtonTap(int areaId, std::optional<bool> isExtraStageMode) {
    IRootView& root = IRootView::instance();
    root.hideBannerArea();
    CommandUtil::serial(true, *this, {_map->getGotoSpecifiedArea(areaId, true, isExtraStageMode), [&root] { root.showBannerArea(); }});
}

int MapScene::getCurrentAreaID() const {
    return _map ? _map->shownAreaId() : -1;
}

void MapScene::updateCurrentMap() {
    if (_map) _map->updateCurrentMap();
}

CommandPtr MapScene::openCellButton(int mapId, Advance advance) {
    return CommandUtil::serial(false, *this, {[this, mapId, advance](FunctionCommand& self) mutable {
        const auto point = LevelAPI::getFromMapID(mapId);
        if (!point) {
            if (mapId != CoreConfig::MAX_HEAD_MAP_ID + 1) return finish(advance);
            return _manager.windowManager().showGameAllClearedWindow({*this, [this, advance] { finish(advance); }});
        }
        const bool isLevel = point->mapType == MapType::LEVEL, passesGate = Param::extraStageMode && !isLevel;
        const bool isNew = advance.isFirstClear || !MapCellButton::getActived(*point, ApiUtil::headMapIdFor(point->areaID));
        advance.openGameStartWindow |= advance.isFirstClear;
        if (!advance.openGameStartWindow && !isNew && !passesGate) return finish(advance);

        IRootView::instance().hideHeader();
        if (isNew || passesGate) _map->hidePlayerProgress();
        const auto open = [this, point, isNew](FunctionCommand& step) {
            if (!isNew) return;
            if (const auto level = std::dynamic_pointer_cast<LevelContext>(point)) LevelAPI::getInstance().openLevel(level->levelID);
            StatusAPI::getInstance().setHeadMapID(point->mapID);
            SelfStatus::getInstance().setRecoveryCheckpointId(-1);
            _map->showPlayerProgress(point->mapID);
            step.parent()->insert({_map->updateContext(*point)});
        };
        self.parent()->insert({_map->getMoveToSpecifiedLevel(*point), open, 0.5, [this, point, advance] { arrive(point, advance); }});
    }});
}

void MapScene::arrive(const std::shared_ptr<IMapContext>& point, Advance advance) {
    IRootView::instance().showHeader();
    const auto level = std::dynamic_pointer_cast<LevelContext>(point);
    if (!level) {
        checkAndOpenUnlockWindow(dynamic_cast<const CheckPointContext&>(*point).checkPointID, advance);
    } else if (!Param::extraStageMode && level->levelID == Param::OPEN_WEEKLY_STAGE_CLEARED_LEVEL_ID + 1) {
        _manager.windowManager().showWeeklyOpenWindow();
        finish(advance);
    } else if (advance.openGameStartWindow) {
        _manager.windowManager().showGameStartWindow(level, {*this, [this, level, advance](bool isSubmitted, const std::any& items) {
                                                                 if (isSubmitted) return startPlay(level, items);
                                                                 if (advance.event == EventType()) activateInterface(true);
                                                                 finish(advance);
                                                             }});
    } else {
        finish(advance);
    }
}

void MapScene::checkAndOpenUnlockWindow(int checkPointId, Advance advance) {
    LevelAPI& levels = LevelAPI::getInstance();
    const auto checkPoint = levels.getCheckPoint(checkPointId);
    const auto goOn = [this, checkPointId, advance] {
        const auto now = LevelAPI::getInstance().getCheckPoint(checkPointId);
        if (!now->isOpened) return finish(advance);
        CommandUtil::serial(true, *this, {_map->updateContext(*now), openCellButton(now->nextMapID, advance)});
    };
    if (checkPoint->isOpened) {
        if (!Param::extraStageMode) return finish(advance);
        advance.openGameStartWindow = true;
        return openCellButton(checkPoint->nextMapID, advance)->execute();
    }
    ApiUtil::checkAndOpenUnlockWindow(checkPointId, _manager.windowManager(), {*this, goOn});
}

CommandPtr MapScene::_implHide(bool useTransition, const std::any& arguments) {
    return CommandUtil::serial(false, *this, {[this, useTransition, arguments](FunctionCommand& self) {
                                                  setTouchable(false);
                                                  if (!isReadied()) return;
                                                  _map->stopScroll();
                                                  IRootView& root = IRootView::instance();
                                                  root.hideHeader();
                                                  root.hideBannerArea();
                                                  root.hideFooter();
                                                  const auto* setup = std::any_cast<PlaySetup>(&arguments);
                                                  if (!setup) return;
                                                  const auto level = std::dynamic_pointer_cast<LevelContext>(setup->level);
                                                  self.parent()->insert({_map->getHideToGame(level.get(), useTransition)});
                                              },
                                              [this] { setVisible(false); }});
}
