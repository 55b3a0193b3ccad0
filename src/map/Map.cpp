/*
 * Holds the areas on one view and makes the commands that lead from one to another, from the title
 * and to and from a game. Almost every way goes through getGotoSpecifiedArea(), which switches the
 * area and the mode at once, when the command is made, while the moving and the opening of levels
 * wait until it runs. So a command made here should also be run, or the state is ahead of the
 * picture. Marks of the player and his friends are set on the buttons by map id.
 */
#include "map/Map.h"

#include "api/ApiUtil.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/LevelAPI.h"
#include "api/StatusAPI.h"
#include "api/StatusUpdater.h"
#include "data/CoreConfig.h"
#include "data/LevelContext.h"
#include "data/Param.h"
#include "data/UserContext.h"
#include "devkit/PlayTweenCommand.h"
#include "map/MapScene.h"
#include "map/Sea.h"
#include "media/TextureManager.h"
#include "ui/UndisturbedList.h"

namespace {

constexpr double SEA_SECONDS = 2;

// No point becomes no place, and the area then has to find one itself.
MapArea::Place placeOf(const IMapContext* point) {
    return point ? MapArea::Place(point->position) : std::nullopt;
}

int firstPointOf(int areaId) {
    return LevelAPI::mapIDOfLevel(LevelAPI::getFirstLevelIDOfArea(areaId));
}

// Where the map is centered: on the furthest point when it lies there, else on the first.
std::shared_ptr<IMapContext> targetIn(int areaId) {
    const auto head = LevelAPI::getFromMapID(ApiUtil::headMapIdFor(areaId));
    return head && head->areaID == areaId ? head : LevelAPI::getFromMapID(firstPointOf(areaId));
}

}  // namespace

Map::Map(MapScene& manager) : _manager(manager), _loadingText("", 0, 0, true, 22, 0xFFFFFF) {
    _view.setVisible(false);
    _sea = sea::normal();
    _extraSea = sea::extra();
    // Children are drawn in this order: the extra sea covers the normal one, the areas lie on
    // both, and the curtain and the loading signs come above everything.
    _view.addChild(*_sea);
    _view.addChild(*_extraSea);
    _extraSea->setAlpha(Param::extraStageMode ? 1 : 0);
    for (int i = 0; i < CoreConfig::AREA_NUM; ++i) {
        // The index in _areas is the area's id.
        _areas.push_back(make<MapArea>(*this, i));
        _view.addChild(_areas.back()->content());
    }
    _view.addChild(_curtain);
    _loadingImage = TextureManager::instance().createImage("title_loading", true);
    _loadingImage->moveTo(Param::CONTENT_W / 2.0, Param::CONTENT_H / 2 - 40);
    _loadingText.moveTo(Param::CONTENT_W / 2.0, Param::CONTENT_H / 2 + 30);
    _view.addChild(*_loadingImage);
    _view.addChild(_loadingText);
    hideLoading();
}

const MapGeometry::Area& Map::geometryOf(int areaId) const {
    // Throws for an id that has no geometry. Don't hold the reference across updateMapInfo(),
    // which calls create() again.
    return MapGeometry::instance().areaGeometories.at(static_cast<std::size_t>(areaId));
}

CommandPtr Map::getGotoSpecifiedArea(int areaId, bool useTransition, std::optional<bool> isExtraStageMode) {
    // The hard mode, whether asked for or still on, holds only in areas that have one; elsewhere
    // the map falls back to the normal mode.
    const bool isHard =
        isExtraStageMode.value_or(Param::extraStageMode) && ExtraStageInfoAPI::getInstance().getIsExistence(areaId);
    Param::extraStageMode = isHard;
    // Compared with the map's own _isHard, because Param::extraStageMode has just been overwritten
    // and would never differ.
    const bool changesMode = std::exchange(_isHard, isHard) != isHard;
    if (areaId == _newAreaId && !changesMode) return nullptr;
    const int old = std::exchange(_newAreaId, areaId);
    // On the very first call no area has been left. If the mode has changed as well, -1 matches no
    // area and all of them are dropped.
    if (old < 0) dropOthers(changesMode ? -1 : areaId);
    StatusAPI::getInstance().setCurrentAreaID(areaId);
    const bool isForward = areaId > old;

    // Captures by value, since it runs long after this method has returned. The levels are opened
    // and the geometry renewed before the target is looked up, because both can change it, and
    // only then is the showing command made and appended.
    const auto show = [this, areaId, useTransition, changesMode, isForward](FunctionCommand& self) {
        openExtraHead(areaId);
        updateMapInfo();
        const auto target = targetIn(areaId);
        MapArea& next = area(areaId);
        self.then(changesMode ? next.getShowFromAnotherStageMode(placeOf(target.get()), useTransition)
                              : next.getShowFromOtherArea(placeOf(target.get()), isForward, useTransition));
    };
    // Stays null when there is no area to leave.
    CommandPtr leave;
    if (old >= 0) {
        leave = CommandUtil::serial(
            false, *this, [this, useTransition] { hidePlayerProgress(useTransition); },
            changesMode ? area(old).getHideToAnotherStageMode(useTransition)
                        : area(old).getHideToOtherArea(isForward, useTransition));
    }
    return std::make_shared<UndisturbedList>(*this, CommandItems{leave, show});
}

// The map was made ready for where the player stood, but he may come from a play elsewhere.
void Map::dropOthers(int areaId) {
    for (const auto& area : _areas) {
        if (area->areaId() != areaId) area->destroy();
    }
}

// The hard mode begins in each area with its own first level.
void Map::openExtraHead(int areaId) const {
    if (!Param::extraStageMode) return;
    LevelAPI& levels = LevelAPI::getInstance();
    const auto head =
        std::dynamic_pointer_cast<LevelContext>(LevelAPI::getFromMapID(ApiUtil::getPlayerExtraStageHeadMapId(areaId)));
    // The furthest point can be something other than a level; the cast then gives null, which is
    // skipped.
    for (const auto& level : {levels.getLevel(LevelAPI::getFirstLevelIDOfArea(areaId)), head}) {
        if (level && !level->isExtraOpened) levels.openLevel(level->levelID, true);
    }
}

CommandPtr Map::getShowFromTitle(const IMapContext* point, bool useTransition) {
    const int areaId = point ? point->areaID : 0;
    return CommandUtil::serial(
        false, *this,
        {getGotoSpecifiedArea(areaId, false), area(areaId).getShowFromTitle(placeOf(point), useTransition)});
}

CommandPtr Map::getShowFromGame(const IMapContext* point, bool useTransition) {
    // Falls back from the point to the current area, then to that of the level played last, and to
    // 0 if the result isn't valid.
    int areaId = point ? point->areaID : _newAreaId;
    if (areaId < 0) areaId = LevelAPI::getAreaID(StatusAPI::getInstance().getlastPlayLevelID());
    if (!LevelAPI::getIsValidAreaID(areaId)) areaId = 0;
    return CommandUtil::serial(
        false, *this,
        {getGotoSpecifiedArea(areaId, false), area(areaId).getShowFromGame(placeOf(point), useTransition)});
}

CommandPtr Map::getHideToGame(const IMapContext* point, bool useTransition) {
    const int areaId = point ? point->areaID : _newAreaId;
    // No area was ever shown, so there is nothing to hide.
    if (areaId < 0) return nullptr;
    return CommandUtil::serial(
        false, *this,
        {getGotoSpecifiedArea(areaId, useTransition), area(areaId).getHideToGame(placeOf(point), useTransition)});
}

CommandPtr Map::getMoveToSpecifiedLevel(const IMapContext& point, bool useTransition) {
    return CommandUtil::serial(false, *this,
                               {getGotoSpecifiedArea(point.areaID, useTransition),
                                area(point.areaID).getMoveToSpecifiedLevel(point.position, useTransition)});
}

void Map::startScroll() {
    if (_newAreaId >= 0) area(_newAreaId).startScroll();
}

void Map::stopScroll() {
    if (_newAreaId >= 0) area(_newAreaId).stopScroll();
}

// Null for an unknown id as well as for a point without a button, so callers have to check.
MapCellButton* Map::cell(int mapId) const {
    const auto point = LevelAPI::getFromMapID(mapId);
    return point ? area(point->areaID).content().cell(mapId) : nullptr;
}

void Map::showPlayerProgress(int mapId, bool useTransition) {
    // Remembered even if there is no button yet. An earlier mark isn't removed here; that takes
    // hidePlayerProgress().
    _markedMapId = mapId;
    if (MapCellButton* button = cell(mapId)) button->showPlayerProgress(useTransition);
}

void Map::hidePlayerProgress(bool useTransition) {
    // Forgets the mark first, so a second call does nothing.
    const int mapId = std::exchange(_markedMapId, -1);
    if (MapCellButton* button = mapId < 0 ? nullptr : cell(mapId)) button->hidePlayerProgress(useTransition);
}

// They stand on the last level that each of them has won.
void Map::updateFriendProgress() {
    StatusUpdater& updater = StatusUpdater::instance();
    if (!updater.isFriendContextsUpdated()) return;
    // Starts from nothing, so friends who are gone or have moved on leave no mark behind. Index 0
    // is the normal mode and 1 the hard one.
    _friends = {};
    for (const auto& record : updater.friendContexts().value_or(GameAPIEvent::Collection())) {
        const auto person = std::dynamic_pointer_cast<UserContext>(record);
        if (!person) continue;
        _friends[0][LevelAPI::mapIDOfLevel(person->progress)].push_back(person);
        // One person can stand at several places here: with 2, -1 and 40 he gets two, as a
        // negative entry stands for none.
        for (const int level : person->extraProgress) {
            if (level >= 0) _friends[1][LevelAPI::mapIDOfLevel(level)].push_back(person);
        }
    }
    for (const auto& area : _areas) area->content().updateFriendProgress(friends());
    // Comes last, when all areas have the new lists.
    updater.friendsAreDrawn();
}

CommandPtr Map::updateContext(const std::shared_ptr<IMapContext>& point, bool useTransition) {
    MapCellButton* button = cell(point->mapID);
    if (!button) return nullptr;
    return std::make_shared<UndisturbedList>(*this, CommandItems{button->updateContext(point, useTransition)});
}

CommandPtr Map::changeSeaColor(bool useTransition) {
    // The mode is read when the command is made, so it has to be set before.
    return std::make_shared<PlayTweenCommand>(
        tween::to(*_extraSea, {tween::alpha(Param::extraStageMode ? 1 : 0)}, SEA_SECONDS), useTransition);
}

void Map::updateMapInfo() {
    MapGeometry::instance().create(LevelAPI::getMapAllList());
}

void Map::updateCurrentMap() {
    if (_newAreaId < 0) return;
    updateMapInfo();
    // Needs the new geometry from above. The mark comes afterwards, because it has to be put on
    // the rebuilt buttons.
    area(_newAreaId).rebuildButtons();
    showPlayerProgress(ApiUtil::headMapIdFor(_newAreaId), false);
}

void Map::showLoading() {
    // Clears what an earlier loading may have left there.
    _loadingText.setText("");
    _loadingImage->setVisible(true);
    _loadingText.setVisible(true);
}

void Map::hideLoading() {
    _loadingImage->setVisible(false);
    _loadingText.setVisible(false);
}

void Map::notifyLevelTap(const std::shared_ptr<LevelContext>& level) {
    _manager.notifyLevelTap(level);
}

void Map::notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint) {
    _manager.notifyCheckPointTap(checkPoint);
}
