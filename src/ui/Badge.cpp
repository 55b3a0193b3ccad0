/*
 * Shows a count on one of two plates; only a changed count swaps the plate and refits the number.
 */
#include "ui/Badge.h"

#include <cmath>
#include <string>

#include "media/TextureManager.h"

Badge::Badge(std::string_view textureBaseName) : _number("", 0, 0, false, 27, 0xFFFFFF) {
    for (std::size_t i = 0; i < _plates.size(); ++i) {
        _plates[i] = TextureManager::instance().getTexture(std::string(textureBaseName) + "_" + std::to_string(i));
    }
    _base.setTouchable(false);
    setPlate(_plates[0]);
    addChild(_base);
    addChild(_number);
    initialize();
}

void Badge::setPlate(const TexturePtr& plate) {
    _base.setTexture(plate);
    _base.readjustSize();
    setPivot(0, plate->height() / 2);
}

void Badge::updateCount(int count) {
    // The count starts at -1, so even a first 0 is new. Visibility is set also for a repeated
    // count.
    const bool isNew = std::exchange(_count, count) != count;
    if (visibleSwitch) setVisible(count != 0 && isShown());
    if (!isNew) return;
    setPlate(_plates[count >= 10 ? 1 : 0]);
    _number.setText(std::to_string(count));
    // Scaled before it is centered: 100 gets 0.8 and 1000 gets 0.7.
    _number.setScale(count > 999 ? 0.7 : count > 99 ? 0.8 : 1);
    _number.moveTo(std::floor((_base.width() - _number.width()) / 2 + 0.5),
                   std::floor((_base.height() - _number.height()) / 2 + 0.5) - 1);
}
