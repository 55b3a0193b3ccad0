#pragma once

#include <array>
#include <vector>

#include "data/Param.h"
#include "map/MapArea.h"
#include "map/MapCurtain.h"
#include "platform/drawing/Shape.h"
#include "ui/EmbedFontText.h"

class MapScene;

// The world on its sea. It knows which area is shown, and takes the player from one to the next and into a play and back.
class Map : public Owner {
public:
    explicit Map(MapScene& manager);

    Sprite& view() { return _view; }
    MapCurtain& curtain() { return _curtain; }
    const MapGeometry::Area& geometryOf(int areaId) const;
    const MapScrollContent::Friends& friends() const { return _friends[Param::extraStageMode ? 1 : 0]; }
    void build(int areaId) { area(areaId).build(); }

    // With a mode given, the map changes to that mode too. An area without harder stages has only the normal one.
    CommandPtr getGotoSpecifiedArea(int areaId, bool useTransition = true, std::optional<bool> isExtraStageMode = {});
    CommandPtr getShowFromTitle(const IMapContext* point, bool useTransition = true);
    CommandPtr getShowFromGame(const IMapContext* point, bool useTransition = true);  // null: where the map was
    CommandPtr getHideToGame(const IMapContext* point, bool useTransition = true);
    CommandPtr getMoveToSpecifiedLevel(const IMapContext& point, bool useTransition = true);

    int shownAreaId() const { return _newAreaId; }  // −1 before the first

    void startScroll();
    void stopScroll();
    void showPlayerProgress(int mapId, bool useTransition = true);
    void hidePlayerProgress(bool useTransition = true);
    void updateFriendProgress();  // when others have moved
    CommandPtr updateContext(const std::shared_ptr<IMapContext>& point,
                             bool useTransition = true);  // plays what has changed there
    CommandPtr changeSeaColor(bool useTransition);
    void updateCurrentMap();
    void updateMapInfo();

    void showLoading();
    void hideLoading();
    void updateLoading(std::string_view text) { _loadingText.setText(text); }

    void notifyLevelTap(const std::shared_ptr<LevelContext>& level);
    void notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint);

private:
    MapArea& area(int areaId) const { return *_areas.at(static_cast<std::size_t>(areaId)); }
    MapCellButton* cell(int mapId) const;
    void openExtraHead(int areaId) const;
    void dropOthers(int areaId);

    MapScene& _manager;
    Sprite _view;
    Owned<DisplayObject> _sea, _extraSea;
    std::vector<Owned<MapArea>> _areas;
    std::array<MapScrollContent::Friends, 2> _friends;  // on the way, and in the hard mode
    MapCurtain _curtain;
    Owned<Image> _loadingImage;
    EmbedFontText _loadingText;
    bool _isHard = Param::extraStageMode;  // what is shown, or was made ready
    int _newAreaId = -1;
    int _markedMapId = -1;
};
