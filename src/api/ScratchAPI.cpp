/*
 * Starts the jobs of the daily scratch card and keeps the item it gave in the `User` row of the
 * current member. The picture of that item is a single `Image`, made when first asked for and
 * given a new texture when the item changes. The row is the source for the picture, so it must be
 * written before the icon is updated.
 */
#include "api/ScratchAPI.h"

#include "api/ApiUtil.h"
#include "data/SelfStatus.h"
#include "data/TextureName.h"
#include "data/tables/User.h"
#include "media/TextureManager.h"
#include "net/jobs/DailyJobs.h"
#include "ui/IRootView.h"

namespace {

constexpr double EMPTY_SIZE = 220, ICON_SCALE = 2 / 3.0, ICON_PLACE = 20;

// The item lies on a plate of its own.
TexturePtr iconTexture(int itemId) {
    // No item gives an empty texture, so the icon still has a size to work with.
    if (itemId == 0) return Texture::empty(EMPTY_SIZE, EMPTY_SIZE);
    // The id is captured by value, because the function is also handed on to `fromBitmap` and
    // could outlive this call.
    const auto draw = [itemId] {
        const auto atlas = TextureManager::readAtlas(TextureName::ITEM_ICON);
        const Bitmap picture = TextureManager::readPicture(TextureName::ITEM_ICON);
        Bitmap plate = atlas->texture("onetimeitem_own")->cutFrom(picture);
        const TexturePtr icon = atlas->texture("item_icon_" + std::to_string(itemId));
        // An item without a picture in the atlas shows as the bare plate.
        if (icon) plate.draw(icon->cutFrom(picture), ICON_PLACE, ICON_PLACE, ICON_SCALE, ICON_SCALE);
        return plate;
    };
    return Texture::fromBitmap(draw(), draw);
}

}  // namespace

ScratchAPI& ScratchAPI::getInstance() {
    static ScratchAPI api;
    return api;
}

void ScratchAPI::checkAndOpenDailyScratch(WindowManager& windows, bool silentConnection,
                                          std::function<void(bool)> onResult) {
    ApiUtil::checkAndOpenDailyScratch(windows, silentConnection, std::move(onResult));
}

void ScratchAPI::checkDailyScratch() {
    _start(make<DailyScratchCheckAPIJob>());
}

void ScratchAPI::playDailyScratch() {
    _start(make<DailyScratchPlayAPIJob>());
}

int ScratchAPI::onetimeItemId() const {
    return User().findone({{"memid", SelfStatus::getInstance().memid()}})["onetime_item_id"].toInt();
}

std::string ScratchAPI::onetimeItemName() const {
    return User().findone({{"memid", SelfStatus::getInstance().memid()}})["onetime_item_name"].toText();
}

void ScratchAPI::setOnetimeItem(int id, std::string_view name, bool ignoreUpdateIcon) {
    User().update({{"memid", SelfStatus::getInstance().memid()}},
                  {{"onetime_item_id", id}, {"onetime_item_name", name}});
    // The icon reads the id back from the row just written. When skipped, an icon already made
    // keeps its old picture until the next update.
    if (!ignoreUpdateIcon) updateOnetimeItemIcon();
}

Image& ScratchAPI::getOnetimeItemIcon() {
    // Made only once, so references handed out earlier stay good and show later changes.
    if (!_icon) _icon = TextureManager::makeImage(iconTexture(onetimeItemId()), true);
    return *_icon;
}

void ScratchAPI::updateOnetimeItemIcon() {
    // An icon not yet made needs no update, as it will be drawn from the row when first asked for.
    if (!_icon) return;
    const double width = _icon->width(), height = _icon->height();  // the map's, whatever the picture's own size is
    // The order matters: at scale 1 the icon takes the new picture's own size, and the pivot is
    // half of that, 110 for the empty 220. Only then does it get back the width and height it had
    // on the map.
    _icon->setScale(1);
    _icon->setTexture(iconTexture(onetimeItemId()));
    _icon->readjustSize();
    _icon->setPivot(_icon->width() / 2, _icon->height() / 2);
    _icon->setWidth(width);
    _icon->setHeight(height);
    IRootView::instance().updateDailyScratchOwnItem();
}
