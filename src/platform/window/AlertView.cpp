/*
 * Builds a dialog once, from top to bottom, and afterwards only fits it to the stage. The
 * constructor passes a y through title, message and buttons, and what comes out settles the height
 * of the panel. All of that lies in _content, in units of a panel 596 wide, so fit() can scale and
 * centre it as a whole without laying anything out again. The panel must be drawn before the first
 * fit(), which centres by its height.
 */
#include "platform/window/AlertView.h"

#include <algorithm>
#include <vector>

#include "platform/drawing/GlossyPlate.h"
#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertButton.h"
#include "platform/window/AlertDialogs.h"

namespace {

constexpr double WIDTH = 596, MARGIN = 40, GAP = 18, BUTTON_HEIGHT = 86;
constexpr double BAND = 62;  // the foot of the orange one at the head

}  // namespace

AlertView::AlertView(const AlertDialog& dialog) {
    addChild(_cover);
    addChild(_content);
    // The order of adding is the order of depth: the panel is in place beneath the texts and
    // buttons although it is drawn after them.
    _content.addChild(_panel);
    _content.addChild(_plate);

    double y = dialog.title.empty() ? MARGIN : addTitle(dialog.title);
    y = addMessage(dialog.message, y);
    y = addButtons(dialog, y + GAP / 2);
    // addButtons() leaves a GAP below the last row, which is taken off here so that just MARGIN
    // remains: with no title or message and one button, 40 + 9 + 86 + 18 + 40 - 18 gives 175.
    drawPanel(y + MARGIN - GAP, !dialog.title.empty());

    fit();
    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &AlertView::fit);
}

// On a red plate that hangs over the edge of the band. Each of these gives the place for what comes next.
double AlertView::addTitle(std::string_view title) {
    constexpr double SIZE = 30, SIDE = 24, AIR = 6, DEPTH = 3, GOLD = 5, RIM = 2.4, CORNERS = 34, ROOM = WIDTH - 150;
    constexpr GlossyPlate BORDER{0xFFF0A8, 0xFFB52E, GlossyPlate::OUTLINE}, PLATE{0xFF8360, 0xC9281C, 0x7E160C};
    auto& field = _content.create<TextField>(0, 0, title, FONT, SIZE, 0xFFFBE6);
    field.setAutoSize(true, true);
    field.setRim(RIM, PLATE.side);
    field.setScale(std::min(1.0, ROOM / std::max(field.textWidth(), 1.0)));
    const double width = std::max(field.width(), 110.0) + 2 * SIDE, height = field.height() + 2 * AIR;
    const Rectangle plate{(WIDTH - width) / 2, BAND - 24, width, height};
    BORDER.drawSide(_plate, {plate.x, plate.y + DEPTH, width, height}, CORNERS, 4);
    BORDER.drawFace(_plate, plate, CORNERS, 4);
    PLATE.drawFace(_plate, {plate.x + GOLD, plate.y + GOLD, width - 2 * GOLD, height - 2 * GOLD}, CORNERS - 2 * GOLD,
                   2);
    field.moveTo((WIDTH - field.width()) / 2, plate.y + AIR);
    return plate.bottom() + GAP;
}

// Its lines are as equal as they can be, so that none has but a syllable.
double AlertView::addMessage(std::string_view text, double y) {
    constexpr double SIZE = 26, ROOM = WIDTH - 2 * MARGIN, STEP = 10, SPACING = 1.1;
    constexpr unsigned COLOR = 0x382604;
    if (text.empty()) return y;
    const auto heightAt = [&](double width) {
        TextField trial(width, 0, text, FONT, SIZE);
        trial.setAutoSize(false, true);
        trial.setLineSpacing(SPACING);
        return trial.height();
    };
    // Narrowed by 10 at a time as long as the text needs no more height than at full width, from
    // 516 down to 256 at the least.
    double width = ROOM;
    while (width > ROOM / 2 && heightAt(width - STEP) == heightAt(ROOM)) width -= STEP;
    auto& field = _content.create<TextField>(width, 0, text, FONT, SIZE, COLOR);
    field.setAutoSize(false, true);
    field.setLineSpacing(SPACING);
    field.moveTo(MARGIN + (ROOM - width) / 2, y);
    return y + field.height() + GAP;
}

double AlertView::addButtons(const AlertDialog& dialog, double y) {
    std::vector<std::string> labels = {dialog.cancelLabel};
    labels.insert(labels.end(), dialog.otherLabels.begin(), dialog.otherLabels.end());

    // A lone button or each of a pair gets (516 - 18) / 2 = 249, three or more get a full row of
    // 516 each.
    const double room = WIDTH - 2 * MARGIN, width = labels.size() > 2 ? room : (room - GAP) / 2;
    const bool isPair = labels.size() == 2;
    for (int number = 0; const std::string& label : labels) {
        const double x = isPair ? MARGIN + number * (width + GAP) : (WIDTH - width) / 2;
        _content.create<AlertButton>(label, number, Rectangle{x, y, width, BUTTON_HEIGHT},
                                     number > 0 || labels.size() == 1);
        // The first of a pair leaves y as it is, so that the second stands beside it, at 40 + 249
        // + 18 = 307.
        if (!isPair || number == 1) y += BUTTON_HEIGHT + GAP;
        ++number;
    }
    return y;
}

// As the windows of the game, which may not be loaded yet.
void AlertView::drawPanel(double height, bool hasTitle) {
    constexpr double RIM = 10, CORNERS = 42, INNER = CORNERS - 2 * RIM + 5;
    constexpr unsigned PAPER = 0xFFFAE8;
    const Rectangle inside{RIM, RIM, WIDTH - 2 * RIM, height - 2 * RIM};
    _panel.setShade({0xFFEFA0}, {0xF29A22});
    _panel.setLine(GlossyPlate::LINE, GlossyPlate::OUTLINE);
    _panel.drawRoundRectangle({0, 0, WIDTH, height}, CORNERS);
    _panel.setNoLine();
    _panel.setFill(PAPER);
    _panel.drawRoundRectangle(inside, INNER);
    if (hasTitle) {
        _panel.setShade({0xFFC25A}, {0xEE6A1A});
        _panel.drawRoundRectangle({RIM, RIM, inside.width, BAND - RIM + INNER - 2}, INNER);
        _panel.setShade({0xFFEAB8}, {PAPER});
        // Covers the rounded feet of the band, which reach down to 87, with a shade from 62 to 89,
        // so that the band ends straight.
        _panel.drawRectangle({RIM, BAND, inside.width, INNER});
        _panel.setLine(3, 0x8E3C0C);
        _panel.drawLine({RIM, BAND}, {WIDTH - RIM, BAND});
    }
    // The outline comes last and without a fill, or it would cover paper and band.
    _panel.setFill(0, 0);
    _panel.setLine(2.4, 0xA85416);
    _panel.drawRoundRectangle(inside, INNER);
}

void AlertView::fit() {
    const double height = Stage::instance().height();
    // Runs again with each resize, so the old cover must go first.
    _cover.clear();
    _cover.setFill(0x000000, 0.5);
    _cover.drawRectangle({-1, -1, Stage::WIDTH + 2, height + 2});  // its edges are smooth
    _content.setScale(Stage::instance().layoutScale() / Stage::instance().pixelScale());
    _content.moveTo((Stage::WIDTH - WIDTH * _content.scaleX()) / 2, (height - _panel.height() * _content.scaleY()) / 2);
}
