#pragma once

#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "map/LevelSheet.h"
#include "map/MapCellButton.h"
#include "platform/drawing/Image.h"

class MapArea;
struct CheckPointContext;
struct UserContext;

// The picture of one area that scrolls: its ground, the road, and the cells.
class MapScrollContent : public Sprite {
public:
    using Friends = std::map<int, std::vector<std::shared_ptr<UserContext>>>;  // by the map ids of their cells

    explicit MapScrollContent(MapArea& manager) : _manager(manager) {}

    void build(const MapGeometry::Area& area);
    void destroy();
    void destroyButtons();
    void buildButtons(const MapGeometry::Area& area);
    void updateFriendProgress(const Friends& friends);

    double originalWidth() const { return _originalWidth; }
    double originalHeight() const { return _originalHeight; }
    Sprite& blendEffectLayer() { return _blendEffectLayer; }
    void addEffectLayerAtFront() { addChild(_blendEffectLayer); }

    MapCellButton* cell(int mapId) const;  // null when it stands in another area

    void notifyLevelTap(const std::shared_ptr<LevelContext>& level);
    void notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint);

private:
    void buildLand(const MapAreaGeometory& ground);
    void buildLines(const std::vector<MapCellGeometory>& cells);
    void buildButton(const MapCellGeometory& cell, int slot);
    Image& addToGround(TexturePtr texture);

    MapArea& _manager;
    Sprite _ground, _blendEffectLayer;
    std::vector<Owned<Image>> _groundImages;
    Owned<Sprite> _finds;  // in the open sea
    std::optional<LevelSheet> _levels;
    std::map<int, Owned<MapCellButton>> _cellButtonsByMapId;
    double _originalWidth = 0, _originalHeight = 0;
};
