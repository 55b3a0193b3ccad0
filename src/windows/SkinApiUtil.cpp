#include "windows/SkinApiUtil.h"

#include <algorithm>
#include <map>
#include <set>

#include "api/CallAPI.h"
#include "api/LevelAPI.h"
#include "api/SkinAPI.h"
#include "api/StatusAPI.h"
#include "assets/AtlasCommands.h"
#include "assets/CacheData.h"
#include "data/AppConfig.h"
#include "data/SkinContext.h"
#include "data/SkinIDUtil.h"
#include "ui/Loading.h"
#include "ui/WindowManager.h"

namespace {

using SkinIds = std::set<std::string, std::less<>>;

// The area in which the player stands, or 0 at either end of the way.
int headArea() {
    const auto point = LevelAPI::getFromMapID(StatusAPI::getInstance().getNormalHeadMapID());
    return point ? point->areaID : 0;
}

CommandPtr open(const std::string& skinId, const std::shared_ptr<SkinIds>& owned) {
    SkinAPI& api = SkinAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&api, skinId] { api.openSkin(skinId); });
    return CommandUtil::serial(false, api, {call, [call, owned, skinId] {
                                                if (call->isCompleted()) owned->insert(skinId);
                                            }});
}

// Those of areas first, in the order of the way, then those of events.
std::vector<std::shared_ptr<SkinManifestContext>> known(const SkinIds& owned) {
    const auto order = [](const std::string& id) {
        const bool isArea = SkinIDUtil::isNormalStage(id);
        return std::tuple(!isArea, isArea ? static_cast<int>(SkinIDUtil::getAreaIDFromSkinID(id)) : std::atoi(id.c_str()), id);
    };
    std::vector<std::shared_ptr<SkinManifestContext>> skins;
    for (const SkinManifestContext& skin : CacheData::getSkinManifests(AppConfig::VERSION)) {
        if (owned.contains(skin.skin_id) && skin.isPermitted()) skins.push_back(std::make_shared<SkinManifestContext>(skin));
    }
    std::ranges::sort(skins, {}, [order](const auto& skin) { return order(skin->skin_id); });
    return skins;
}

}  // namespace

void SkinApiUtil::getSkinList(WindowManager& windows) {
    SkinAPI& api = SkinAPI::getInstance();
    const auto owned = std::make_shared<SkinIds>();
    const auto call = std::make_shared<CallAPI>(api, [&api] { api.getSkin(); });
    Loading::instance().show();
    CommandUtil::serial(true, windows, {call, [call, owned, &windows](FunctionCommand& self) {
        if (!call->isCompleted()) {
            Loading::instance().hide();
            windows.showSkinWindow({}, true);
            return CommandUtil::insertReturn(self.parent());
        }
        for (const auto& record : call->completeEvent()->collection()) {
            if (const auto* skin = dynamic_cast<const SkinContext*>(record.get())) owned->insert(skin->skinID);
        }
        CommandItems steps;
        for (int area = 0; area < headArea(); ++area) {
            const std::string id = SkinIDUtil::getSkinIDFromAreaID(area);
            if (!owned->contains(id)) steps.push_back(open(id, owned));
        }
        self.parent()->insert(steps);
    }, [owned](FunctionCommand& self) {
        SkinIds atlases;
        for (const std::string& id : *owned) atlases.insert(SkinIDUtil::getSkinThumbTextureAtlasIDFromSkinID(id));
        CommandItems steps;
        for (const std::string& atlas : atlases) {
            if (!atlas.empty()) steps.push_back(std::make_shared<LoadSkinThumbTextureAtlasAssetCommand>(atlas));
        }
        self.parent()->insert(steps);
    }, [owned, &windows] {
        Loading::instance().hide();
        windows.showSkinWindow(known(*owned));
    }});
}
