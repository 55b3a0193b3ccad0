#pragma once

#include "map/MapCellButton.h"

// A gate on the way: out of reach, waiting to be opened, or open.
class MapCheckPointButton : public MapCellButton {
public:
    using MapCellButton::MapCellButton;

protected:
    CommandPtr _implUpdateContext(const IMapContext* last, const IMapContext& changed, bool useTransition) override;

private:
    void setPicture(std::string_view name);
};
