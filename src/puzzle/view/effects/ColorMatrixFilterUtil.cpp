/*
 * Sets one filter on several objects, changes its brightness and takes it off again.
 */
#include "puzzle/view/effects/ColorMatrixFilterUtil.h"

void ColorMatrixFilterUtil::setBrightness(double brightness) {
    _brightness = brightness;
    _filter->reset();
    _filter->adjustBrightness(brightness);
}

void ColorMatrixFilterUtil::addTarget(DisplayObject& target) {
    if (target.filter() == _filter) return;
    target.setFilter(_filter);
    _targets.emplace_back(target);
}

void ColorMatrixFilterUtil::clearAllTarget() {
    for (const Ref<DisplayObject>& target : _targets) {
        // An object that is gone or has been given another filter since is left alone.
        if (target && target->filter() == _filter) target->setFilter(nullptr);
    }
    _targets.clear();
}
