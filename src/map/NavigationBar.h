#pragma once

#include "platform/drawing/Image.h"
#include "ui/BaseSprite.h"

// A bar of the map that slides in from beyond the screen. It is built when it is first needed.
class NavigationBar : public BaseSprite {
protected:
    explicit NavigationBar(double hiddenY) : _hiddenY(hiddenY) {}

    virtual void build() = 0;
    virtual void enter() = 0;  // before it slides in
    virtual void leave() = 0;  // once it has slid out

    Image& addPicture(std::string_view textureName, double x, double y);  // around the place

    CommandPtr _implReady(const std::any& arguments) override;
    CommandPtr _implShow(bool useTransition, const std::any& arguments) override;
    CommandPtr _implHide(bool useTransition, const std::any& arguments) override;

private:
    CommandPtr slideTo(double y, bool useTransition);

    double _hiddenY;
};
