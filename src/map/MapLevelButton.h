#pragma once

#include <array>

#include "map/MapCellButton.h"
#include "platform/drawing/Image.h"
#include "ui/BitmapText.h"

// The cell of a level: its number on a colored base, with the stars that were won.
class MapLevelButton : public MapCellButton {
public:
    MapLevelButton(MapScrollContent& manager, const MapCellGeometory& geometory);

protected:
    CommandPtr _implUpdateContext(const IMapContext* last, const IMapContext& changed, bool useTransition) override;

private:
    void drawState(const LevelContext& level);
    TweenPtr opening(const LevelContext& level);
    TweenPtr landing(std::size_t star);

    Image _base;
    std::array<Owned<Image>, 3> _stars;
    BitmapText _number;
};
