#pragma once

#include <array>
#include <optional>

#include "assets/BaseLoadCommand.h"
#include "platform/drawing/Bitmap.h"

// Brings the ground of an area: two pictures with a list each. An area that is still closed shows only its outline, in a
// color of its own, and the hard mode tints all of them. The first area is built into the game.
class LoadMapAssetCommand : public BaseLoadCommand {
public:
    explicit LoadMapAssetCommand(int areaId);

protected:
    void _implExecute() override;

private:
    void take(std::size_t half, std::optional<Bitmap> picture);
    void finish();

    int _areaId;
    bool _isAreaOpened;
    std::array<std::optional<Bitmap>, 2> _halves;
    int _waiting = 0;
};
