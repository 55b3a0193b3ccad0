#include "platform/window/AlertView.h"

#include <vector>

#include "platform/drawing/Stage.h"
#include "platform/flow/RunLoop.h"
#include "platform/window/AlertButton.h"
#include "platform/window/AlertDialogs.h"

namespace {

constexpr double WIDTH = 596, MARGIN = 40, GAP = 18, BUTTON_HEIGHT = 80;

}  // namespace

AlertView::AlertView(const AlertDialog& dialog) {
    addChild(_cover);
    addChild(_content);
    _content.addChild(_panel);

    double y = addText(dialog.title, 32, 0xDC4A1E, MARGIN);
    y = addText(dialog.message, 25, LINE_COLOR, y);
    y = addButtons(dialog, y + GAP / 2);
    drawPanel(y + MARGIN - GAP);

    fit();
    RunLoop::instance().addEventListener(RunLoop::RESIZE, *this, &AlertView::fit);
}

// Both give the place for what comes next. Lines are as equal as they can be, so that none has but a syllable.
double AlertView::addText(std::string_view text, double size, unsigned color, double y) {
    constexpr double ROOM = WIDTH - 2 * MARGIN, STEP = 10, SPACING = 1.1;
    if (text.empty()) return y;
    const auto heightAt = [&](double width) {
        TextField trial(width, 0, text, FONT, size);
        trial.setAutoSize(false, true);
        trial.setLineSpacing(SPACING);
        return trial.height();
    };
    double width = ROOM;
    while (width > ROOM / 2 && heightAt(width - STEP) == heightAt(ROOM)) width -= STEP;
    auto& field = _content.create<TextField>(width, 0, text, FONT, size, color);
    field.setAutoSize(false, true);
    field.setLineSpacing(SPACING);
    field.moveTo(MARGIN + (ROOM - width) / 2, y);
    return y + field.height() + GAP;
}

double AlertView::addButtons(const AlertDialog& dialog, double y) {
    std::vector<std::string> labels = {dialog.cancelLabel};
    labels.insert(labels.end(), dialog.otherLabels.begin(), dialog.otherLabels.end());

    const double room = WIDTH - 2 * MARGIN, width = labels.size() > 2 ? room : (room - GAP) / 2;
    const bool isPair = labels.size() == 2;
    for (int number = 0; const std::string& label : labels) {
        const double x = isPair ? MARGIN + number * (width + GAP) : (WIDTH - width) / 2;
        _content.create<AlertButton>(label, number, Rectangle{x, y, width, BUTTON_HEIGHT},
                                     number > 0 || labels.size() == 1);
        if (!isPair || number == 1) y += BUTTON_HEIGHT + GAP;
        ++number;
    }
    return y;
}

// As the windows of the game, which may not be loaded yet.
void AlertView::drawPanel(double height) {
    constexpr double RIM = 10, CORNERS = 44;
    _panel.setFill(0xFDBE4A);
    _panel.setLine(LINE, LINE_COLOR);
    _panel.drawRoundRectangle({0, 0, WIDTH, height}, CORNERS);
    _panel.setFill(0xFFFAE8);
    _panel.setLine(LINE / 2, 0xB5651E);
    _panel.drawRoundRectangle({RIM, RIM, WIDTH - 2 * RIM, height - 2 * RIM}, CORNERS - 2 * RIM);
}

void AlertView::fit() {
    const double height = Stage::instance().height();
    _cover.clear();
    _cover.setFill(0x000000, 0.5);
    _cover.drawRectangle({-1, -1, Stage::WIDTH + 2, height + 2});  // its edges are smooth
    _content.setScale(Stage::instance().layoutScale() / Stage::instance().pixelScale());
    _content.moveTo((Stage::WIDTH - WIDTH * _content.scaleX()) / 2, (height - _panel.height() * _content.scaleY()) / 2);
}
