/*
 * Runs the map scene as lists of commands that go step by step. Getting ready settles the stage
 * mode, repairs the progress where due, refills the geometry and builds the area of the last
 * played level once its assets are loaded. Showing then splits on the stage type of the finished
 * play: an empty one means that the player comes from the title, any other that a play has to be
 * followed up. Both ways lead to activateInterface(), which gives back the touch that hiding took
 * away.
 */
#include "map/MapScene.h"

#include "api/ApiUtil.h"
#include "api/ExpiredMessageDestroyer.h"
#include "api/ItemAPI.h"
#include "api/LevelAPI.h"
#include "api/LifeAPI.h"
#include "api/StatusAPI.h"
#include "api/StatusUpdater.h"
#include "api/UserAPI.h"
#include "assets/LoadMapAssetCommand.h"
#include "data/CheckPointContext.h"
#include "data/SelfStatus.h"
#include "data/WeeklyStageResultContext.h"
#include "data/tables/EndedPlay.h"
#include "map/OnceADay.h"
#include "map/ProgressRepair.h"
#include "media/TextureManager.h"
#include "media/sound/SoundManager.h"
#include "net/DailyRoutineManager.h"
#include "net/TaskQueue.h"
#include "platform/drawing/PictureMemory.h"
#include "platform/flow/Clock.h"
#include "social/QarvelAdController.h"
#include "special/SpecialStageApiUtil.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyApiUtil.h"

namespace {

bool isOfMap(std::string_view gameStageType) {
    return gameStageType != GameStageType::SPECIAL_STAGE && !GameStageType::isWeekly(gameStageType);
}

// Who comes from the title while the result of his last play was never told comes from that play.
PlayEnd untoldPlay() {
    const std::shared_ptr<IContext> result = EndedPlay::latest();
    // The empty stage type of this default is what _implShow() takes as coming from the title.
    if (!result) return {};
    const auto* const level = dynamic_cast<const LevelResultContext*>(result.get());
    return {std::string(!level                  ? GameStageType::WEEKLY_STAGE
                        : level->isSpecialStage ? GameStageType::SPECIAL_STAGE
                                                : GameStageType::NORMAL_STAGE),
            result};
}

// Events and the week change overnight, also for who leaves the map open.
void hearOfTheDay() {
    StatusUpdater& updater = StatusUpdater::instance();
    // The banners come as a second step, so that they are refreshed after the update and not
    // beside it.
    CommandUtil::serial(true, updater, updater.update(false), [] { IRootView::instance().updateBanners(); });
}

void playMapMusic() {
    SoundManager::instance().playLoop("loop_map", true, 1);  // once the other music has faded
}

}  // namespace

CommandPtr MapScene::_implReady(const std::any&) {
    return CommandUtil::serial(false, *this, [this](FunctionCommand& self) {
        // The mode is set before anything else, because the check for the first play below already
        // reads it.
        Param::extraStageMode = StatusAPI::getInstance().getLastPlayStageMode() == 1;
        for (const auto atlas : {"Common", "ItemIcon"}) TextureManager::instance().loadTextureAtlas(atlas);
        // The repair is left out only when all three hold: normal mode, coming from the game
        // scene, and a normal head that is still 0.
        const bool isBackFromFirstPlay = !Param::extraStageMode && _manager.oldSceneId() == SceneId::GAME &&
                                         StatusAPI::getInstance().getNormalHeadMapID() == 0;
        if (!isBackFromFirstPlay) {
            progressRepair::normalHead();
            progressRepair::extraHeads();
        }
        MapGeometry::instance().create(LevelAPI::getMapAllList());
        _map = make<Map>(*this);
        addChild(_map->view());
        // WayOn is handed a way back to activateInterface(), so that it can free the map again
        // without knowing the scene.
        _wayOn = make<WayOn>(*_map, _manager, [this](bool useTransition) { activateInterface(useTransition); });
        DailyRoutineManager::instance().registerJob(hearOfTheDay, DailyRoutineManager::Day::SERVER);
        const int area = LevelAPI::getAreaID(StatusAPI::getInstance().getlastPlayLevelID());
        // Building waits in then() until the assets of the area are loaded. The area is captured
        // by value, as this step has ended by then.
        self.then(std::make_shared<LoadMapAssetCommand>(area, true), [this, area] {
            _map->build(area);
            pictureMemory::fetchForLater(2);  // for the way to another area
        });
    });
}

CommandPtr MapScene::_implShow(bool useTransition, const std::any& arguments) {
    auto end = argument<PlayEnd>(arguments).value_or(PlayEnd());
    // An argument without a stage type may still hide a play whose result was never told. Only if
    // that search also comes back empty does the title path apply.
    if (end.gameStageType.empty()) end = untoldPlay();
    DailyRoutineManager::instance().startObservation(_manager);
    // Whether this is the first show is noted now, since getReady() will have changed the answer
    // by the time the last step runs.
    const bool isFromTitle = end.gameStageType.empty(), isFirstShow = !isReadied();
    return CommandUtil::serial(
        false, *this, [] { IRootView::instance().setCovered(true); },
        isFirstShow   ? getReady()
        : isFromTitle ? nullptr
                      : hearNews(),
        [this, end, isFromTitle, isFirstShow, useTransition](FunctionCommand& self) {
            _map->updateFriendProgress();
            setVisible(true);
            IRootView::instance().setCovered(false);
            _map->stopScroll();
            IRootView::instance().hideRanking(useTransition);
            // The steps that follow are put into the parent list, the one that is running now, so
            // the show isn't finished until they are.
            isFromTitle ? showFromTitle(*self.parent(), useTransition)
                        : showFromGame(*self.parent(), end, isFirstShow, useTransition);
        });
}

// Tells the server what it hasn't heard, and hears what is new.
CommandPtr MapScene::hearNews() {
    return CommandUtil::serial(
        false, *this, 0.05,
        [] {
            TaskQueue::getInstance().fromByOffline();
            ExpiredMessageDestroyer::getInstance().execute();
        },
        StatusUpdater::instance().update(false));
}

void MapScene::showFromTitle(CommandList& list, bool useTransition) {
    WindowManager& windows = _manager.windowManager();
    const auto last = LevelAPI::getInstance().getLevel(StatusAPI::getInstance().getlastPlayLevelID());
    // The commands in this list are made before its first step runs. Whether the beginners' set is
    // due is therefore judged now, not after the windows that come before it.
    list.insert({_map->getShowFromTitle(last.get(), useTransition),
                 [this, useTransition, &windows] {
                     loadAdvertising();
                     _wayOn->recoverCheckPoint();
                     if (LifeAPI::getInstance().getLife() == 0) windows.showLifeWindow();
                     activateInterface(useTransition);  // what has waited would give way to that window
                 },
                 offerBeginnersSet(), onceADay::show(windows, true),
                 [useTransition] { IRootView::instance().showBannerArea(useTransition); }});
}

// To who has come far enough and hasn't seen it yet.
CommandPtr MapScene::offerBeginnersSet() {
    const bool isDue = !SelfStatus::getInstance().fetch().showedBuyLimitedItemWindow &&
                       ItemAPI::getInstance().canBuyLimitedBeginnerItem() &&
                       StatusAPI::getInstance().getCleardLevel() >= Param::OPEN_LIMITED_ITEM_CLEARED_LEVEL_ID;
    // Null stands for a step that isn't needed, as elsewhere in these lists.
    if (!isDue) return nullptr;
    WindowManager& windows = _manager.windowManager();
    // Waiting for the windows to close holds back the rest of the list, so what is shown once a
    // day doesn't open on top of this offer.
    return CommandUtil::serial(false, *this,
                               {ApiUtil::checkAndOpenLimitedItemWindow(windows), windows.untilAllClosed()});
}

void MapScene::showFromGame(CommandList& list, const PlayEnd& end, bool isFirstShow, bool useTransition) {
    tween::delayedCall(*this, 0.3, playMapMusic);
    if (GameStageType::isWeekly(end.gameStageType)) Loading::instance().show();
    ItemAPI::getInstance().getItemList("", false);
    // The result is one pointer to a common base. A cast to the wrong kind gives null, and the
    // steps below test for that instead of trusting the stage type alone.
    const auto result = std::dynamic_pointer_cast<LevelResultContext>(end.result);
    const auto weekly = std::dynamic_pointer_cast<WeeklyStageResultContext>(end.result);
    const bool isNormal = isOfMap(end.gameStageType) && result;
    const bool isSpecial = end.gameStageType == GameStageType::SPECIAL_STAGE && result;
    if (isNormal) {
        Param::extraStageMode = result->isExtraStageMode;  // the map may have been made ready for the other
        // Kept in a member because its steps run long after this method has returned. It replaces
        // the one of the play before.
        _afterPlay = make<AfterPlay>(*_map, _manager, *_wayOn, result, isFirstShow);
    }
    // As in showFromTitle(), the conditions are settled while the list is made. A normal play asks
    // for the gift, moves on the map and then shows its result; a special or weekly play moves
    // without a level and then sends its result.
    list.insert(
        {isNormal ? _afterPlay->askForGift() : nullptr,
         _map->getShowFromGame(isNormal ? _afterPlay->level().get() : nullptr, useTransition),
         [this] { loadAdvertising(); }, isNormal ? _afterPlay->getShow() : nullptr,
         isSpecial ? SpecialStageApiUtil::sendSpecialStageResult(result, _manager.windowManager(), false) : nullptr,
         weekly ? WeeklyApiUtil::sendWeeklyStageResult(weekly, _manager.windowManager(), false) : nullptr,
         [this, useTransition, isNormal, type = end.gameStageType] {
             activateInterface(useTransition, type);
             if (!isNormal) return;
             WindowManager& windows = _manager.windowManager();
             // The window for empty lives waits until the others are closed, and the lives are
             // counted only then, so lives gained in the meantime are taken into account.
             windows.whenAllClosed(*this, [&windows] {
                 if (LifeAPI::getInstance().getLife() == 0) windows.showLifeWindow();
             });
             IRootView::instance().showBannerArea(useTransition);
         }});
}

// For who comes back after days.
void MapScene::loadAdvertising() {
    // The flag is cleared as it is read, so one raising of it leads to one popup at most,
    // whichever of the two ways comes here first.
    if (!std::exchange(SelfStatus::getInstance().enabledXPromoPopup, false)) return;
    UserAPI::getInstance().setXPromoPopupShownDate(Clock::instance().sinceEpoch());
    QarvelAdController::initialize().loadPopup("A");
}

void MapScene::activateInterface(bool useTransition, std::string_view gameStageType) {
    setTouchable(true);
    _manager.windowManager().setMapFree(true);
    _map->startScroll();
    IRootView::instance().showHeader(useTransition);
    // After a special or weekly play the footer stays away, while the header and the scrolling
    // come back in either case.
    if (isOfMap(gameStageType)) IRootView::instance().showFooter(useTransition);
}

void MapScene::notifyLevelTap(const std::shared_ptr<LevelContext>& level) {
    _manager.windowManager().showGameStartWindow(
        level, OnResult::with<std::vector<ItemContext>>(
                   *this, [this, level](bool isSubmitted, const std::vector<ItemContext>& items) {
                       // A submitted window goes straight into the play, and the bars stay as they
                       // are. Closing it without a play brings back the music and the bars.
                       if (isSubmitted) return _wayOn->startPlay(level, items);
                       playMapMusic();
                       IRootView& root = IRootView::instance();
                       root.showHeader();
                       root.showBannerArea();
                       root.showFooter();
                   }));
}

void MapScene::notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint) {
    _wayOn->openCheckPoint(checkPoint->checkPointID, {.opensStartWindow = true});
}

void MapScene::notifyAreaButtonTap(int areaId, std::optional<bool> isExtraStageMode) {
    IRootView& root = IRootView::instance();
    if (root.isLocked()) return;  // the map moves, or a play begins
    root.hideBannerArea();
    CommandUtil::serial(true, *this, _map->getGotoSpecifiedArea(areaId, true, isExtraStageMode),
                        [&root] { root.showBannerArea(); });
}

int MapScene::getCurrentAreaID() const {
    return _map ? _map->shownAreaId() : -1;
}

void MapScene::updateCurrentMap() {
    if (_map) _map->updateCurrentMap();
}

CommandPtr MapScene::_implHide(bool useTransition, const std::any& arguments) {
    return CommandUtil::serial(
        false, *this,
        [this, useTransition, arguments](FunctionCommand& self) {
            setTouchable(false);
            // A map that was never made ready has no _map to stop or animate, so just the last
            // step remains, which makes the scene invisible.
            if (!isReadied()) return;
            _map->stopScroll();
            IRootView& root = IRootView::instance();
            root.hideHeader();
            root.hideBannerArea();
            root.hideFooter();
            const auto setup = argument<PlaySetup>(arguments);
            // Without a setup no play follows, and the map goes without the transition into a
            // level.
            if (!setup) return;
            const auto level = std::dynamic_pointer_cast<LevelContext>(setup->level);
            // Put in through then(), the transition ends before the next step makes the scene
            // invisible. The level is null when the setup is for something other than a
            // LevelContext.
            self.then(_map->getHideToGame(level.get(), useTransition));
        },
        [this] { setVisible(false); });
}
