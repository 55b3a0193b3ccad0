/*
 * Loads pictures, sounds, fonts and puzzle data in separate steps, which loadContent runs one
 * after the other in a single call.
 */
#include "app/Content.h"

#include "data/TextureName.h"
#include "media/BitmapFontAsset.h"
#include "media/TextureManager.h"
#include "media/sound/GameSound.h"
#include "media/sound/SoundManager.h"
#include "puzzle/model/DataImportCommand.h"

void loadFirstPictures() {
    TextureManager::instance().loadTextureAtlas(TextureName::INIT);
}

void loadSounds() {
    // Being static, the object outlives this call and is made once, however often the sounds are
    // loaded.
    static GameSound sound;
    IGameSound::setInstance(sound);
    SoundManager::instance().load();
}

void loadCommonContent() {
    TextureManager::instance().loadTextureAtlas(TextureName::ITEM_ICON);
    BitmapFontAsset::registerToTextField();
}

void loadContent() {
    loadFirstPictures();
    loadSounds();
    loadCommonContent();
    std::make_shared<DataImportCommand>()->execute();
}
