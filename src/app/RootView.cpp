#include "app/RootView.h"

#include <cmath>

#include "data/DeviceInfo.h"
#include "data/Param.h"
#include "devkit/BoundaryResizer.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"

RootView::RootView() {
    DeviceInfo::initialize();
    addChild(_content);
    _content.setClip(Rectangle{0, 0, Param::CONTENT_W * 1.0, Param::CONTENT_H * 1.0});
    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &RootView::fit);
    fit();
}

// A window may be resized at any time; what was measured at the start stays as it is.
void RootView::fit() {
    const Rectangle layout{0, 0, Param::CONTENT_W * 1.0, Param::CONTENT_H * 1.0};
    const Rectangle stage{0, 0, Stage::WIDTH, Stage::instance().height()};
    const Rectangle fitted = BoundaryResizer::resize(layout, stage, BoundaryResizer::SHOW_ALL);
    _content.setScale(fitted.width / layout.width);
    _content.moveTo(std::trunc(fitted.x), std::trunc(fitted.y));
}
