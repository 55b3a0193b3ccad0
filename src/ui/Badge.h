#pragma once

#include <array>

#include "platform/drawing/Image.h"
#include "ui/EmbedFontText.h"
#include "ui/LightSprite.h"

// A number on a small plate, which is wider from 10 on. Its origin is the middle of its left edge.
class Badge : public LightSprite {
public:
    explicit Badge(std::string_view textureBaseName = "window_common_counter_base");

    void updateCount(int count);
    int count() const { return _count; }

    bool visibleSwitch = false;  // it hides while there is nothing to count

protected:
    void _implShow(bool) override { setVisible(!visibleSwitch || _count != 0); }
    void _implHide(bool) override { setVisible(false); }

private:
    void setPlate(const TexturePtr& plate);

    std::array<TexturePtr, 2> _plates;
    Image _base;
    EmbedFontText _number;
    int _count = -1;
};
