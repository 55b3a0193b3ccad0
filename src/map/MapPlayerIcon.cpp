/*
 * Draws the player's marker from a fixed frame and a picture that comes and goes with the linked
 * network. Connecting runs showPicture(), which reads the settings and the player afresh, and
 * closing drops the picture.
 */
#include "map/MapPlayerIcon.h"

#include "api/SettingAPI.h"
#include "data/SelfStatus.h"
#include "media/ImageUtil.h"
#include "media/TextureManager.h"
#include "social/FacebookManager.h"
#include "social/TwitterManager.h"

namespace {

constexpr double PICTURE = 60;
// A picture 60 wide with its left edge at -30 reaches to 30, and so is centred on the pivot's x of
// 0.
constexpr Point PICTURE_PLACE{-30, -32};

}  // namespace

MapPlayerIcon::MapPlayerIcon() {
    setPivot(0, 32);
    _frame = TextureManager::instance().createImage("map_me_base", true);
    addChild(*_frame);
    for (EventDispatcher* network : {&FacebookManager::dispatcher(), &TwitterManager::dispatcher()}) {
        network->addEventListener(FacebookManager::CONNECT, *this, &MapPlayerIcon::showPicture);
        network->addEventListener(FacebookManager::CLOSE, *this, &MapPlayerIcon::removePicture);
    }
    showPicture();
}

void MapPlayerIcon::showPicture() {
    const SettingContext setting = SettingAPI::getInstance().getSetting();
    IPersonContext player = SelfStatus::getInstance().fetch();
    const bool isOfFacebook = setting.fbConnect && !player.fbID.empty();
    // Facebook wins when both networks are linked. A network counts as linked only when its
    // setting is on and the player has an id there.
    if (!isOfFacebook && !(setting.twConnect && !player.twID.empty())) return removePicture();
    if (!isOfFacebook) player.fbID.clear();  // an id that is left from an older link
    _picture = ImageUtil::createImageLoaderWithContext(player, PICTURE, PICTURE, true, PICTURE_PLACE.x, PICTURE_PLACE.y,
                                                       0, 0, this);
}
