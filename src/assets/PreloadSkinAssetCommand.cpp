/*
 * Clears the voices of the last skin and then picks a loader. Skins of an area or of the week go
 * straight to LoadGameAssetCommand. Others first have their manifest updated and then go to
 * LoadSkinAssetCommand. Both ways meet in load(), which passes the loader's outcome on through
 * _finish.
 */
#include "assets/PreloadSkinAssetCommand.h"

#include "assets/LoadGameAssetCommand.h"
#include "assets/LoadSkinAssetCommand.h"
#include "assets/ManifestCommands.h"
#include "assets/ManifestType.h"
#include "data/SkinIDUtil.h"
#include "devkit/CommandUtil.h"
#include "media/sound/ExternalVoiceManager.h"
#include "puzzle/model/PuzzleVoiceInfo.h"

namespace {

constexpr double PAUSE = 0.1;  // seconds

}  // namespace

void PreloadSkinAssetCommand::_implExecute() {
    // Done before the choice of a loader, so that the old voices are gone even if the load then
    // fails.
    ExternalVoiceManager::instance().dispose();
    PuzzleVoiceInfo::existSkinVoice = false;
    const bool isWeekly = SkinIDUtil::isWeeklyStage(_skinId);
    if (!isWeekly && !SkinIDUtil::isNormalStage(_skinId)) return loadOwn();
    // The week's stage has no area of its own, so area 0 is passed and the stage type tells the
    // two apart.
    const LoadGameAssetData area{isWeekly ? 0 : static_cast<int>(SkinIDUtil::getAreaIDFromSkinID(_skinId)),
                                 std::string(isWeekly ? GameStageType::WEEKLY_STAGE : GameStageType::NORMAL_STAGE)};
    load(std::make_shared<LoadGameAssetCommand>(area, _options.force, _options.isSetAsset, _options.isCancelable));
}

void PreloadSkinAssetCommand::loadOwn() {
    const auto manifest = std::make_shared<UpdateManifestCommand>(ManifestType::SKIN, _skinId, _options.isCancelable,
                                                                  _options.isFromGame);
    CommandUtil::serial(true, *this, manifest, [this, manifest] {
        // Right before a play a manifest that is loaded will do, even if its update didn't
        // complete; otherwise the update must have completed.
        const bool isReady = manifest->completed() || (_options.isFromGame && manifest->loaded());
        if (!isReady) return _finish(false);
        load(std::make_shared<LoadSkinAssetCommand>(_skinId, _options.force, _options.isSetAsset, _options.isSplash,
                                                    _options.isCancelable));
    });
}

void PreloadSkinAssetCommand::load(std::shared_ptr<BaseLoadCommand> assets) {
    assets->showLoading = true;
    CommandUtil::serial(true, *this, assets, [this, assets](FunctionCommand& self) {
        // A failure is reported at once, a success 0.1 seconds later.
        if (!assets->completed()) return _finish(false);
        self.then(PAUSE, [this] { _finish(true); });
    });
}
