#pragma once

// What others ask of the map while it is one of the scenes.
class IMapScene {
public:
    virtual ~IMapScene() = default;

    virtual void updateCurrentMap() = 0;  // draws the area that is shown anew
    // Opens an area as if its button had been tapped.
    virtual void notifyAreaButtonTap(int areaId, bool forceStageMode = false, bool isForceExtraStageMode = false) = 0;
};
