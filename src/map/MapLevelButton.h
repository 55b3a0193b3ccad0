#pragma once

#include "map/LevelSheet.h"
#include "map/MapCellButton.h"

// The cell of a level. It is a finished picture from the sheet of its area, save while a change is played.
class MapLevelButton : public MapCellButton {
public:
    MapLevelButton(MapScrollContent& manager, const MapCellGeometory& geometory, LevelSheet& sheet, int slot)
        : MapCellButton(manager, geometory), _sheet(sheet), _slot(slot) {}

protected:
    CommandPtr _implUpdateContext(const IMapContext* last, const IMapContext& changed, bool useTransition) override;

private:
    void draw(const LevelContext& level);
    void bringToLife();
    TweenPtr opening(const LevelContext& level);
    TweenPtr landing(std::size_t star);

    LevelSheet& _sheet;
    int _slot;
    Owned<LevelCanvas> _canvas;  // from the first change on
};
