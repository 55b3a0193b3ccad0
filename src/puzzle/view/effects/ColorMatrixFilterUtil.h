/*
 * Holds the filter that its targets share, with a brightness that a tween can read and write.
 */
#pragma once

#include <vector>

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/DisplayObject.h"

// One brightness for several objects.
class ColorMatrixFilterUtil : public Owner {
public:
    double brightness() const { return _brightness; }
    void setBrightness(double brightness);

    void addTarget(DisplayObject& target);
    void clearAllTarget();

private:
    // Remembered here because a tween needs the current value to start from.
    double _brightness = 0;
    std::shared_ptr<ColorMatrixFilter> _filter = std::make_shared<ColorMatrixFilter>();
    std::vector<Ref<DisplayObject>> _targets;
};
