#include "ui/PageView.h"

#include <algorithm>
#include <cmath>

#include "media/ImageLoader.h"
#include "platform/network/Address.h"
#include "platform/network/Http.h"
#include "ui/EmbedFontText.h"

namespace {

constexpr std::uint32_t GROUND = 0xFFFFFAE8, BAND = 0xFFF8A930, RULE = 0xFFFFE27A;
constexpr double MARGIN = 24, GAP = 12, BAND_MARGIN = 12, RULE_HEIGHT = 2;
constexpr double TAP = 20;           // a finger that moves farther scrolls
constexpr std::size_t MOST_LINES = 500;
constexpr std::string_view FAILED = "ページを表示できませんでした。";

struct Look {
    double size;
    unsigned color;
    double before;  // free height above
};
Look lookOf(HtmlLine::Kind kind) {
    switch (kind) {
    case HtmlLine::Kind::TITLE: return {26, 0xFFFFFF, 0};
    case HtmlLine::Kind::HEADING: return {24, 0xB5541E, 14};
    case HtmlLine::Kind::LINK: return {22, 0x1B78C2, 6};
    default: return {21, TextColor::NORMAL, 0};
    }
}

Image& addBar(Sprite& parent, std::uint32_t color, double x, double y, double width, double height) {
    auto& bar = parent.create<Image>(Texture::color(1, 1, color));
    bar.moveTo(x, y);
    bar.setWidth(width);
    bar.setHeight(height);
    return bar;
}

std::string withoutMark(const std::string& address) {
    return address.substr(0, address.find('#'));
}

}  // namespace

PageView::PageView(Listener& listener, double width, double height)
    : _listener(listener), _width(width), _height(height), _ground(Texture::color(1, 1, GROUND)) {
    _ground.setWidth(width);
    _ground.setHeight(height);
    addChild(_ground);
    addChild(_mask);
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
    _links.clear();
    _scroller.reset();
    _content = make<Sprite>();
    _mask.addChild(*_content);
    double y = MARGIN;
    for (const HtmlLine& line : lines) {
        if (_content->childCount() > static_cast<int>(MOST_LINES)) break;
        y = line.kind == HtmlLine::Kind::PICTURE ? addPicture(line, y) : line.cells.empty() ? addLine(line, y) : addRow(line.cells, y);
    }
    _scroller = make<QztTouchScroll>(*_content, _ground, Rectangle{0, 0, 0, y + MARGIN}, Rectangle{0, 0, 0, _height});
    _scroller->isMultiTouchEnabled = false;
    _scroller->start({.direction = QztTouchScrollDirection::VERTICAL});
}

double PageView::addLine(const HtmlLine& line, double top) {
    const Look look = lookOf(line.kind);
    const bool isTitle = line.kind == HtmlLine::Kind::TITLE, isLink = line.kind == HtmlLine::Kind::LINK;
    const double inset = MARGIN + (isTitle ? BAND_MARGIN : 0), y = top + look.before + (isTitle ? BAND_MARGIN : 0);
    Image* const band = isTitle ? &addBar(*_content, BAND, MARGIN, top, _width - 2 * MARGIN, 1) : nullptr;

    const std::string text = (line.kind == HtmlLine::Kind::ITEM ? "・" : isLink ? "▶ " : "") + line.text;
    auto& field = _content->create<EmbedFontText>(text, _width - 2 * inset, 0, false, look.size, look.color);
    field.setHAlign(HAlign::LEFT);
    field.moveTo(inset, y);
    if (isLink) _links.push_back({&field, line.address});
    double bottom = y + field.height();
    if (band) {
        bottom += BAND_MARGIN;
        band->setHeight(bottom - top);
    }
    return bottom + GAP;
}

// As wide as the text at most; its place is free before it has come.
double PageView::addPicture(const HtmlLine& line, double top) {
    const double width = std::min<double>(line.width, _width - 2 * MARGIN), height = width * line.height / line.width;
    auto& picture = _content->create<ImageLoader>();
    picture.setSize(width, height);
    picture.moveTo((_width - width) / 2, top);
    picture.load(resolveAddress(_location, line.address));
    return top + height + GAP;
}

double PageView::addRow(const std::vector<std::string>& cells, double top) {
    const double width = (_width - 2 * MARGIN) / static_cast<double>(cells.size());
    double x = MARGIN, bottom = top;
    for (const std::string& cell : cells) {
        auto& field = _content->create<EmbedFontText>(cell, width, 0, false, 21);
        field.setHAlign(HAlign::LEFT);
        field.moveTo(x, top);
        bottom = std::max(bottom, top + field.height());
        x += width;
    }
    addBar(*_content, RULE, MARGIN, bottom + GAP / 2, _width - 2 * MARGIN, RULE_HEIGHT);
    return bottom + GAP + RULE_HEIGHT;
}

// The ground takes all touches, so that a drag scrolls wherever it begins.
void PageView::onTouch(const TouchEvent& event) {
    const Touch* touch = event.touch(_ground);
    if (!touch) return;
    if (touch->phase == TouchPhase::BEGAN) _touchBegan = touch->stage;
    if (touch->phase != TouchPhase::ENDED) return;
    if (std::hypot(touch->stage.x - _touchBegan.x, touch->stage.y - _touchBegan.y) > TAP) return;
    const Point place = touch->locationIn(*this);
    const auto found = std::ranges::find_if(_links, [&](const Link& link) { return link.text->boundsIn(*this).contains(place); });
    if (found != _links.end()) follow(std::string(found->address));
}
