/*
 * Pictures the whole land of the map by moving it for a moment to the root of the stage, over a
 * sea made for this, at a scale that fits. Afterwards it goes back to its old parent, index,
 * position and scale, which are all noted before the move.
 */
#include "AreaPicture.h"

#include <algorithm>

#include "data/Param.h"
#include "map/MapScrollContent.h"
#include "map/Sea.h"
#include "platform/drawing/Stage.h"

namespace {

// Searches depth first and returns the first land it meets. Parts that are hidden are skipped with
// all that is in them.
MapScrollContent* findLand(Sprite& part) {
    for (int i = 0; i < part.childCount(); ++i) {
        auto* inside = dynamic_cast<Sprite*>(&part.childAt(i));
        if (!inside || !inside->isVisible()) continue;
        if (auto* land = dynamic_cast<MapScrollContent*>(inside)) return land;
        if (MapScrollContent* land = findLand(*inside)) return land;
    }
    return nullptr;
}

}  // namespace

Bitmap pictureOfArea() {
    Sprite& root = Stage::instance().root();
    MapScrollContent* const land = findLand(root);
    if (!land) return {};
    Sprite& home = *land->parent();
    const int place = home.childIndex(*land);
    const Point corner{land->x(), land->y()};
    const double scale = land->scaleX(), height = Stage::instance().height();

    const Owned<DisplayObject> sea = Param::extraStageMode ? sea::extra() : sea::normal();
    sea->setHeight(height);
    root.addChild(*sea);
    root.addChild(*land);
    land->moveTo(0, 0);
    // The smaller ratio fits both ways: a land twice as wide as the stage and just as high is
    // scaled by 0.5.
    land->setScale(std::min(Stage::WIDTH / land->originalWidth(), height / land->originalHeight()));
    Bitmap picture = Stage::instance().picture();

    home.addChildAt(*land, place);
    land->moveTo(corner.x, corner.y);
    land->setScale(scale);
    return picture;
}
