#include "app/Content.h"

#include "data/TextureName.h"
#include "media/BitmapFontAsset.h"
#include "media/TextureManager.h"
#include "media/sound/GameSound.h"
#include "media/sound/SoundManager.h"
#include "puzzle/model/DataImportCommand.h"

void loadContent() {
    static GameSound sound;
    IGameSound::setInstance(sound);
    SoundManager::instance().load();
    for (const auto atlas : {TextureName::INIT, TextureName::ITEM_ICON}) TextureManager::instance().loadTextureAtlas(atlas);
    BitmapFontAsset::registerToTextField();
    std::make_shared<DataImportCommand>()->execute();
}
