#pragma once

#include "media/SharedPictures.h"

// Keeps the pictures of the daily scratch over the windows that follow one another.
class DailyScratchTextureManager {
public:
    static DailyScratchTextureManager& instance();

    void loadTextureAtlas();
    void disposeTextureAtlas();  // only what it loaded itself
    SharedPictures::Hold hold();

private:
    DailyScratchTextureManager() = default;

    SharedPictures _shared{[this] { disposeTextureAtlas(); }};
};
