#include "ui/PageView.h"

#include <cmath>

#include "platform/network/Address.h"
#include "platform/network/Http.h"
#include "platform/window/TouchInput.h"

namespace {

constexpr std::uint32_t GROUND = 0xFFFFFAE8;
constexpr std::string_view FAILED = "ページを表示できませんでした。";

std::string withoutMark(const std::string& address) {
    return address.substr(0, address.find('#'));
}

}  // namespace

PageView::PageView(Listener& listener, double width, double height)
    : _listener(listener), _width(width), _height(height), _ground(Texture::color(1, 1, GROUND)),
      _edges({0, 0, width, height}, {}) {
    _ground.setWidth(width);
    _ground.setHeight(height);
    addChild(_ground);
    addChild(_mask);
    addChild(_edges);
    _mask.setClip(Rectangle{0, 0, width, height});
    _mask.setTouchable(false);
    _ground.addEventListener(TouchEvent::TOUCH, *this, &PageView::onTouch);
}

void PageView::load(std::string address) {
    _history.clear();
    _location.clear();
    open(address);
}

void PageView::back() {
    if (_history.empty()) return;
    const std::string address = std::move(_history.back());
    _history.pop_back();
    open(address);
}

void PageView::open(const std::string& address) {
    _location = address;
    Http::instance().close(std::exchange(_request, 0));
    _request = Http::instance().send(*this, {address}, [this, address](const HttpAnswer& answer) {
        _request = 0;
        const bool isShown = answer.isDone() && answer.status == 200;
        fill(isShown ? readHtml(answer.body) : std::vector<HtmlLine>{{HtmlLine::Kind::TEXT, std::string(FAILED)}});
        isShown ? _listener._loadComplete(address) : _listener.errorHandler(address);
    });
    _listener._locationWasChanged(address);
}

void PageView::follow(const std::string& link) {
    const std::string address = resolveAddress(_location, link);
    if (address.empty() || !_listener._locationWillChange(address) || isReleased()) return;
    if (withoutMark(address) == withoutMark(_location)) {  // a place in this page
        _location = address;
        return _listener._locationWasChanged(address);
    }
    _history.push_back(_location);
    open(address);
}

void PageView::fill(const std::vector<HtmlLine>& lines) {
    _scroller.reset();
    _content = make<PageContent>(lines, _location, _width, _height);
    _mask.addChild(*_content);
    _scroller =
        make<QztTouchScroll>(*_content, *this, Rectangle{0, 0, 0, _content->pageHeight()}, Rectangle{0, 0, 0, _height});
    _scroller->isMultiTouchEnabled = false;
    _edges.follow(*_content, *_scroller, _height);
    _scroller->start({.direction = QztTouchScrollDirection::VERTICAL});
}

// The ground takes all touches, so that a drag scrolls wherever it begins.
void PageView::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(_ground);
    if (!touch) return;
    if (touch->phase == TouchPhase::BEGAN) _touchBegan = touch->stage;
    if (touch->phase != TouchPhase::ENDED) return;
    if (std::hypot(touch->stage.x - _touchBegan.x, touch->stage.y - _touchBegan.y) > TouchInput::instance().slop) {
        return;
    }
    const std::string link = _content ? _content->linkAt(*this, touch->locationIn(*this)) : "";
    if (!link.empty()) follow(link);
}
