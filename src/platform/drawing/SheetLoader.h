#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/drawing/TextureAtlas.h"

// Brings a large sheet to the GPU while the game runs. Room there for all of it takes longer than a frame to get, so it
// comes as several atlases, one in each frame, cut where no region lies.
namespace sheetLoader {

struct Sheet {
    Pixels pixels;
    TextureStorage::Restore read;  // gives the same pixels again
    std::string list;
    double scale = 1;  // of the picture, where it is smaller than its list says
};
using Atlases = std::vector<std::shared_ptr<const TextureAtlas>>;

// No atlases for a sheet without a picture or a list.
void load(Owner& owner, Sheet sheet, std::function<void(Atlases)> loaded);

}  // namespace sheetLoader
