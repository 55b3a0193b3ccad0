/*
 * Builds a page that starts hidden and places each entity on whole pixels before keeping it. The
 * two helpers create their entity and hand it to addEntity, whose returned reference is good only
 * as long as the page keeps the entity.
 */
#include "ui/TabContent.h"

#include "data/TrackerUtil.h"
#include "media/DisplayObjectUtil.h"
#include "media/TextureManager.h"

TabContent::TabContent(std::string_view category, std::string_view tabId) : _category(category), _tabId(tabId) {
    setVisible(false);
}

void TabContent::show() {
    setVisible(true);
    // Each call reports, even if the page is visible already.
    TrackerUtil::sendTabID(_category, _tabId);
}

void TabContent::add(Owned<DisplayObject> entity, double x, double y) {
    DisplayObjectUtil::moveToPixel(*entity, x, y);
    keep(std::move(entity));
}

Image& TabContent::addStaticImage(std::string_view textureName, double x, double y, bool pivotToCenter) {
    return addEntity(TextureManager::instance().createImage(textureName, pivotToCenter), x, y);
}

EmbedFontText& TabContent::addDeviceTextField(std::string_view text, double x, double y, double width, double height,
                                              double fontSize, unsigned color) {
    return addEntity(make<EmbedFontText>(text, width, height, true, fontSize, color), x, y);
}
