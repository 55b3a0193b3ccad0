#pragma once

#include <map>
#include <string>
#include <string_view>

#include "media/SharedPictures.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/TextureAtlas.h"

// The downloaded thumbnails of the window where skins are chosen: some atlases, with a picture for each skin.
class SkinThumbTextureManager {
public:
    using AtlasPtr = std::shared_ptr<const TextureAtlas>;

    static SkinThumbTextureManager& instance();

    void setSkinThumbTextureAtlas(std::string_view atlasId, AtlasPtr atlas);
    AtlasPtr getSkinThumbTextureAtlas(std::string_view atlasId) const;  // null until it has come
    void disposeSkinThumbTextureAtlas(std::string_view atlasId);
    void disposeSkinThumbTextureAtlases() { _skinThumbTextureAtlases.clear(); }
    SharedPictures::Hold hold() { return _shared.hold(); }

    static Owned<Image> createImage(TexturePtr texture, bool pivotToCenter = false);  // blank without a texture

private:
    SkinThumbTextureManager() = default;

    std::map<std::string, AtlasPtr, std::less<>> _skinThumbTextureAtlases;
    SharedPictures _shared{[this] { disposeSkinThumbTextureAtlases(); }};
};
