#pragma once

#include "map/MapCellButton.h"
#include "platform/drawing/Image.h"

// A gate on the way: out of reach, waiting to be opened, or open.
class MapCheckPointButton : public MapCellButton {
public:
    MapCheckPointButton(MapScrollContent& manager, const MapCellGeometory& geometory);

protected:
    CommandPtr _implUpdateContext(const IMapContext* last, const IMapContext& changed, bool useTransition) override;

private:
    void show(std::string_view textureName);

    Image _picture;
};
