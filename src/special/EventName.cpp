/*
 * Supplies the title and logo of an event, from its own pictures where they exist and otherwise as
 * its name lettered on a plate. Both fallbacks get their text from makeEventName, which shrinks
 * long names to the width they are given. The results are centred on their position, whichever way
 * they were made.
 */
#include "special/EventName.h"

#include <algorithm>
#include <cmath>

#include "api/SpecialStageAPI.h"
#include "media/SpecialStageTextureManager.h"
#include "platform/drawing/GlowingText.h"
#include "platform/drawing/NineSliceImage.h"
#include "ui/EmbedFontText.h"

namespace {

Owned<GlowingText> makeEventName(std::string_view eventID, double size, double width) {
    constexpr unsigned RIM = 0x8E4A06;
    constexpr double RIM_SIZE = 5;
    const auto event = SpecialStageAPI::getInstance().getSpecialStageInfoContext(eventID);
    // An event that is no longer known gives an empty name, and the plate is still drawn.
    const std::string name = event ? event->eventTitle : "";
    const double fitted = EmbedFontText::fittedSize(name, size, width), height = 2 * size;
    // The rim shrinks along with the letters: at a fitted size of 40 it is 5 wide, at 32 it is 4,
    // and at 20 it is 2.5.
    auto text =
        make<GlowingText>(width, height, name, EmbedFontAsset::DF_ROUNDED_BOLD, fitted, RIM, RIM_SIZE * fitted / 40);
    text->setTouchable(false);
    // With the pivot in the middle of the text box, callers place the name by its centre.
    text->setPivot(width / 2, height / 2);
    return text;
}

}  // namespace

void addEventName(Sprite& plate, std::string_view eventID) {
    constexpr double SIZE = 40, WIDTH = 370;  // beside the star of the plate
    constexpr Point PLACE{20, -4};
    Owned<GlowingText> name = makeEventName(eventID, SIZE, WIDTH);
    name->moveTo(PLACE.x, PLACE.y);
    plate.keep(std::move(name));
}

Owned<DisplayObject> makeEventLogo(std::string_view eventID) {
    constexpr std::string_view PICTURE = "opening_logo";
    const SpecialStageTextureManager& pictures = SpecialStageTextureManager::instance();
    if (pictures.getStageTexture(PICTURE) != SpecialStageTextureManager::EMPTY()) {
        return pictures.createImage(PICTURE, true);
    }
    auto logo = make<Sprite>();
    logo->keep(pictures.createImage("plate", true));
    addEventName(*logo, eventID);
    return logo;
}

Owned<DisplayObject> makeEventTitle(std::string_view eventID) {
    constexpr std::string_view PICTURE = "specialstage_title";
    constexpr double SIZE = 32, WIDTH = 340, EDGES = 60, SHORTEST = 110;
    constexpr Rectangle PLATE_CENTER{84, 28, 2, 4};
    const SpecialStageTextureManager& pictures = SpecialStageTextureManager::instance();
    if (pictures.getStageTexture(PICTURE) != SpecialStageTextureManager::EMPTY()) {
        return pictures.createImage(PICTURE, true);
    }
    const TexturePtr texture = pictures.getStageTexture("title_plate");
    Owned<GlowingText> name = makeEventName(eventID, SIZE, WIDTH);
    // Short names still get a plate of decent length: a text 80 wide counts as 110 and gives 170,
    // while one of 200.4 gives 260.
    const double width = std::round(std::max(name->field().textWidth(), SHORTEST)) + EDGES;
    auto title = make<Sprite>();
    // Just the narrow middle of the plate stretches, so its ends keep their shape. The height
    // stays that of the texture.
    title->create<NineSliceImage>(texture, PLATE_CENTER).setSize(width, texture->height());
    name->moveTo(width / 2, texture->height() / 2);
    title->keep(std::move(name));
    // The pivot makes this plate interchangeable with the centred picture returned above.
    title->setPivot(width / 2, texture->height() / 2);
    return title;
}
