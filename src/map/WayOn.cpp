/*
 * Leads the player's marker on the map to a point and does what is due there: open it, offer the
 * start window, ask to unlock a checkpoint or end. to() waits for a free map and finds the point,
 * walkTo() moves and opens, and arrive() chooses what follows. An open checkpoint can lead back
 * into to() with the next map ID, so one call may cover several points. The Options are passed
 * along by value, and options.end reports the end of a way that doesn't lead into a play.
 */
#include "map/WayOn.h"

#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "data/CoreConfig.h"
#include "data/MapType.h"
#include "data/SelfStatus.h"
#include "data/TrackerUtil.h"
#include "data/tables/ARModel.h"
#include "map/Map.h"
#include "ui/UndisturbedList.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyApiUtil.h"

CommandPtr WayOn::to(int mapId, Options options) {
    const auto go = [this, mapId, options](FunctionCommand& self) {
        // Looked up when the map is free, not when the command is made, as the points may have
        // changed by then.
        const Point point = LevelAPI::getFromMapID(mapId);
        if (!point) return endBehind(mapId, options);
        if (!Param::extraStageMode || point->areaID == _map.shownAreaId()) return walkTo(point, options, self);
        // The harder stages end with their land: behind its checkpoint the normal way goes on.
        IRootView& root = IRootView::instance();
        root.hideBannerArea();
        // The same way is tried again after the change of area. By then the point's area is the
        // one shown, so it goes on to walkTo().
        self.then({_map.getGotoSpecifiedArea(point->areaID, options.useTransition, false),
                   [&root] { root.showBannerArea(); }, to(mapId, options)});
    };
    return CommandUtil::serial(false, *this, _scenes.windowManager().untilMapIsFree(), go);
}

void WayOn::endBehind(int mapId, const Options& options) {
    // Only the ID right behind the last one means that everything is won. Other unknown IDs just
    // end the way.
    if (mapId != CoreConfig::MAX_HEAD_MAP_ID + 1) return options.end(false);
    _scenes.windowManager().showGameAllClearedWindow(OnResult(*this, [options] { options.end(false); }));
}

void WayOn::walkTo(const Point& point, Options options, FunctionCommand& step) {
    const bool passesGate = Param::extraStageMode && point->mapType != MapType::LEVEL;
    // A point is new after a first clear, or when the head of its area has not reached it yet.
    const bool isNew = options.isFirstClear || !MapCellButton::getActived(*point, ApiUtil::headMapIdFor(point->areaID));
    options.opensStartWindow |= options.isFirstClear;
    // Nothing to open, to pass or to offer: the marker stays, and the header isn't hidden.
    if (!options.opensStartWindow && !isNew && !passesGate) return options.end(false);

    IRootView::instance().hideHeader(options.useTransition);
    if (isNew || passesGate) _map.hidePlayerProgress(options.useTransition);
    // The order matters: the marker moves, then a new point is opened, and arrive() comes last,
    // half a second later with a transition. open() gets the running list itself, to put the
    // change of the map cell into it.
    const CommandItems way{_map.getMoveToSpecifiedLevel(*point, options.useTransition),
                           [this, point, isNew, passesGate, options](FunctionCommand& next) {
                               if (isNew) return open(point, options, *next.parent());
                               // It has left for a gate, and comes back where no new point takes it.
                               if (!passesGate || !point->isOpened) {
                                   _map.showPlayerProgress(ApiUtil::headMapIdFor(point->areaID));
                               }
                           },
                           options.useTransition ? 0.5 : 0, [this, point, options] { arrive(point, options); }};
    step.then(std::make_shared<UndisturbedList>(*this, way));
}

void WayOn::open(const Point& point, const Options& options, CommandList& list) {
    // The opened level and the new head belong together, so both are set within one transaction.
    // It is released before the map shows them.
    ARModel::Transaction transaction;
    if (const auto level = std::dynamic_pointer_cast<LevelContext>(point)) {
        LevelAPI::getInstance().openLevel(level->levelID);
        TrackerUtil::sendGameProgress(level->levelID);
    }
    StatusAPI::getInstance().setHeadMapID(point->mapID);
    transaction.release();
    // -1 stands for no checkpoint to recover. recoverCheckPoint() asks to keep the ID, as it
    // clears it itself after its call to the server.
    if (!options.keepsRecovery) SelfStatus::getInstance().setRecoveryCheckpointId(-1);
    _map.showPlayerProgress(point->mapID, options.useTransition);
    // The point is fetched anew, so that the cell is drawn from its state after the opening.
    list.insert(_map.updateContext(LevelAPI::getFromMapID(point->mapID), options.useTransition));
}

void WayOn::arrive(const Point& point, const Options& options) {
    IRootView::instance().showHeader(options.useTransition);
    const auto level = std::dynamic_pointer_cast<LevelContext>(point);
    if (!level) {
        // What is no level must be a checkpoint here; the cast to a reference throws on any other
        // kind of point.
        openCheckPoint(dynamic_cast<const CheckPointContext&>(*point).checkPointID, options);
    } else if (!Param::extraStageMode && level->levelID == Param::OPEN_WEEKLY_STAGE_CLEARED_LEVEL_ID + 1) {
        // This goes before the start window, even if that was asked for. The way ends at once and
        // doesn't wait for the player's answer.
        offerWeeklyStage();
        options.end(false);
    } else if (options.opensStartWindow) {
        const auto onClose = OnResult::with<std::vector<ItemContext>>(
            *this, [this, level, options](bool isSubmitted, const std::vector<ItemContext>& items) {
                // A submitted window leads to the game scene, and options.end isn't called.
                // Otherwise the map is made active again here if no one was given in options.end
                // to take over.
                if (isSubmitted) return startPlay(level, items);
                if (!options.end) _activate(options.useTransition);
                options.end(false);
            });
        WindowManager& windows = _scenes.windowManager();
        windows.whenAllClosed(*this, [this, &windows, level, onClose] {
            // The other windows may close late, when the player is already leaving the map, so the
            // scene is checked again.
            if (_scenes.newSceneId() == SceneId::MAP) windows.showGameStartWindow(level, onClose);
        });
    } else {
        options.end(false);
    }
}

void WayOn::offerWeeklyStage() {
    WindowManager& windows = _scenes.windowManager();
    windows.showWeeklyOpenWindow(OnResult(*this, [&windows](bool isSubmitted) {
        if (isSubmitted) {
            WeeklyApiUtil::openWeeklyStage(windows);
        } else {
            IRootView::instance().updateWeeklyMissionBanner();
        }
    }));
}

void WayOn::openCheckPoint(int checkPointId, Options options) {
    const auto checkPoint = LevelAPI::getInstance().getCheckPoint(checkPointId);
    if (checkPoint->isOpened) {
        // On the normal way an open checkpoint is the end. In the hard mode the way runs on to the
        // point behind it, and the start window is asked for there.
        if (!Param::extraStageMode) return options.end(false);
        options.opensStartWindow = true;
        return to(checkPoint->nextMapID, options)->execute();
    }
    const auto goOn = [this, checkPointId, options] {
        // Fetched again, because the unlock window may have opened the checkpoint since the first
        // look.
        const auto now = LevelAPI::getInstance().getCheckPoint(checkPointId);
        now->isOpened ? passGate(now, options) : options.end(false);
    };
    ApiUtil::checkAndOpenUnlockWindow(checkPointId, _scenes.windowManager(), {*this, goOn});
}

void WayOn::passGate(const std::shared_ptr<CheckPointContext>& gate, const Options& options) {
    const auto open = [this, gate, options](FunctionCommand& self) {
        // The gate is redrawn as open before the marker sets out for the point behind it.
        self.then({_map.updateContext(gate, options.useTransition), to(gate->nextMapID, options)});
    };
    CommandUtil::serial(true, *this, _scenes.windowManager().untilMapIsFree(), open);
}

// It stays remembered until the server has been told, however often the game ends before. The player doesn't wait for that.
bool WayOn::recoverCheckPoint() {
    const int id = SelfStatus::getInstance().getRecoveryCheckpointId();
    // A negative ID or an unknown checkpoint gives null, and the false tells the caller that there
    // was nothing to recover.
    const auto checkPoint = id < 0 ? nullptr : LevelAPI::getInstance().getCheckPoint(id);
    if (!checkPoint) return false;
    checkPoint->isOpened = true;
    _scenes.windowManager().showUnlockSuccessWindow(
        id, OpenType::PAID, OnResult(*this, [this, checkPoint] {
            // The way goes on at once, beside the call to the server below. Without keepsRecovery,
            // opening the next point would clear the remembered ID before the call has been
            // answered.
            passGate(checkPoint, {.opensStartWindow = true, .keepsRecovery = true});
            const auto open = [id = checkPoint->checkPointID](LevelAPI& api) {
                api.openCheckPoint(id, OpenType::PAID);
            };
            CallAPI::start(*this, LevelAPI::getInstance(), open,
                           [](const CallAPI&) { SelfStatus::getInstance().setRecoveryCheckpointId(-1); });
        }));
    return true;
}

void WayOn::startPlay(const std::shared_ptr<LevelContext>& level, std::vector<ItemContext> items) {
    _scenes.gotoGameScene({.level = level, .items = std::move(items)});
}
