#include "special/EventList.h"

#include "ui/BaseWindow.h"

namespace {

constexpr double HEIGHT = 686, HEIGHT_OVER_RIGHTS = 660, TITLE_HIGHER = 10, RIGHTS_TOP = 796;
constexpr double TEXT_WIDTH = 400, TEXT_BELOW_CENTRE = 20;

}  // namespace

double eventList::addTitle(BaseWindow& window) {
    const SpecialStageTextureManager& pictures = SpecialStageTextureManager::instance();
    window.addEntity(pictures.createImage("specialstage_title", true), window.localCenterX(), window.titleY() - TITLE_HIGHER);
    if (pictures.getStageTexture("copyright") == SpecialStageTextureManager::EMPTY()) return HEIGHT;
    auto rights = pictures.createImage("copyright", true);
    // The picture is placed by its centre, so half its height keeps the upper edge at 796 however
    // tall it is.
    const double y = RIGHTS_TOP + rights->height() / 2;
    window.addEntity(std::move(rights), window.localCenterX(), y);
    return HEIGHT_OVER_RIGHTS;
}

void eventList::tellFailure(BaseWindow& window, std::string_view text) {
    window.addDeviceTextField(text, window.localCenterX(), window.localCenterY() + TEXT_BELOW_CENTRE, TEXT_WIDTH);
}
