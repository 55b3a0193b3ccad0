#include "assets/PreloadSkinAssetCommand.h"

#include <algorithm>

#include "assets/CacheData.h"
#include "assets/LoadGameAssetCommand.h"
#include "assets/LoadSkinAssetCommand.h"
#include "assets/ManifestCommands.h"
#include "data/AppConfig.h"
#include "data/SkinIDUtil.h"
#include "devkit/CommandUtil.h"
#include "media/sound/ExternalVoiceManager.h"
#include "platform/data/Numbers.h"
#include "puzzle/model/PuzzleVoiceInfo.h"

namespace {

constexpr double PAUSE = 0.1;  // seconds
constexpr std::string_view AREA = "area", HARD_MODE = "_extra";

}  // namespace

void PreloadSkinAssetCommand::_implExecute() {
    ExternalVoiceManager::instance().dispose();
    PuzzleVoiceInfo::existSkinVoice = false;
    const bool isWeekly = SkinIDUtil::isWeeklyStage(_skinId);
    if (!isWeekly && !SkinIDUtil::isNormalStage(_skinId)) return loadOwn();
    const LoadGameAssetData area{isWeekly ? 0 : static_cast<int>(SkinIDUtil::getAreaIDFromSkinID(_skinId)),
                                 std::string(isWeekly ? GameStageType::WEEKLY_STAGE : GameStageType::NORMAL_STAGE)};
    load(std::make_shared<LoadGameAssetCommand>(area, _options.force, _options.isSetAsset, _options.isCancelable));
}

void PreloadSkinAssetCommand::loadOwn() {
    const auto manifest = std::make_shared<UpdateManifestCommand>(ManifestType::SKIN, _skinId, _options.isCancelable, _options.isFromGame);
    CommandUtil::serial(true, *this, {manifest, [this, manifest] {
                                          const bool isReady = manifest->completed() || (_options.isFromGame && manifest->loaded());
                                          if (!isReady) return _finish(false);
                                          load(std::make_shared<LoadSkinAssetCommand>(_skinId, _options.force, _options.isSetAsset,
                                                                                      _options.isSplash, _options.isCancelable));
                                      }});
}

void PreloadSkinAssetCommand::load(std::shared_ptr<BaseLoadCommand> assets) {
    assets->showLoading = true;
    CommandUtil::serial(true, *this, {assets, [this, assets](FunctionCommand& self) {
                                          if (!assets->completed()) return _finish(false);
                                          self.parent()->insert({PAUSE, [this] { _finish(true); }});
                                      }});
}

namespace {

std::optional<SkinManifestContext> find(std::string_view skinID) {
    const auto skins = CacheData::getSkinManifests(AppConfig::VERSION);
    const auto skin = std::ranges::find(skins, skinID, &SkinManifestContext::skin_id);
    return skin == skins.end() ? std::nullopt : std::optional(*skin);
}

}  // namespace

bool PreloadSkinAssetUtil::existSkin(std::string_view skinID) {
    return find(skinID).has_value();
}

// Such as "area3" or "area3_extra".
std::optional<LoadGameAssetData> PreloadSkinAssetUtil::getLoadGameAssetData(std::string_view skinID) {
    const auto skin = find(skinID);
    if (!skin || !skin->skin_manifest.starts_with(AREA) || skin->skin_manifest.find(".xml") != std::string::npos) return {};
    const std::string_view area = std::string_view(skin->skin_manifest).substr(AREA.size());
    return LoadGameAssetData{static_cast<int>(toUint(area.substr(0, area.find('_')))), std::string(GameStageType::NORMAL_STAGE),
                             area.ends_with(HARD_MODE)};
}

std::optional<LoadGameAssetData> PreloadSkinAssetUtil::getLoadGameAssetData2(std::string_view eventID, int courseID) {
    return getLoadGameAssetData(SkinIDUtil::getSkinIDFromCourseID(false, eventID, courseID));
}

std::shared_ptr<BaseLoadCommand> PreloadSkinAssetUtil::getLoadSkinCommand(const std::string& skinID) {
    const auto area = getLoadGameAssetData(skinID);
    if (!area) return std::make_shared<PreloadSkinAssetCommand>(skinID, PreloadSkinAssetCommand::Options{.force = true, .isCancelable = true});
    auto command = std::make_shared<LoadGameAssetCommand>(*area, true, false);
    command->showLoading = true;
    return command;
}
