#pragma once

#include <optional>

// What others ask of the map while it is one of the scenes.
class IMapScene {
public:
    virtual ~IMapScene() = default;

    virtual int getCurrentAreaID() const = 0;  // −1 while none is shown
    virtual void updateCurrentMap() = 0;       // draws the area that is shown anew
    // Opens an area as if its button had been tapped, in the mode that is given or in the one that the map is in.
    virtual void notifyAreaButtonTap(int areaId, std::optional<bool> isExtraStageMode = {}) = 0;
};
