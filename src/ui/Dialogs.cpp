#include <algorithm>

#include "ui/ConfirmWindow.h"
#include "ui/DialogWindow.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view TITLE = "window_message_root_label_title";
constexpr double TEXT_Y = 309, TEXT_MARGIN = 60, TEXT_HEIGHT = 364, LINE_SPACING = 1.25;

// A short text has wide lines; a long one may need all the room between title and buttons.
void spread(EmbedFontText& text) {
    text.setLineSpacing(std::clamp(TEXT_HEIGHT / text.height(), 1.0, LINE_SPACING));
}

}  // namespace

ConfirmWindow::ConfirmWindow(WindowManager& manager, std::string_view windowId, std::string_view titleTextureName,
                             std::string_view description, std::string_view submitLabelTextureName,
                             std::string_view cancelLabelTextureName)
    : BaseWindow(manager, windowId, WindowType::MODAL), _title(titleTextureName), _description(description),
      _submitLabel(submitLabelTextureName), _cancelLabel(cancelLabelTextureName) {}

void ConfirmWindow::_onInit() {
    addStaticImage(_title, localCenterX(), titleY());
    spread(addDeviceTextField(_description, localCenterX(), TEXT_Y, windowWidth() - TEXT_MARGIN));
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
    addStaticImage(_title, localCenterX(), titleY());
    spread(addDeviceTextField(_description, localCenterX(), TEXT_Y, windowWidth() - TEXT_MARGIN));
    addLabelBalloonButton(WindowButtonType::MEDIUM, _submitLabel, localCenterX(), buttonBottomY(),
                          [this] { _implSubmit(); });
}

void WindowManager::showErrorDialog(std::string_view description, OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::ERROR, TITLE, description);
}

void WindowManager::showMessageReceivedWindow(std::string_view messageBody, OnResult onResult) {
    push<DialogWindow>(std::move(onResult), WindowId::MESSAGE_RECEIVED, TITLE, messageBody);
}

void WindowManager::showMessageReceivedExchangeWindow(std::string_view messageBody, OnResult onResult) {
    exchange<DialogWindow>(std::move(onResult), WindowId::MESSAGE_RECEIVED, TITLE, messageBody);
}

void WindowManager::showMessageReceivedRequestWindow(std::string_view messageBody, OnResult onResult) {
    push<ConfirmWindow>(std::move(onResult), WindowId::MESSAGE_RECEIVED_REQUEST, TITLE, messageBody);
}
