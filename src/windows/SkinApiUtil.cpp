/*
 * Asks the server for skins and opens the windows that show them. openAreaSkin wins the skin of
 * one area, loads its thumbnail and celebrates it, or offers another try. getSkinList is a chain
 * of steps: ask what is owned, win what is missing for passed areas, load the thumbnail atlases,
 * and show the skins that are both owned and permitted. The steps share one set of owned ids,
 * which the earlier ones fill and the later ones read, so their order can't be changed.
 */
#include "windows/SkinApiUtil.h"

#include <algorithm>
#include <map>
#include <optional>
#include <set>

#include "api/CallAPI.h"
#include "api/LevelAPI.h"
#include "api/SkinAPI.h"
#include "api/StatusAPI.h"
#include "assets/AtlasCommands.h"
#include "assets/CacheData.h"
#include "assets/PictureCommands.h"
#include "data/AppConfig.h"
#include "data/GameError.h"
#include "data/SkinContext.h"
#include "data/SkinIDUtil.h"
#include "data/TrackerUtil.h"
#include "devkit/CommandUtil.h"
#include "platform/flow/Commands.h"
#include "ui/Attempts.h"
#include "ui/Loading.h"
#include "ui/SendAgainQuestion.h"
#include "ui/WindowManager.h"

namespace {

using SkinIds = std::set<std::string, std::less<>>;
using Skins = std::vector<std::shared_ptr<SkinManifestContext>>;

// Those that lie behind the player.
int passedAreas() {
    const StatusAPI& status = StatusAPI::getInstance();
    // After the last map every area counts as passed. Before that, the area of the head map does
    // not.
    if (status.getNormalCleardLevel() >= CoreConfig::MAX_MAP_ID) return CoreConfig::AREA_NUM;
    const auto head = LevelAPI::getFromMapID(status.getNormalHeadMapID());
    // Areas are numbered from 0, so the id of the present one is also the count of those behind
    // it: in area 3 these are 0, 1 and 2.
    return head ? head->areaID : 0;
}

CommandPtr open(const std::string& skinId, const std::shared_ptr<SkinIds>& owned) {
    SkinAPI& api = SkinAPI::getInstance();
    const auto answered = [owned, skinId](const CallAPI& call) {
        // Only a skin that the server has granted joins the owned ones; one that failed is left
        // out of the window.
        if (call.isCompleted()) owned->insert(skinId);
    };
    return CommandUtil::serial(
        false, api, CallAPI::step(api, api, [skinId](SkinAPI& skins) { skins.openSkin(skinId); }, answered), 0.1);
}

// Those of areas come first, in the order of the way, then those of events by their numbers.
std::string order(const std::string& id) {
    const bool isArea = SkinIDUtil::isNormalStage(id);
    const int number = isArea ? static_cast<int>(SkinIDUtil::getAreaIDFromSkinID(id)) : std::atoi(id.c_str());
    // The keys are compared as text, so a number below ten gets a zero: area 7 becomes "0_07" and
    // stands before "0_12", and event 20 becomes "1_20", after all areas.
    return std::string(isArea ? "0_" : "1_") + (number < 10 ? "0" : "") + (isArea ? std::to_string(number) : id);
}

Skins permitted() {
    Skins skins;
    for (const auto& [id, skin] : CacheData::getSkinManifests(AppConfig::VERSION)) {
        // The window gets copies, which don't depend on the manifests they were read from.
        if (skin.isPermitted()) skins.push_back(std::make_shared<SkinManifestContext>(skin));
    }
    std::ranges::sort(skins, {}, [](const auto& skin) { return order(skin->skin_id); });
    return skins;
}

}  // namespace

void SkinApiUtil::openAreaSkin(WindowManager& windows, int areaID, std::function<void()> onResult) {
    const std::string skinId = SkinIDUtil::getSkinIDFromAreaID(areaID);
    const auto ask = [skinId](SkinAPI& api) { api.openSkin(skinId); };
    Loading::instance().show();
    CallAPI::start(windows, SkinAPI::getInstance(), ask, [=, &windows](const CallAPI& call, CommandList& rest) {
        if (call.isCompleted()) {
            TrackerUtil::sendAreaCompleteEvent(areaID);
            TrackerUtil::sendOpenSkinEvent(skinId);
            // The thumbnail is loaded before the window opens, and the loading display stays up
            // until then.
            rest.insert(std::make_shared<LoadOpenAreaSkinThumbAssetCommand>(areaID), [=, &windows] {
                Loading::instance().hide();
                windows.showOpenAreaSkinWindow(skinId, {windows, onResult});
            });
            return;
        }
        // Hidden before the question, because another try runs this whole method and shows it
        // again.
        Loading::instance().hide();
        // The caller goes on at once; without this line the player would be asked to repeat what
        // can't succeed.
        if (call.errorCode() == GameError::ALREADY_GET_SKIN) return onResult();
        sendAgainQuestion::ask(windows, windows, [=, &windows] { openAreaSkin(windows, areaID, onResult); }, onResult);
    });
}

// What is stored here is read before the question: a row that can't be read would take back what the answer writes.
void SkinApiUtil::getSkinList(WindowManager& windows) {
    const int passed = Attempts::read(&passedAreas);
    // The optional tells a failed reading from a list without any skins, which the last step must
    // know.
    const auto known = Attempts::read([] { return std::optional(permitted()); });
    const auto owned = std::make_shared<SkinIds>();
    const auto answered = [owned, passed, &windows](const CallAPI& call, CommandList& rest) {
        if (!call.isCompleted()) {
            Loading::instance().hide();
            windows.showSkinWindow({}, true);
            // Ends the chain here, as its last step would otherwise open the window a second time.
            return CommandUtil::insertReturn(&rest);
        }
        for (const SkinContext& skin : call.collection<SkinContext>()) owned->insert(skin.skinID);
        CommandItems steps;
        for (int area = 0; area < passed; ++area) {
            const std::string id = SkinIDUtil::getSkinIDFromAreaID(area);
            // With three areas passed and the skins of 0 and 2 owned, only that of area 1 is asked
            // for.
            if (!owned->contains(id)) steps.push_back(open(id, owned));
        }
        rest.insert(steps);
    };
    Loading::instance().show();
    CommandUtil::serial(
        true, windows, CallAPI::step(windows, SkinAPI::getInstance(), &SkinAPI::getSkin, answered),
        [owned](FunctionCommand& self) {
            // Gathered when the step runs, not when the chain is put together, for owned is still
            // empty then. The set makes skins that share an atlas load it once.
            SkinIds atlases;
            for (const std::string& id : *owned) atlases.insert(SkinIDUtil::getSkinThumbTextureAtlasIDFromSkinID(id));
            CommandItems steps;
            for (const std::string& atlas : atlases) {
                if (!atlas.empty()) steps.push_back(std::make_shared<LoadSkinThumbTextureAtlasAssetCommand>(atlas));
            }
            self.then(steps);
        },
        [owned, known, &windows] {
            Loading::instance().hide();
            Skins skins = known.value_or(Skins());
            // Skins that are permitted but not won are taken out here; the sorted order stays.
            std::erase_if(skins, [&owned](const auto& skin) { return !owned->contains(skin->skin_id); });
            // The window reports a failure if the local manifests couldn't be read or there is no
            // master manifest.
            windows.showSkinWindow(std::move(skins), !known || !CacheData::getMasterManifest(AppConfig::VERSION));
        });
}
