/*
 * Builds the windows in which the player links a network, chooses between the two, or confirms a
 * change to a link. The show functions of WindowManager at the end push them, and the answer comes
 * back through the OnResult of the caller. The choice window answers with a number besides the yes
 * or no, while the connect window starts the login itself and answers with its outcome.
 */
#include "media/texts/Linking.h"
#include "social/FacebookApiUtil.h"
#include "social/TwitterApiUtil.h"
#include "ui/ConfirmWindow.h"
#include "ui/EmbedFontText.h"
#include "ui/WindowManager.h"

namespace {

constexpr std::string_view ATLAS = "WindowSNS", TITLE = "window_sns_title";
constexpr double TEXT_MARGIN = 100, NETWORKS_BOTTOM = 600;

// Both networks as buttons, side by side.
class SNSWindow : public BaseWindow {
protected:
    SNSWindow(WindowManager& manager, std::string_view windowId) : BaseWindow(manager, windowId, WindowType::MODAL) {}

    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        loadAtlas(ATLAS);
        addStaticImage(TITLE, localCenterX(), titleY());
    }
    // The handler for Facebook comes first and belongs to the left button, the one for Twitter to
    // the right.
    void addNetworks(double y, Handler onFacebook, Handler onTwitter) {
        addImageBalloonButton("window_sns_facebook", localCenterX() - buttonMarginX(), y, std::move(onFacebook));
        addImageBalloonButton("window_sns_twitter", localCenterX() + buttonMarginX(), y, std::move(onTwitter));
    }
};

// Lets the player choose a network, and closes with what came of it. Who has opened it hears of a link also when the
// player has closed it before.
class SNSConnectWindow : public SNSWindow {
public:
    SNSConnectWindow(WindowManager& manager, RouteId route)
        : SNSWindow(manager, WindowId::SNS_CONNECT), _route(route) {}

protected:
    void _onInit() override {
        // The base goes first, because it sets the size and loads the atlas before this window
        // adds its own pictures.
        SNSWindow::_onInit();
        addStaticImage("window_sns_desc", localCenterX(), 300);
        // Login may answer after the window has gone, so the handler holds a Ref to it and its own
        // copy of onResult. While the window is open, closing it hands the result on. Afterwards
        // the opener is called directly, and only for a link that succeeded; a failed login is
        // then dropped.
        const OnResult end{manager(), [window = Ref(*this), opener = onResult](bool isLinked) {
                               if (window && !window->isClosing()) return window->requireClosing(isLinked);
                               if (isLinked) opener(true);
                           }};
        addNetworks(
            550, [this, end] { FacebookApiUtil::login(&manager(), _route, end); },
            [this, end] { TwitterApiUtil::instance().login(&manager(), _route, end); });
        addDeviceTextField(StringBuilder::snsConnectionWindowCaution(), localCenterX(), 680, 590, 0, 18)
            .setLineSpacing(1.3);
        addScene("window_sns_scene", 705);
    }

private:
    RouteId _route;
};

// The account has the other network elsewhere. Which one shall it be?
class SNSReconnectConfirmWindow : public SNSWindow {
public:
    SNSReconnectConfirmWindow(WindowManager& manager, std::string_view message)
        : SNSWindow(manager, ""), _message(message) {}

protected:
    void _onInit() override {
        SNSWindow::_onInit();
        addDeviceTextField(_message, localCenterX(), 310, windowWidth() - TEXT_MARGIN);
        // The number names the network, 1 for Facebook and 2 for Twitter.
        // SNSConnectionObserver::operationFor() reads it, so both places have to change together.
        addNetworks(550, [this] { requireClosing(true, 1); }, [this] { requireClosing(true, 2); });
        // Refusing is an answer too: the observer then unlinks a network that is still on.
        addLabelBalloonButton(
            WindowButtonType::MEDIUM, "window_sns_cancel", localCenterX(), buttonBottomY() - 30,
            [this] { requireClosing(false, 0); }, CANCEL_SOUND);
        addScene("window_sns_choice_scene", NETWORKS_BOTTOM);
    }

private:
    // A copy, because _onInit() reads the text after the constructor has returned, when the view
    // that was passed in may no longer be valid.
    std::string _message;
};

// A link that would end or replace another one.
class SNSConnectCancelConfirmWindow : public ConfirmWindow {
public:
    SNSConnectCancelConfirmWindow(WindowManager& manager, std::string_view message)
        : ConfirmWindow(manager, WindowId::SNS_CANCEL_CONFIRM, TITLE, message) {}

protected:
    void _onInit() override {
        // Loaded before the base builds the window, the same order in which SNSWindow loads the
        // atlas and then adds TITLE.
        loadAtlas(ATLAS);
        ConfirmWindow::_onInit();
    }
};

}  // namespace

void WindowManager::showSNSConnectWindow(RouteId route, OnResult onResult, bool showBackground) {
    _pushWindow(make<SNSConnectWindow>(*this, route), std::move(onResult), {.showBackground = showBackground});
}

void WindowManager::showSNSReconnectConfirmWindow(std::string_view messageBody, OnResult onResult) {
    push<SNSReconnectConfirmWindow>(std::move(onResult), messageBody);
}

void WindowManager::showSNSConnectCancelConfirmWindow(std::string_view messageBody, OnResult onResult) {
    push<SNSConnectCancelConfirmWindow>(std::move(onResult), messageBody);
}
