/*
 * Builds the command steps that load event pictures, for the menu of open events and for the stage
 * of one event. After each download a plain atlas fills whatever gap is left, so later code finds
 * an atlas either way.
 */
#include "special/EventPictures.h"

#include <algorithm>

#include "api/SpecialStageAPI.h"
#include "assets/AtlasCommands.h"
#include "assets/ManifestCommands.h"
#include "assets/ManifestType.h"
#include "data/TextureName.h"
#include "devkit/CommandUtil.h"
#include "media/SpecialStageTextureManager.h"
#include "media/TextureManager.h"
#include "ui/Attempts.h"

namespace {

std::vector<SpecialStageInfoContext> openEvents() {
    return Attempts::read([] { return SpecialStageAPI::getInstance().getOpenSpecialStageInfoContextList(); });
}

// A server may bring an event without its pictures.
void drawPlainMenus() {
    SpecialStageTextureManager& pictures = SpecialStageTextureManager::instance();
    for (const auto& event : openEvents()) {
        // An atlas that has been downloaded stays; just the events without one get the plain one.
        if (!pictures.getMenuTextureAtlas(event.eventID)) {
            pictures.setMenuTextureAtlas(event.eventID, TextureManager::readAtlas(TextureName::PLAIN_EVENT));
        }
    }
}

void drawPlainStage() {
    SpecialStageTextureManager& pictures = SpecialStageTextureManager::instance();
    if (!pictures.getStageAtlas()) pictures.setStageAtlas(TextureManager::readAtlas(TextureName::PLAIN_EVENT));
}

}  // namespace

CommandItems eventPictures::loadMenu() {
    return {[](FunctionCommand& self) {
                // The events are read when this step runs, not when the list of steps is built, so
                // steps that come earlier can still change which events are open.
                std::vector<std::string> ids;
                for (const auto& event : openEvents()) ids.push_back(event.eventID);
                self.then(std::make_shared<LoadSpecialStageMenuAssetCommand>(std::move(ids)));
            },
            drawPlainMenus};
}

// A plain atlas counts as complete too. With no open events the answer is true.
bool eventPictures::isMenuComplete() {
    return std::ranges::all_of(
        SpecialStageAPI::getInstance().getOpenSpecialStageInfoContextList(), [](const SpecialStageInfoContext& event) {
            return SpecialStageTextureManager::instance().getMenuTextureAtlas(event.eventID) != nullptr;
        });
}

CommandItems eventPictures::loadStage(const std::string& eventID) {
    // The old stage atlas has to go before the download. If it stayed and the download failed,
    // drawPlainStage would find an atlas and leave the last event's pictures in place.
    return {std::make_shared<UpdateManifestCommand>(ManifestType::COMMON),
            [] { SpecialStageTextureManager::instance().disposeStageAtlas(); },
            std::make_shared<LoadSpecialStageAssetCommand>(eventID), drawPlainStage};
}
