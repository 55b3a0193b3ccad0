#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/drawing/Texture.h"

// One picture and the XML list of its named regions.
class TextureAtlas {
public:
    // The scale is that of the picture, where it is smaller than its list says.
    TextureAtlas(const TexturePtr& picture, std::string_view xml, double scale = 1);

    explicit TextureAtlas(TexturePtr picture) : _picture(std::move(picture)) {}

    // A further region, which keeps its size where it sticks out of the picture. One of that name is replaced.
    void addRegion(std::string_view name, const Rectangle& region);

    TexturePtr texture(std::string_view name) const;  // null when there is none
    // Every region whose name begins with the text, sorted by name in plain byte order.
    std::vector<TexturePtr> textures(std::string_view prefix) const;
    std::vector<std::string> names(std::string_view prefix = {}) const;

private:
    struct Region {
        std::string name;
        TexturePtr texture;
    };
    std::vector<Region>::const_iterator first(std::string_view name) const;

    TexturePtr _picture;
    std::vector<Region> _regions;  // sorted by name
};
