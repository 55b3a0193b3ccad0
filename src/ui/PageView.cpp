#include "ui/PageView.h"

#include <algorithm>
#include <cmath>

#include "media/ImageLoader.h"
#include "platform/drawing/GlossyPlate.h"
#include "platform/network/Address.h"
#include "platform/network/Http.h"
#include "platform/window/TouchInput.h"
#include "ui/EmbedFontText.h"

namespace {

constexpr std::uint32_t GROUND = 0xFFFFFAE8, RULE = 0xFFFFE27A;
constexpr unsigned WHITE = 0xFFFFFF, HEADING = 0xA03C0C;
constexpr double MARGIN = 24, GAP = 12, RULE_HEIGHT = 2, RIM = 2, ROUND_CORNERS = 28, DEPTH = 5, TEXT_SIZE = 21,
                 LINE_SPACING = 1.2;
constexpr std::size_t MOST_LINES = 500;
constexpr double LONGEST_PAGE = 40'000;
constexpr std::string_view FAILED = "ページを表示できませんでした。";

constexpr GlossyPlate RIBBON{0xFF8A5E, 0xE0401E, 0xA8320A}, BUTTON{0xA9E868, 0x4DB022, 0x2C6A14};

struct Look {
    double size;
    unsigned color;
    double before;  // free height above
    const GlossyPlate* plate = nullptr;
    HAlign align = HAlign::LEFT;
};
Look lookOf(HtmlLine::Kind kind) {
    switch (kind) {
    case HtmlLine::Kind::TITLE: return {26, WHITE, 0, &RIBBON};
    case HtmlLine::Kind::HEADING: return {24, HEADING, 14};
    case HtmlLine::Kind::LINK: return {23, WHITE, 2, &BUTTON, HAlign::CENTER};
    default: return {TEXT_SIZE, TextColor::NORMAL, 0};
    }
}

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
    _links.clear();
    _scroller.reset();
    _content = make<Sprite>();
    _mask.addChild(*_content);
    double y = MARGIN;
    for (const HtmlLine& line : lines) {
        if (_content->childCount() > static_cast<int>(MOST_LINES) || y > LONGEST_PAGE) break;
        y = line.kind == HtmlLine::Kind::PICTURE ? addPicture(line, y)
            : line.cells.empty()                 ? addLine(line, y)
                                                 : addRow(line, y);
    }
    _scroller = make<QztTouchScroll>(*_content, *this, Rectangle{0, 0, 0, y + MARGIN}, Rectangle{0, 0, 0, _height});
    _scroller->isMultiTouchEnabled = false;
    _edges.follow(*_content, *_scroller, _height);
    _scroller->start({.direction = QztTouchScrollDirection::VERTICAL});
}

double PageView::addLine(const HtmlLine& line, double top) {
    const Look look = lookOf(line.kind);
    const double inset = look.plate ? GAP : 0, width = _width - 2 * MARGIN;
    top += look.before;
    auto& band = _content->create<Shape>();
    const std::string text = (line.kind == HtmlLine::Kind::ITEM ? "・" : "") + line.text;
    auto& field = _content->create<EmbedFontText>(text, width - 2 * inset, 0, false, look.size, look.color);
    field.setHAlign(look.align);
    field.setLineSpacing(LINE_SPACING);
    field.moveTo(MARGIN + inset, top + inset);
    const double height = field.height() + 2 * inset;
    if (look.plate) {
        look.plate->drawSide(band, {MARGIN, top, width, height}, ROUND_CORNERS);
        look.plate->drawFace(band, {MARGIN, top, width, height - DEPTH}, ROUND_CORNERS);
        field.setRim(RIM, look.plate->side);
    }
    if (line.kind == HtmlLine::Kind::LINK) _links.push_back({&band, line.address});
    return top + height + GAP;
}

// As wide as the text at most; its place is free before it has come.
double PageView::addPicture(const HtmlLine& line, double top) {
    const double width = std::min<double>(line.width, _width - 2 * MARGIN), height = width * line.height / line.width;
    if (height > Bitmap::LARGEST_SIDE) return top;
    auto& picture = _content->create<ImageLoader>();
    picture.setSize(width, height);
    picture.moveTo((_width - width) / 2, top);
    picture.load(resolveAddress(_location, line.address));
    return top + height + GAP;
}

double PageView::addRow(const HtmlLine& line, double top) {
    const double width = (_width - 2 * MARGIN) / static_cast<double>(line.cells.size());
    const unsigned color = line.kind == HtmlLine::Kind::ROW_OF_HEADINGS ? HEADING : TextColor::NORMAL;
    double x = MARGIN, bottom = top;
    for (const std::string& cell : line.cells) {
        auto& field = _content->create<EmbedFontText>(cell, width, 0, false, TEXT_SIZE, color);
        field.setHAlign(HAlign::LEFT);
        field.moveTo(x, top);
        bottom = std::max(bottom, top + field.height());
        x += width;
    }
    auto& rule = _content->create<Image>(Texture::color(1, 1, RULE));
    rule.moveTo(MARGIN, bottom + GAP / 2);
    rule.setWidth(_width - 2 * MARGIN);
    rule.setHeight(RULE_HEIGHT);
    return bottom + GAP + RULE_HEIGHT;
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
    const Point place = touch->locationIn(*this);
    const auto found =
        std::ranges::find_if(_links, [&](const Link& link) { return link.button->boundsIn(*this).contains(place); });
    if (found != _links.end()) follow(std::string(found->address));
}
