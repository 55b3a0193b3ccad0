/*
 * Loads the skins that the test server's master manifest names, one after another, and checks that
 * each brings its pictures, its dress, its sounds and its voice. The update and the master
 * manifest have to come first, as the list of skins is read from CacheData.
 */
#include "api/Client.h"
#include "api/UpdateAPI.h"
#include "assets/CacheData.h"
#include "assets/ManifestCommands.h"
#include "assets/PreloadSkinAssetCommand.h"
#include "data/AppConfig.h"
#include "media/SkinDressUp.h"
#include "media/sound/ExternalSoundManager.h"
#include "media/sound/ExternalVoiceManager.h"
#include "puzzle/model/GameGlobal.h"
#include "puzzle/model/PuzzleVoiceInfo.h"

namespace {

using SkinsTest = Client;

TEST_F(SkinsTest, EachSkinOfTheServerIsWhole) {
    ask(UpdateAPI::getInstance(), [] { UpdateAPI::getInstance().update(); });
    const auto master = std::make_shared<UpdateMasterManifestCommand>();
    master->execute();
    RunLoop::instance().advanceMilliseconds(1000);
    int skins = 0;
    for (const auto& [id, skin] : CacheData::getSkinManifests(AppConfig::VERSION)) {
        if (!skin.skin_manifest.ends_with(".xml")) continue;
        SCOPED_TRACE(id);
        ++skins;
        // Cleared for each skin, so that nothing left by the one before can pass for its own.
        GameGlobal::bgTexture = GameGlobal::tiledTexture = nullptr;
        SkinDressUp::next = nullptr;
        const auto load = std::make_shared<PreloadSkinAssetCommand>(
            skin.skin_id, PreloadSkinAssetCommand::Options{.isSetAsset = true});
        load->execute();
        RunLoop::instance().advanceMilliseconds(3000);
        EXPECT_TRUE(load->completed());
        EXPECT_TRUE(GameGlobal::bgTexture && GameGlobal::tiledTexture && SkinDressUp::next);
        EXPECT_TRUE(ExternalSoundManager::instance().existSound());
        EXPECT_TRUE(PuzzleVoiceInfo::existSkinVoice);
    }
    // Without this count the test would also pass if the list were empty and no skin had been
    // loaded.
    EXPECT_EQ(skins, 11);
}

}  // namespace
