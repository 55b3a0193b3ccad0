#include "host/RootView.h"

#include <algorithm>
#include <cmath>

#include "data/DeviceInfo.h"
#include "data/Param.h"
#include "platform/RunLoop.h"

RootView::RootView() {
    addChild(_content);
    _content.setClip(Rectangle{0, 0, Param::CONTENT_W * 1.0, Param::CONTENT_H * 1.0});
    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &RootView::fit);
    fit();
}

void RootView::fit() {
    DeviceInfo::initialize();
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight();
    const double scale = std::min(width / Param::CONTENT_W, height / Param::CONTENT_H);
    _content.setScale(scale);
    _content.moveTo(std::trunc((width - Param::CONTENT_W * scale) / 2), std::trunc((height - Param::CONTENT_H * scale) / 2));
}
