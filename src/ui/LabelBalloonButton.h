#pragma once

#include <vector>

#include "ui/PlateButton.h"

// The usual button of a window: a plate with a caption that is a picture.
class LabelBalloonButton : public PlateButton {
public:
    explicit LabelBalloonButton(std::string_view baseTextureName = {}, std::string_view labelTextureName = {});

    void setLabelTexture(const TexturePtr& texture);
    void setLabelToLeft(double leftPosition = 0);  // from the left edge of the plate

    // A small picture on top, placed from the upper left corner of the plate; it may blink for as long as the button
    // lives.
    void addIcon(const TexturePtr& texture, double x = 0, double y = 0, bool animation = false);

private:
    Owned<Image> _label;
    std::vector<Owned<Image>> _icons;
};
