#pragma once

#include "data/DailyScratchContexts.h"
#include "platform/drawing/Texture.h"

// Draws what a set of prizes looks like: an item or a pack of them, and how many. For the scratch card it stands on a white
// disc with the card's silver cover around it, so that rubbing beside the disc shows no change.
class IconMaker {
public:
    IconMaker(const DailyScratchPlayContext& playResult, bool isDailyScratch);

    const Bitmap& coverBitmapData() const { return _cover; }
    const Bitmap& iconBitmapData() const { return _icon; }  // as large as the cover
    TexturePtr iconTexture() const;

private:
    Bitmap _cover, _icon;
};
