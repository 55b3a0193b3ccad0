/*
 * Loads atlases in two halves and hands the whole ones to the manager that shares them. _ids names
 * a picture and a list for each stem, _take puts what arrives into the matching Parts, and _end
 * joins the full pairs and passes them to _keep. The derived commands choose the stems, clear the
 * older atlases in _begin and store the new ones in _keep.
 */
#include "assets/AtlasCommands.h"

#include "assets/ManifestType.h"
#include "media/SkinThumbTextureManager.h"
#include "media/SpecialStageTextureManager.h"

namespace {

// Keeps the order of the events, so that the number of a stem is also that of its event.
std::vector<std::string> menusOf(const std::vector<std::string>& eventIDs) {
    std::vector<std::string> stems;
    for (const std::string& id : eventIDs) stems.push_back(std::string(SpecialStageTextureManager::MENU_PREFIX) + id);
    return stems;
}

}  // namespace

LoadAtlasesCommand::LoadAtlasesCommand(std::vector<std::string> stems, SharedPictures::Hold pictures, bool force)
    : LoadItemsCommand(ManifestType::COMMON, {}, force), _pictures(std::move(pictures)) {
    for (std::string& stem : stems) _atlases.push_back({std::move(stem)});
}

std::vector<std::string> LoadAtlasesCommand::_ids() const {
    std::vector<std::string> ids;
    // The stem "specialstage_7" asks for "specialstage_7_img" and "specialstage_7_xml".
    for (const Parts& atlas : _atlases) ids.insert(ids.end(), {atlas.stem + "_img", atlas.stem + "_xml"});
    return ids;
}

void LoadAtlasesCommand::_take(Asset& asset) {
    for (Parts& atlas : _atlases) {
        if (asset.name == atlas.stem + "_img") atlas.texture = asset.texture;
        // The text is moved out, so the asset has lost it after this.
        if (asset.name == atlas.stem + "_xml") atlas.xml = std::move(asset.bytes);
    }
}

void LoadAtlasesCommand::_end() {
    for (std::size_t number = 0; number < _atlases.size(); ++number) {
        const Parts& atlas = _atlases[number];
        // A pair with a missing half is passed over, but its number still counts, so the atlases
        // after it keep theirs.
        if (atlas.texture && !atlas.xml.empty()) {
            _keep(number, std::make_shared<TextureAtlas>(atlas.texture, atlas.xml));
        }
    }
}

// The base is built before the members, so menusOf still reads the full list before it is moved
// into _eventIDs.
LoadSpecialStageMenuAssetCommand::LoadSpecialStageMenuAssetCommand(std::vector<std::string> eventIDs, bool force)
    : LoadAtlasesCommand(menusOf(eventIDs), SpecialStageTextureManager::instance().hold(), force),
      _eventIDs(std::move(eventIDs)) {}

void LoadSpecialStageMenuAssetCommand::_begin() {
    SpecialStageTextureManager::instance().disposeMenuTextureAtlases();
}

void LoadSpecialStageMenuAssetCommand::_keep(std::size_t number, std::shared_ptr<const TextureAtlas> atlas) {
    // The number fits, as menusOf made one stem for each event.
    SpecialStageTextureManager::instance().setMenuTextureAtlas(_eventIDs[number], std::move(atlas));
}

LoadSpecialStageAssetCommand::LoadSpecialStageAssetCommand(const std::string& eventID, bool force)
    : LoadAtlasesCommand({"specialstage_" + eventID}, SpecialStageTextureManager::instance().hold(), force) {}

void LoadSpecialStageAssetCommand::_begin() {
    SpecialStageTextureManager::instance().disposeStageAtlas();
}

// There is a single stem here, so the number tells nothing.
void LoadSpecialStageAssetCommand::_keep(std::size_t, std::shared_ptr<const TextureAtlas> atlas) {
    SpecialStageTextureManager::instance().setStageAtlas(std::move(atlas));
}

// The stem is a copy; the id itself is moved afterwards, and later names the atlas in the manager.
LoadSkinThumbTextureAtlasAssetCommand::LoadSkinThumbTextureAtlasAssetCommand(std::string atlasId, bool force)
    : LoadAtlasesCommand({atlasId}, SkinThumbTextureManager::instance().hold(), force), _atlasId(std::move(atlasId)) {}

void LoadSkinThumbTextureAtlasAssetCommand::_begin() {
    SkinThumbTextureManager::instance().disposeSkinThumbTextureAtlas(_atlasId);
}

void LoadSkinThumbTextureAtlasAssetCommand::_keep(std::size_t, std::shared_ptr<const TextureAtlas> atlas) {
    SkinThumbTextureManager::instance().setSkinThumbTextureAtlas(_atlasId, std::move(atlas));
}
