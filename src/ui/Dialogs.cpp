/*
 * Builds the notice and question windows and the WindowManager calls that open them. The
 * constructors only store names and texts; _onInit draws title, text and perhaps a scene through
 * addSpeech, then adds buttons that lead to _implSubmit or _implCancel. DialogText splits the text
 * into paragraphs and sets their spacing by the room there is.
 */
#include <algorithm>
#include <cmath>
#include <vector>

#include "ui/ConfirmWindow.h"
#include "ui/DialogWindow.h"
#include "ui/EmbedFontText.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view TITLE = "window_message_root_label_title";
// TEXT_Y is the middle of the text, so one of the full TEXT_HEIGHT reaches from 127 to 491.
constexpr double TEXT_Y = 309, TEXT_MARGIN = 100, TEXT_HEIGHT = 364, LOWEST_OVER_VILLAGE = 446;

// Paragraphs, one under the other. A line that is too long for its room is broken, unless it lacks but a little: then the
// letters get smaller.
class DialogText : public Sprite {
public:
    DialogText(std::string_view text, double width) {
        setTouchable(false);
        // A text without a break, even an empty one, still gives one paragraph, because end
        // becomes npos only within the first pass. spread counts on that.
        for (std::size_t start = 0, end = 0; end != text.npos; start = end + BREAK.size()) {
            end = text.find(BREAK, start);
            addParagraph(text.substr(start, end - start), width);
        }
        spread();
        // Comes after spread, which changes the height. Rounding keeps the pivot on a whole pixel.
        setPivot(width / 2, std::round(height() / 2));
    }

private:
    static constexpr std::string_view BREAK = "\n\n";
    static constexpr double SIZE = 26, SMALLEST = 23, GAP = 26, WIDEST_SPACING = 1.15;

    void addParagraph(std::string_view text, double width) {
        // A fitted size of 24 is used as it is; one of 22 is below SMALLEST, so the paragraph goes
        // back to 26 and breaks into lines.
        const double fitted = EmbedFontText::fittedSize(text, SIZE, width);
        _paragraphs.push_back(&create<EmbedFontText>(text, width, 0, false, fitted < SMALLEST ? SIZE : fitted));
    }

    // A short text has wide lines; a long one may need all the room between title and buttons.
    void spread() {
        const double gaps = GAP * static_cast<double>(_paragraphs.size() - 1);
        double lines = 0, y = 0;
        // All heights are summed before any spacing changes, or the later paragraphs would be
        // measured against altered ones.
        for (const EmbedFontText* paragraph : _paragraphs) lines += paragraph->height();
        for (EmbedFontText* paragraph : _paragraphs) {
            // One paragraph 200 high would allow 364 / 200 = 1.82 and gets 1.15; two of 320
            // together get (364 - 26) / 320, about 1.06. Below 1 the lines are not squeezed, so a
            // very long text outgrows TEXT_HEIGHT.
            paragraph->setLineSpacing(std::clamp((TEXT_HEIGHT - gaps) / lines, 1.0, WIDEST_SPACING));
            paragraph->setY(y);
            y = std::round(y + paragraph->height() + GAP);
        }
    }

    std::vector<EmbedFontText*> _paragraphs;
};

// What notices and questions have in common.
void addSpeech(BaseWindow& window, std::string_view title, std::string_view text) {
    window.addStaticImage(title, window.localCenterX(), window.titleY());
    const DisplayObject& speech =
        window.addEntity(make<DialogText>(text, window.windowWidth() - TEXT_MARGIN), window.localCenterX(), TEXT_Y);
    // The pivot is in the middle, so half the height lies below TEXT_Y: a text 274 high ends at
    // 446 and is the tallest that still gets a scene.
    const double bottom = TEXT_Y + speech.height() / 2;
    if (bottom <= LOWEST_OVER_VILLAGE) window.addScene("window_common_village", bottom);
}

}  // namespace

ConfirmWindow::ConfirmWindow(WindowManager& manager, std::string_view windowId, std::string_view titleTextureName,
                             std::string_view description, std::string_view submitLabelTextureName,
                             std::string_view cancelLabelTextureName)
    : BaseWindow(manager, windowId, WindowType::MODAL), _title(titleTextureName), _description(description),
      _submitLabel(submitLabelTextureName), _cancelLabel(cancelLabelTextureName) {}

// The handlers call virtual methods, so a subclass can replace either answer; by default they
// close with false on the left and true on the right.
void ConfirmWindow::_onInit() {
    addSpeech(*this, _title, _description);
    addLabelBalloonButton(
        WindowButtonType::MEDIUM, _cancelLabel, localCenterX() - buttonMarginX(), buttonBottomY(),
        [this] { _implCancel(); }, CANCEL_SOUND);
    addLabelBalloonButton(WindowButtonType::MEDIUM, _submitLabel, localCenterX() + buttonMarginX(), buttonBottomY(),
                          [this] { _implSubmit(); });
}

DialogWindow::DialogWindow(WindowManager& manager, std::string_view windowId, std::string_view titleTextureName,
                           std::string_view description, std::string_view submitLabelTextureName)
    : BaseWindow(manager, windowId, WindowType::MODAL), _title(titleTextureName), _description(description),
      _submitLabel(submitLabelTextureName) {}

void DialogWindow::_onInit() {
    addSpeech(*this, _title, _description);
    addLabelBalloonButton(WindowButtonType::MEDIUM, _submitLabel, localCenterX(), buttonBottomY(),
                          [this] { _implSubmit(); });
}

void WindowManager::showErrorDialog(std::string_view description, OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::ERROR, TITLE, description);
}

// Uses the same id as the exchange variant below, so the id does not tell which of the two opened
// the window.
void WindowManager::showMessageReceivedWindow(std::string_view messageBody, OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::MESSAGE_RECEIVED, TITLE, messageBody);
}

void WindowManager::showMessageReceivedExchangeWindow(std::string_view messageBody, OnResult onResult) {
    exchange<DialogWindow>(std::move(onResult), WindowId::MESSAGE_RECEIVED, TITLE, messageBody);
}

// Has an id of its own and takes both button labels from the defaults of ConfirmWindow.
void WindowManager::showMessageReceivedRequestWindow(std::string_view messageBody, OnResult onResult) {
    push<ConfirmWindow>(std::move(onResult), WindowId::MESSAGE_RECEIVED_REQUEST, TITLE, messageBody);
}
