/*
 * Fetches a page over HTTP, lays its lines out as content and scrolls them under a clip. The
 * public calls and followed links all end in open, which sets the location and sends the request;
 * its answer later fills the view. The history holds just the pages before the present one, so
 * follow pushes and back pops before open runs. Taps are heard by the ground and looked up in the
 * content.
 */
#include "ui/PageView.h"

#include <cmath>

#include "media/TextureManager.h"
#include "platform/drawing/GlossyPlate.h"
#include "platform/network/Address.h"
#include "platform/network/Http.h"
#include "platform/window/TouchInput.h"
#include "ui/EmbedFontText.h"

namespace {

constexpr std::uint32_t GROUND = 0xFFFFFAE8;
constexpr std::string_view FAILED = "ページを表示できませんでした。";
constexpr double SIGN_WIDTH = 470, SIGN_HEIGHT = 110, SIGN_CORNERS = 36;
constexpr double HANDS = 62;  // below the middle of Tobbin's picture

// Without a '#', find gives npos and substr returns the whole address. "/a#b" becomes "/a".
std::string withoutMark(const std::string& address) {
    return address.substr(0, address.find('#'));
}

}  // namespace

PageView::PageView(Listener& listener, double width, double height)
    : _listener(listener), _width(width), _height(height), _ground(Texture::color(1, 1, GROUND)),
      _edges({0, 0, width, height}, {.below = std::nullopt}) {
    _ground.setWidth(width);
    _ground.setHeight(height);
    addChild(_ground);
    addChild(_mask);
    addChild(_edges);
    _mask.setClip(Rectangle{0, 0, width, height});
    // The mask covers the ground, so it has to let touches through for onTouch to hear them.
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
    // The address is taken out before open runs, and open itself adds nothing to the history, so
    // going back twice goes back two pages.
    const std::string address = std::move(_history.back());
    _history.pop_back();
    open(address);
}

void PageView::open(const std::string& address) {
    _location = address;
    // _request is 0 whenever no answer is awaited.
    Http::instance().close(std::exchange(_request, 0));
    // The address is captured by value, as the caller's string may be gone when the answer comes;
    // in back it is a local.
    _request = Http::instance().send(*this, {address}, [this, address](const HttpAnswer& answer) {
        _request = 0;
        const bool isShown = answer.isDone() && answer.status == 200;
        fill(isShown ? readHtml(answer.body) : std::vector<HtmlLine>());
        if (!isShown) addApology();
        isShown ? _listener._loadComplete(address) : _listener.errorHandler(address);
    });
    _listener._locationWasChanged(address);
}

void PageView::follow(const std::string& link) {
    const std::string address = resolveAddress(_location, link);
    // The listener may release this view while it is asked, so isReleased is checked after the
    // call and before anything changes.
    if (address.empty() || !_listener._locationWillChange(address) || isReleased()) return;
    if (withoutMark(address) == withoutMark(_location)) {  // a place in this page
        _location = address;
        return _listener._locationWasChanged(address);
    }
    _history.push_back(_location);
    open(address);
}

void PageView::fill(const std::vector<HtmlLine>& lines) {
    TouchInput::instance().noteChange();
    // The scroller was made for the old content, so it goes before that content is replaced.
    _scroller.reset();
    _content = make<PageContent>(lines, _location, _width, _height);
    _mask.addChild(*_content);
    _scroller =
        make<QztTouchScroll>(*_content, *this, Rectangle{0, 0, 0, _content->pageHeight()}, Rectangle{0, 0, 0, _height});
    _scroller->isMultiTouchEnabled = false;
    _edges.follow(*_content, *_scroller, _height);
    _scroller->start({.direction = QztTouchScrollDirection::VERTICAL});
}

// Tobbin looks over a sign.
void PageView::addApology() {
    const Rectangle sign{(_width - SIGN_WIDTH) / 2, (_height - SIGN_HEIGHT) / 2, SIGN_WIDTH, SIGN_HEIGHT};
    auto& board = _content->create<Shape>();
    board.setLine(GlossyPlate::LINE, GlossyPlate::OUTLINE);
    board.setFill(0xFFFFFF);
    board.drawRoundRectangle(sign, SIGN_CORNERS);
    auto& text = _content->create<EmbedFontText>(FAILED, 0, 0, true);
    text.moveTo(sign.x + sign.width / 2, sign.y + sign.height / 2);
    Owned<Image> tobbin = TextureManager::instance().createImage("window_common_tobbin_worried", true);
    tobbin->moveTo(text.x(), sign.y - HANDS);
    _content->keep(std::move(tobbin));
}

// The ground takes all touches, so that a drag scrolls wherever it begins.
void PageView::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(_ground);
    if (!touch) return;
    if (touch->phase == TouchPhase::BEGAN) _touchBegan = touch->stage;
    if (touch->phase != TouchPhase::ENDED) return;
    // From (100, 100) to (103, 104) the finger moved by 5; that is a tap unless the slop is
    // smaller.
    if (std::hypot(touch->stage.x - _touchBegan.x, touch->stage.y - _touchBegan.y) > TouchInput::instance().slop) {
        return;
    }
    // Before the first answer there is no content and thus no link.
    const std::string link = _content ? _content->linkAt(*this, touch->locationIn(*this)) : "";
    if (!link.empty()) follow(link);
}
