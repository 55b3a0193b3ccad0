#pragma once

#include "ui/ImageButton.h"

// A tab is there or not; it neither moves nor swells.
class TabButton : public ImageButton {
public:
    using ImageButton::ImageButton;

protected:
    void _implShow(bool) override { setVisible(true); }
    void _implHide(bool) override { setVisible(false); }
};
