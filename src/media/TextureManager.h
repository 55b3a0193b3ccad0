#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "platform/drawing/Image.h"
#include "platform/drawing/TextureAtlas.h"

// The one place from which the views outside the field take their pictures by name. Whoever shows a picture shares it, so
// one that is on the screen outlives its atlas.
class TextureManager {
public:
    static TextureManager& instance();

    // What every failed look-up gives; compared by identity.
    static const TexturePtr& EMPTY();

    // An atlas that several flows load goes with the last of them. Each names itself; without a name it is nobody's.
    void loadTextureAtlas(std::string_view name, std::string_view holder = {});
    void disposeTextureAtlas(std::string_view name, std::string_view holder = {});

    TexturePtr getTexture(std::string_view name) const;
    Owned<Image> createImage(std::string_view name, bool pivotToCenter = false) const;

    // Changes the pixels of a picture before they are shown, such as the tint of the hard mode.
    using Operation = std::function<Bitmap(Bitmap)>;

    // The ground of the map, apart for each area. Built-in pictures, or atlases that were downloaded. On weak devices all
    // of them are half as large as their lists say, and are to be built at this scale.
    static double mapScale();
    using Atlases = std::vector<std::shared_ptr<const TextureAtlas>>;
    void loadMap(Owner& owner, int areaId, const Operation& operation, std::function<void()> loaded);
    void loadMapFromTextureAtlas(int areaId, const Atlases& atlases);
    void disposeMap(int areaId);
    TexturePtr getMapTexture(std::string_view name, int areaId) const;
    Owned<Image> createImageForMap(std::string_view name, bool pivotToCenter = false, int areaId = 0) const;

    // One texture from a built-in picture or one from memory; on weak devices at half the size where asked for.
    static TexturePtr createTexture(std::string_view picture, bool resizeByResolution = false);
    static TexturePtr createTextureFromBitmap(const Bitmap& picture, bool resizeByResolution = false);

    // The thumbnail of a skin that was won.
    void registerOpenAreaSkinTexture(std::string_view name, TexturePtr texture);
    void disposeOpenAreaSkinTexture(std::string_view name);

    // A built-in atlas or picture by its name, for whoever keeps it to himself.
    static std::shared_ptr<const TextureAtlas> readAtlas(std::string_view name);
    static Bitmap readPicture(std::string_view name);

    // As all views make their images: without touches, and with the pivot in the middle where asked for.
    static Owned<Image> makeImage(TexturePtr texture, bool pivotToCenter);

private:
    struct Loaded {
        std::shared_ptr<const TextureAtlas> atlas;
        std::set<std::string, std::less<>> holders;
    };
    using Textures = std::map<std::string, TexturePtr, std::less<>>;

    TextureManager() = default;
    static void add(Textures& table, const TextureAtlas& atlas);

    Textures _textures;
    std::map<std::string, Loaded, std::less<>> _atlases;
    std::map<int, Textures> _maps;
};
