#include "assets/LoadGameAssetCommand.h"

#include "media/TextureManager.h"
#include "puzzle/model/GameGlobal.h"

void LoadGameAssetCommand::_implExecute() {
    if (_isSetAsset) GameGlobal::bgTexture = TextureManager::createTexture("GameBgTexture", true);
    BaseLoadCommand::_implExecute();
}
