/*
 * Hands out the pictures of the special stages as textures or ready images, and keeps one menu
 * atlas for each event id. Images are made by `createImage`, which the helpers for titles and
 * parts build on. The atlases are kept until they are disposed of.
 */
#include "media/SpecialStageTextureManager.h"

#include "data/TextureName.h"
#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"

SpecialStageTextureManager& SpecialStageTextureManager::instance() {
    static SpecialStageTextureManager manager;
    return manager;
}

// Made at the first call and shared by all later ones.
const TexturePtr& SpecialStageTextureManager::EMPTY() {
    static const TexturePtr texture = Texture::empty(64, 64);
    return texture;
}

// A missing atlas and an unknown name end alike, in the blank texture, so callers needn't tell
// them apart.
TexturePtr SpecialStageTextureManager::find(const AtlasPtr& atlas, std::string_view name) {
    const TexturePtr texture = atlas ? atlas->texture(name) : nullptr;
    return texture ? texture : EMPTY();
}

Owned<Image> SpecialStageTextureManager::createImage(std::string_view name, bool pivotToCenter) const {
    return TextureManager::makeImage(getStageTexture(name), pivotToCenter);
}

// Level 12 takes the picture `level_12`, with its pivot in the centre.
Owned<Image> SpecialStageTextureManager::createLevelTitleImage(int levelId) const {
    return createImage("level_" + std::to_string(levelId), true);
}

Owned<Image> SpecialStageTextureManager::addSpecialStageParts(std::string_view name, double x, double y, bool isAdd,
                                                              Sprite* container) const {
    Owned<Image> image = createImage(name, true);
    // The pivot is centred first because the fit depends on it. With a pivot of 12.5 at scale 1,
    // an x of 100 becomes 100.5, which puts the left edge on pixel 88.
    DisplayObjectUtil::moveToPixel(*image, x, y);
    // The image is added only when `isAdd` is set and there is a container. In either case the
    // caller gets it and owns it.
    if (isAdd && container) container->addChild(*image);
    return image;
}

// Null for an event whose atlas hasn't been set, unlike `getMenuTexture`, which gives the blank
// texture then.
SpecialStageTextureManager::AtlasPtr SpecialStageTextureManager::getMenuTextureAtlas(std::string_view eventId) const {
    const auto found = _stageMenuTextureAtlases.find(eventId);
    return found == _stageMenuTextureAtlases.end() ? nullptr : found->second;
}

TexturePtr SpecialStageTextureManager::getMenuTexture(std::string_view eventId, std::string_view name) const {
    return find(getMenuTextureAtlas(eventId), name);
}

// Setting an atlas again for the same event replaces the earlier one.
void SpecialStageTextureManager::setMenuTextureAtlas(std::string_view eventId, AtlasPtr atlas) {
    _stageMenuTextureAtlases.insert_or_assign(std::string(eventId), std::move(atlas));
}

// Lets go of all three groups: the window's atlas, which `TextureManager` keeps, and the menu and
// stage atlases, which are kept here.
void SpecialStageTextureManager::disposeSpecialStageAllTextures() {
    TextureManager::instance().disposeTextureAtlas(TextureName::WINDOW_SPECIAL_STAGE);
    disposeMenuTextureAtlases();
    disposeStageAtlas();
}
