#pragma once

#include <map>
#include <string>
#include <string_view>

#include "media/SharedPictures.h"
#include "platform/drawing/Image.h"
#include "platform/drawing/Sprite.h"
#include "platform/drawing/TextureAtlas.h"

// The downloaded pictures of the special stages: one atlas for the event that is shown, and one for each event in the
// menu. Loaders bring them; they and the windows hold them.
class SpecialStageTextureManager {
public:
    using AtlasPtr = std::shared_ptr<const TextureAtlas>;
    using Menus = std::map<std::string, AtlasPtr, std::less<>>;  // by event

    static constexpr std::string_view MENU_PREFIX = "specialstage_menu_";  // of the ids of downloaded menus

    static SpecialStageTextureManager& instance();

    // What failed look-ups give; compared by identity where an event may lack a picture. Not that of TextureManager.
    static const TexturePtr& EMPTY();

    const AtlasPtr& getStageAtlas() const { return _stageAtlas; }
    void setStageAtlas(AtlasPtr atlas) { _stageAtlas = std::move(atlas); }
    TexturePtr getStageTexture(std::string_view name) const { return find(_stageAtlas, name); }
    void disposeStageAtlas() { _stageAtlas = nullptr; }

    Owned<Image> createImage(std::string_view name, bool pivotToCenter = false) const;
    Owned<Image> createLevelTitleImage(int levelId) const;
    // With its middle near a place and its edges on whole pixels.
    Owned<Image> addSpecialStageParts(std::string_view name, double x, double y, bool isAdd,
                                      Sprite* container = nullptr) const;

    const Menus& getMenuTextures() const { return _stageMenuTextureAtlases; }
    AtlasPtr getMenuTextureAtlas(std::string_view eventId) const;
    TexturePtr getMenuTexture(std::string_view eventId, std::string_view name) const;
    void setMenuTextureAtlas(std::string_view eventId, AtlasPtr atlas);
    void disposeMenuTextureAtlases() { _stageMenuTextureAtlases.clear(); }

    void disposeSpecialStageAllTextures();  // also those of the windows themselves
    SharedPictures::Hold hold() { return _shared.hold(); }

private:
    SpecialStageTextureManager() = default;
    static TexturePtr find(const AtlasPtr& atlas, std::string_view name);

    AtlasPtr _stageAtlas;
    SharedPictures _shared{[this] { disposeSpecialStageAllTextures(); }};
    Menus _stageMenuTextureAtlases;
};
