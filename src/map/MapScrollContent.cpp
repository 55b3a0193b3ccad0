/*
 * Builds one area of the map in layers: land, finds in the sea and road lines on the ground, then
 * the effect layer, then the cell buttons. The ground is flattened once it is complete, while
 * buttons can be destroyed and built again on their own. The level buttons refer to the sheet in
 * _levels, which ties the order in which both are made and released. Taps on cells are passed on
 * to the area above.
 */
#include "map/MapScrollContent.h"

#include <cmath>

#include "assets/MapTint.h"
#include "data/MapPoints.h"
#include "data/MapType.h"
#include "data/Param.h"
#include "map/MapArea.h"
#include "map/MapCheckPointButton.h"
#include "map/MapFriendIcon.h"
#include "map/MapLevelButton.h"
#include "map/Sea.h"
#include "media/TextureManager.h"
#include "platform/drawing/ColorMatrixFilter.h"

namespace {

constexpr unsigned DAY = 0xFFFFFF, GLOW = 0xF4D0A8;  // in which the open sea lies

}  // namespace

void MapScrollContent::build(const MapGeometry::Area& area) {
    _ground.setTouchable(false);
    addChildAt(_ground, 0);
    buildLand(area.ground);
    _finds = sea::finds(area.ground, Param::extraStageMode ? GLOW : DAY);
    // In the normal mode an area that isn't open yet has its finds covered in one flat colour,
    // that of the area's tint.
    if (!Param::extraStageMode && !MapPoints::isNormalAreaOpened(area.ground.areaId)) {
        _finds->setFilter(ColorMatrixFilter::flat(mapTint::colorOf(area.ground.areaId)));
    }
    _ground.addChild(*_finds);
    buildLines(area.cells);
    _blendEffectLayer.setTouchable(false);
    _blendEffectLayer.setBlendMode("CUSTOM_ADD");
    // Buttons are added after this layer and so lie above it, until addEffectLayerAtFront() brings
    // it up.
    addChild(_blendEffectLayer);
    buildButtons(area);
    // This comes after everything that is added to the ground; the buttons are children of this
    // sprite and not part of it.
    _ground.flatten();
}

Image& MapScrollContent::addToGround(TexturePtr texture) {
    // _groundImages owns the image, and the ground merely shows it. Whoever clears that list takes
    // the land and the road away.
    Image& image = *_groundImages.emplace_back(make<Image>(std::move(texture)));
    image.setTouchable(false);
    _ground.addChild(image);
    return image;
}

void MapScrollContent::buildLand(const MapAreaGeometory& ground) {
    _originalWidth = ground.width;
    _originalHeight = ground.height;
    const std::string name = "map_" + std::to_string(ground.areaId) + "_";
    for (const MapTipGeometory& tip : ground.tipGeometories) {
        const bool isFlat = tip.type == MapTipType::FLAT;
        const std::string part = isFlat ? "color_" + std::to_string(tip.color) : std::to_string(tip.tipIndex);
        const TexturePtr texture = TextureManager::instance().getMapTexture(name + part, ground.areaId);
        // A flat tip takes just 2 by 2 pixels from inside the texture, one pixel off the edge, and
        // stretches them over its whole size.
        Image& image = addToGround(isFlat ? Texture::region(texture, {1, 1, 2, 2}) : texture);
        image.moveTo(tip.x, tip.y);
        if (isFlat) {
            image.setWidth(tip.width);
            image.setHeight(tip.height);
        } else {
            // This undoes the scale at which map textures are kept: at 0.5 the image is drawn at
            // 2.
            image.setScale(1 / TextureManager::mapScale());
        }
    }
}

void MapScrollContent::buildLines(const std::vector<MapCellGeometory>& cells) {
    const TexturePtr whole = TextureManager::instance().getTexture("map_line");
    const TexturePtr line = Texture::region(whole, {1, 1, whole->width() - 2, whole->height() - 2});
    // Starting at 1 pairs each cell with the one before it, so no cells or a single one give no
    // line. From (0, 0) to (30, 40) the line is 50 long and turned by about 0.93 radians.
    for (std::size_t i = 1; i < cells.size(); ++i) {
        const Point from = cells[i - 1].position, to = cells[i].position;
        Image& image = addToGround(line);
        image.setPivotY(line->height() / 2);
        image.moveTo(from.x, from.y);
        image.setWidth(std::hypot(to.x - from.x, to.y - from.y));
        image.setRotation(std::atan2(to.y - from.y, to.x - from.x));
    }
}

void MapScrollContent::buildButtons(const MapGeometry::Area& area) {
    // The sheet must exist before the buttons, which keep a reference to it.
    _levels.emplace(area.ground.areaId);
    _levels->drawTogether([this, &area] {
        // Checkpoints count too and leave their slots empty.
        for (std::size_t slot = 0; slot < area.cells.size(); ++slot) {
            buildButton(area.cells[slot], static_cast<int>(slot));
        }
    });
}

void MapScrollContent::buildButton(const MapCellGeometory& cell, int slot) {
    Owned<MapCellButton>& button = _cellButtonsByMapId[cell.mapId];
    if (cell.mapType == MapType::LEVEL) {
        button = make<MapLevelButton>(*this, cell, *_levels, slot);
    } else {
        button = make<MapCheckPointButton>(*this, cell);
    }
    button->initialize();
    button->show(false);
    addChild(*button);
}

void MapScrollContent::destroyButtons() {
    // The order matters: first the waiting pictures are dropped, then the buttons with their
    // markers, and last the sheet that the level buttons refer to.
    MapFriendIcon::forgetPictures();
    _cellButtonsByMapId.clear();
    _levels.reset();
}

void MapScrollContent::updateFriendProgress(const Friends& friends) {
    if (_cellButtonsByMapId.empty()) return;
    MapFriendIcon::forgetPictures();
    for (const auto& [mapId, button] : _cellButtonsByMapId) {
        const auto here = friends.find(mapId);
        // Cells without friends get an empty list rather than being skipped, so that they hear of
        // friends who have moved on.
        button->updateFriendProgress(here == friends.end() ? Friends::mapped_type() : here->second);
    }
}

void MapScrollContent::destroy() {
    destroyButtons();
    _finds.reset();
    _groundImages.clear();
    // The ground and the effect layer are plain members, so they are taken off the display but
    // live on, and build() can add them again.
    _ground.removeFromParent();
    _blendEffectLayer.removeFromParent();
}

MapCellButton* MapScrollContent::cell(int mapId) const {
    const auto found = _cellButtonsByMapId.find(mapId);
    return found == _cellButtonsByMapId.end() ? nullptr : found->second.get();
}

void MapScrollContent::notifyLevelTap(const std::shared_ptr<LevelContext>& level) {
    _manager.notifyLevelTap(level);
}

void MapScrollContent::notifyCheckPointTap(const std::shared_ptr<CheckPointContext>& checkPoint) {
    _manager.notifyCheckPointTap(checkPoint);
}
