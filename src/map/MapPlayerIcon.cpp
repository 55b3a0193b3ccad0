#include "map/MapPlayerIcon.h"

#include "media/TextureManager.h"

MapPlayerIcon::MapPlayerIcon() {
    setPivot(0, 32);
    _frame = TextureManager::instance().createImage("map_me_base", true);
    addChild(*_frame);
}
