/*
 * Finds regions of one picture by name. The list stays sorted from the constructor on and through
 * each addRegion(), because first() searches it by halves and the prefix queries rely on matching
 * names standing side by side. All regions share the storage of the picture, so none of them
 * copies pixels.
 */
#include "platform/drawing/TextureAtlas.h"

#include <algorithm>

#include "platform/data/Xml.h"

namespace {

TexturePtr makeRegion(const TexturePtr& picture, const Xml& element, double scale) {
    const auto number = [&](const char* name) { return element.number(name) * scale; };
    const Rectangle wanted{number("x"), number("y"), number("width"), number("height")};
    // Clipping limits what is drawn, not the size the texture reports. At a scale of 0.5, an x of
    // 100 and a width of 40 become 50 and 20.
    const Rectangle region = wanted.intersection({0, 0, picture->width(), picture->height()});
    const bool isTrimmed = element.hasAttribute("fullWidth");
    return std::make_shared<Texture>(picture->storage(), region, Point{number("offsetX"), number("offsetY")},
                                     isTrimmed ? number("fullWidth") : wanted.width,
                                     isTrimmed ? number("fullHeight") : wanted.height);
}

}  // namespace

TextureAtlas::TextureAtlas(const TexturePtr& picture, std::string_view xml, double scale) : _picture(picture) {
    const std::optional<Xml> root = Xml::parse(xml);
    if (!root || !picture) return;
    for (const Xml& element : root->children) {
        if (element.name == "SubTexture") {
            _regions.push_back({element.attribute("name"), makeRegion(picture, element, scale)});
        }
    }
    // Stable, so that of several regions with one name the first in the XML is the one texture()
    // finds.
    std::ranges::stable_sort(_regions, {}, &Region::name);
}

void TextureAtlas::addRegion(std::string_view name, const Rectangle& region) {
    if (!_picture) return;
    // A region (-5, 0, 20, 20) draws the 15×20 that lie inside, at offset (5, 0), and keeps its
    // size of 20×20.
    const Rectangle inside = region.intersection({0, 0, _picture->width(), _picture->height()});
    const auto texture = std::make_shared<Texture>(
        _picture->storage(), inside, Point{inside.x - region.x, inside.y - region.y}, region.width, region.height);
    const auto place = first(name);
    if (place != _regions.end() && place->name == name) {
        // first() gives a read-only iterator, so the entry is reached by its index.
        _regions[static_cast<std::size_t>(place - _regions.begin())].texture = texture;
    } else {
        // The place found is also where the name belongs, which keeps the order.
        _regions.insert(place, {std::string(name), texture});
    }
}

std::vector<TextureAtlas::Region>::const_iterator TextureAtlas::first(std::string_view name) const {
    return std::ranges::lower_bound(_regions, name, {},
                                    [](const Region& region) { return std::string_view(region.name); });
}

TexturePtr TextureAtlas::texture(std::string_view name) const {
    const auto found = first(name);
    // The search stops at the first name that is not smaller: looking for b among a and c gives c,
    // hence the comparison.
    return found != _regions.end() && found->name == name ? found->texture : nullptr;
}

std::vector<TexturePtr> TextureAtlas::textures(std::string_view prefix) const {
    std::vector<TexturePtr> result;
    // Byte order puts walk10 before walk2, so numbered frames need leading zeros to come in
    // sequence.
    for (auto region = first(prefix); region != _regions.end() && region->name.starts_with(prefix); ++region) {
        result.push_back(region->texture);
    }
    return result;
}

std::vector<std::string> TextureAtlas::names(std::string_view prefix) const {
    std::vector<std::string> result;
    for (auto region = first(prefix); region != _regions.end() && region->name.starts_with(prefix); ++region) {
        result.push_back(region->name);
    }
    return result;
}
