#include "ui/PaleLook.h"

#include "platform/drawing/ColorMatrixFilter.h"
#include "platform/drawing/DisplayObject.h"

namespace {

constexpr double ALPHA = 0.3;

// Plates become almost white and rims almost black, in a warm tone.
std::shared_ptr<ColorMatrixFilter> withoutColors() {
    constexpr double RED = 0.6, GREEN = 1.18, BLUE = 0.22;  // twice what each adds to the light
    auto filter = std::make_shared<ColorMatrixFilter>();
    filter->setMatrix({RED, GREEN, BLUE, 0, -135,  //
                       RED, GREEN, BLUE, 0, -150,  //
                       RED, GREEN, BLUE, 0, -170,  //
                       0,   0,     0,    1, 0});
    return filter;
}

}  // namespace

void paleLook::set(DisplayObject& button, bool isPale) {
    static const auto WITHOUT_COLORS = withoutColors();
    button.setAlpha(isPale ? ALPHA : 1);
    button.setFilter(isPale ? WITHOUT_COLORS : nullptr);
}
