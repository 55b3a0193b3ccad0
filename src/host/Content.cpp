#include "host/Content.h"

#include "media/BitmapFontAsset.h"
#include "media/TextureManager.h"
#include "media/sound/GameSound.h"
#include "media/sound/SoundManager.h"
#include "puzzle/model/DataImportCommand.h"

void loadContent() {
    static GameSound sound;
    IGameSound::setInstance(sound);
    SoundManager::instance().load();
    for (const char* atlas : {"Init", "ItemIcon"}) TextureManager::instance().loadTextureAtlas(atlas);
    BitmapFontAsset::registerToTextField();
    std::make_shared<DataImportCommand>()->execute();
}
