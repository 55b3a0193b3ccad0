/*
 * Lays out parsed lines of a page from top to bottom as texts, ribbons, buttons, pictures and
 * tables. The constructor walks through the lines with a running `y`: the add methods take the top
 * of their block and return where the next one may start, while a closing picture sets the page
 * height itself. Pictures get their place from the sizes in the markup before they are loaded, so
 * the layout doesn't shift later. Link buttons are remembered in `_links`, which `linkAt` searches
 * for a tapped place.
 */
#include "ui/PageContent.h"

#include <algorithm>
#include <numeric>

#include "media/ImageLoader.h"
#include "platform/drawing/GlossyPlate.h"
#include "platform/network/Address.h"
#include "ui/EmbedFontText.h"

namespace {

using Kind = HtmlLine::Kind;

constexpr unsigned WHITE = 0xFFFFFF, HEADING = 0xA03C0C, CARD_LINE = 0xFFE27A;
constexpr double MARGIN = 24, GAP = 12, RIM = 2, ROUND_CORNERS = 28, DEPTH = 5, TEXT_SIZE = 21, LINE_SPACING = 1.2;
constexpr double CARD_INSET = 12, CARD_GAP = 6, CARD_THICKNESS = 3, LOWEST_CARD = 50, SMALLEST_FOOT = 0.5;
// This and the longest page are checked between blocks only, so a table that has begun is still
// laid out whole and may pass them.
constexpr int MOST_OBJECTS = 500;
constexpr double LONGEST_PAGE = 40'000;
constexpr GlossyPlate BUTTON{0xA9E868, 0x4DB022, 0x2C6A14};

// A title is a ribbon with two tails, flat, so that nobody takes it for a button.
namespace ribbon {
constexpr unsigned LIGHT = 0xFFB65C, DARK = 0xF28A2E, TAIL = 0xC8601A, RIM_COLOR = 0x8E3A0C;
constexpr double TAIL_LENGTH = 40, COVERED = 16, NOTCH = 14, DROP = 9, LINE = 4, CORNERS = 12,
                 OVERLAP = 1;  // of a tail's halves, so that no seam shines through

// Serves both sides: `inwards` is 1 for the left tail and -1 for the right. With a left tail from
// outer 24 to inner 64, the notch lies at 24 + 14 = 38.
void drawTail(Shape& shape, double inner, double outer, double top, double bottom) {
    const double inwards = inner > outer ? 1 : -1;
    const Point notch{outer + inwards * NOTCH, (top + bottom) / 2};
    const Point upper{outer, top}, lower{outer, bottom}, innerUpper{inner, top}, innerLower{inner, bottom};
    shape.setNoLine();
    shape.setFill(TAIL);
    shape.drawPolygon({innerUpper, upper, {notch.x, notch.y + OVERLAP}, {inner, notch.y + OVERLAP}});
    shape.drawPolygon({{inner, notch.y}, notch, lower, innerLower});
    shape.setFill(GlossyPlate::OUTLINE);  // the fold
    // The triangle starts at the edge of the ribbon's face and hangs below it: for an inner end of
    // 64 it runs from 48 to 64, the 16 that the face covers.
    shape.drawPolygon({{inner - inwards * COVERED, bottom - DROP}, {inner, bottom - DROP}, innerLower});
    shape.setLine(LINE, GlossyPlate::OUTLINE);
    shape.drawPolyline({innerUpper, upper, notch, lower, innerLower, innerUpper});
}

void draw(Shape& shape, const Rectangle& box) {
    const double top = box.y + DROP, bottom = box.bottom() + DROP;
    // The tails come before the face, which has to lie over their inner ends. They hang 9 lower
    // than the box, which is why a title's look asks for that much room below.
    drawTail(shape, box.x + TAIL_LENGTH, box.x, top, bottom);
    drawTail(shape, box.right() - TAIL_LENGTH, box.right(), top, bottom);
    const double inset = TAIL_LENGTH - COVERED;
    shape.setShade({LIGHT}, {DARK});
    shape.drawRoundRectangle({box.x + inset, box.y, box.width - 2 * inset, box.height}, CORNERS);
}
}  // namespace ribbon

struct Look {
    double size;
    unsigned color;
    double above = 0, inset = 0, below = 0;  // free room over the line, around its text on a plate, and under it
    HAlign align = HAlign::LEFT;
};
Look lookOf(Kind kind) {
    switch (kind) {
    case Kind::TITLE: return {26, WHITE, 0, GAP, ribbon::DROP, HAlign::CENTER};
    case Kind::HEADING: return {24, HEADING, 14};
    case Kind::LINK: return {23, WHITE, 2, GAP, 0, HAlign::CENTER};
    default: return {TEXT_SIZE, TextColor::NORMAL};
    }
}

bool isRow(const HtmlLine& line) {
    return !line.cells.empty();
}

double besidePicture(const HtmlPicture& picture) {
    return picture.width > 0 ? picture.width + GAP : 0;
}

// As wide as their texts want; where these are too long, those of the first column stay whole and the others break.
std::vector<double> columnsOf(std::span<const HtmlLine> rows, double width) {
    std::vector<double> columns;
    for (const HtmlLine& row : rows) {
        // Grows only, since `max` keeps the count of the longest row so far; rows may have fewer
        // cells than others.
        columns.resize(std::max(columns.size(), row.cells.size()));
        for (std::size_t i = 0; i < row.cells.size(); ++i) {
            const double text = EmbedFontText(row.cells[i].text, 0, 0, false, TEXT_SIZE).width();
            columns[i] = std::max(columns[i], besidePicture(row.cells[i].picture) + text + GAP);
        }
    }
    const double wanted = std::accumulate(columns.begin(), columns.end(), 0.0);
    if (wanted <= width || columns.size() == 1) {
        // Spare room is shared in proportion: 200 and 100 in a width of 600 become 400 and 200. A
        // single column that is too wide shrinks to the width here, as the division below needs at
        // least two.
        for (double& column : columns) column *= width / wanted;
        return columns;
    }
    // The first column gets half at most, and the others share the rest evenly: 400, 300 and 300
    // in 600 become 300, 150 and 150.
    columns.front() = std::min(columns.front(), width / 2);
    std::fill(columns.begin() + 1, columns.end(), (width - columns.front()) / static_cast<double>(columns.size() - 1));
    return columns;
}

}  // namespace

PageContent::PageContent(std::span<const HtmlLine> lines, std::string location, double width, double viewHeight)
    : _location(std::move(location)), _width(width) {
    double y = GAP;
    while (!lines.empty() && childCount() <= MOST_OBJECTS && y <= LONGEST_PAGE) {
        const HtmlLine& line = lines.front();
        // Counts the table rows at the front, as neighbouring rows must share their columns. It is
        // 0 before any other line, and then one line is consumed below, so the loop moves on in
        // either case.
        const auto rows = static_cast<std::size_t>(std::ranges::find_if_not(lines, isRow) - lines.begin());
        const bool isPicture = line.text.empty() && line.picture.width > 0;
        // Only as the very last line is it fitted to the view; a foot picture further up is laid
        // out like any other picture.
        if (isPicture && line.kind == Kind::FOOT && lines.size() == 1) {
            addFoot(line.picture, y, viewHeight);
            return;
        }
        y = rows > 0 ? addTable(lines.first(rows), y) : isPicture ? addPicture(line.picture, y) : addLine(line, y);
        lines = lines.subspan(std::max<std::size_t>(rows, 1));
    }
    _pageHeight = y + MARGIN;
}

// The bounds are taken in the coordinates of `space`, so `place` must be given in the same ones.
// Outside the buttons the result is empty.
std::string PageContent::linkAt(const DisplayObject& space, Point place) const {
    const auto found =
        std::ranges::find_if(_links, [&](const Link& link) { return link.button->boundsIn(space).contains(place); });
    return found == _links.end() ? "" : found->address;
}

double PageContent::addLine(const HtmlLine& line, double top) {
    const Look look = lookOf(line.kind);
    const double width = _width - 2 * MARGIN, left = look.inset + besidePicture(line.picture);
    top += look.above;
    // Created before the text so that it lies beneath it, but drawn only once the text's height is
    // known. For lines without a plate it stays empty.
    auto& band = create<Shape>();
    const std::string text = (line.kind == Kind::ITEM ? "・" : "") + line.text;
    auto& field = create<EmbedFontText>(text, width - left - look.inset, 0, false, look.size, look.color);
    field.setHAlign(look.align);
    field.setLineSpacing(LINE_SPACING);
    // The taller of text and picture decides: a title's text of 30 needs 30 + 2 * 12 = 54, unless
    // its picture is higher.
    const double height = std::max<double>(field.height() + 2 * look.inset, line.picture.height);
    field.moveTo(MARGIN + left, top + (height - field.height()) / 2);
    const Rectangle box{MARGIN, top, width, height};
    if (line.picture.width > 0) load(line.picture, {MARGIN, top, besidePicture(line.picture) - GAP, height});
    if (line.kind == Kind::TITLE) {
        ribbon::draw(band, box);
        field.setRim(RIM, ribbon::RIM_COLOR);
    } else if (line.kind == Kind::LINK) {
        BUTTON.drawSide(band, box, ROUND_CORNERS);
        // The face is 5 shorter than the side behind it, which leaves the button's lower edge
        // visible.
        BUTTON.drawFace(band, {MARGIN, top, width, height - DEPTH}, ROUND_CORNERS);
        field.setRim(RIM, BUTTON.side);
        _links.push_back({&band, line.address});
    }
    return top + height + look.below + GAP;
}

// As wide as the text at most; its place is free before it has come.
double PageContent::addPicture(const HtmlPicture& picture, double top) {
    const double width = std::min<double>(picture.width, _width - 2 * MARGIN);
    // Keeps the proportions: 600 by 900 on a page 500 wide becomes 452 by 678.
    const double height = width * picture.height / picture.width;
    // Larger than a bitmap may be, it is left out and takes no room.
    if (height > Bitmap::LARGEST_SIDE) return top;
    load(picture, {(_width - width) / 2, top, width, height});
    return top + height + GAP;
}

// A page that fits its view is not made longer by what closes it: that shrinks, or goes where it would be tiny.
void PageContent::addFoot(const HtmlPicture& picture, double top, double viewHeight) {
    const double room = viewHeight - top, widest = std::min(1.0, (_width - 2 * MARGIN) / picture.width);
    // With a view of 800, a top of 600 and a picture of 400 by 400 that is narrow enough, the room
    // of 200 gives a size of 0.5, which is still shown. From a top of 700 it would be 0.25: the
    // picture is dropped and the page stays 800 high. Without any room it keeps its widest size
    // and lengthens the page.
    const double size = room > 0 ? std::min(room / picture.height, widest) : widest;
    const double width = picture.width * size, height = picture.height * size;
    _pageHeight = std::max(top + height, viewHeight);
    if (size >= SMALLEST_FOOT) load(picture, {(_width - width) / 2, _pageHeight - height, width, height});
}

double PageContent::addTable(std::span<const HtmlLine> rows, double top) {
    const std::vector<double> columns = columnsOf(rows, _width - 2 * MARGIN - 2 * CARD_INSET);
    for (const HtmlLine& row : rows) top = addRow(row, columns, top) + CARD_GAP;
    // The gap after the last card is replaced by the one between blocks.
    return top - CARD_GAP + GAP;
}

double PageContent::addRow(const HtmlLine& row, const std::vector<double>& columns, double top) {
    const bool isHead = row.kind == Kind::ROW_OF_HEADINGS;
    auto& card = create<Shape>();
    std::vector<EmbedFontText*> fields;
    double height = 0;
    for (std::size_t i = 0; i < row.cells.size(); ++i) {
        const auto& [text, picture] = row.cells[i];
        // The lower limit keeps the text's width positive where a picture fills its column.
        fields.push_back(&create<EmbedFontText>(text, std::max(columns[i] - besidePicture(picture), TEXT_SIZE), 0,
                                                false, TEXT_SIZE, isHead ? HEADING : TextColor::NORMAL));
        fields.back()->setHAlign(HAlign::LEFT);
        height = std::max({height, fields.back()->height(), static_cast<double>(picture.height)});
    }
    if (!isHead) height = std::max(height + CARD_INSET, LOWEST_CARD);
    // A second pass, because centring needs the height of the tallest cell, known only now.
    double x = MARGIN + CARD_INSET;
    for (std::size_t i = 0; i < fields.size(); ++i) {
        const auto& [text, picture] = row.cells[i];
        // A picture without text stands in the middle of its column: 40 in a column of 100 begins
        // 30 from the left. Beside text it stays at the left.
        const double free = text.empty() ? columns[i] - picture.width : 0;
        if (picture.width > 0) load(picture, {x + free / 2, top, static_cast<double>(picture.width), height});
        fields[i]->moveTo(x + besidePicture(picture), top + (height - fields[i]->height()) / 2);
        x += columns[i];
    }
    if (!isHead) {
        card.setFill(WHITE);
        card.setLine(CARD_THICKNESS, CARD_LINE);
        card.drawRoundRectangle({MARGIN, top, _width - 2 * MARGIN, height}, ROUND_CORNERS);
    }
    return top + height;
}

// In the middle of the box, as wide as that.
void PageContent::load(const HtmlPicture& picture, const Rectangle& box) {
    // Height follows from the width: 80 by 60 in a box of 40 by 100 becomes 40 by 30, placed 35
    // below the top. The picture's width must not be 0, which the callers check first.
    const double height = box.width * picture.height / picture.width;
    auto& image = create<ImageLoader>();
    image.setSize(box.width, height);
    image.moveTo(box.x, box.y + (box.height - height) / 2);
    image.load(resolveAddress(_location, picture.address));
}
