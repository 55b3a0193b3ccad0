#include "special/EventPictures.h"

#include "api/SpecialStageAPI.h"
#include "assets/AtlasCommands.h"
#include "assets/ManifestCommands.h"
#include "assets/ManifestType.h"
#include "devkit/CommandUtil.h"
#include "media/SpecialStageTextureManager.h"

CommandItems eventPictures::loadMenu() {
    return {[](FunctionCommand& self) {
        std::vector<std::string> ids;
        for (const auto& event : SpecialStageAPI::getInstance().getOpenSpecialStageInfoContextList())
            ids.push_back(event.eventID);
        self.parent()->insert(std::make_shared<LoadSpecialStageMenuAssetCommand>(std::move(ids)));
    }};
}

CommandItems eventPictures::loadStage(const std::string& eventID) {
    return {std::make_shared<UpdateManifestCommand>(ManifestType::COMMON),
            [] { SpecialStageTextureManager::instance().disposeStageAtlas(); },
            std::make_shared<LoadSpecialStageAssetCommand>(eventID)};
}
