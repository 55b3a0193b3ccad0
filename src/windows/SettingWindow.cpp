/*
 * Builds the settings window and carries each change of a switch to the platform or to a social
 * network. The switches start from the values in _setting, and the handlers write back there what
 * came of a change. A change of notifications waits for the platform under the loading display. A
 * change of a link runs through changeLink, link and unlink, and unless the player refuses the
 * question it ends in showLinks, which reads the stored setting again. Only one network may be
 * linked, so the other one is unlinked first.
 */
#include "windows/SettingWindow.h"

#include "api/ApiUtil.h"
#include "api/SettingAPI.h"
#include "api/UserAPI.h"
#include "data/AppConfig.h"
#include "data/CoreConfig.h"
#include "media/texts/Linking.h"
#include "net/QarvelConnecter.h"
#include "platform/data/Settings.h"
#include "platform/network/Address.h"
#include "platform/services/Browser.h"
#include "platform/services/PlatformScreens.h"
#include "platform/services/PushNotifications.h"
#include "social/FacebookApiUtil.h"
#include "social/SNSConnectionObserver.h"
#include "social/TwitterApiUtil.h"
#include "ui/ConfirmEvents.h"
#include "ui/EmbedFontText.h"
#include "ui/Loading.h"
#include "ui/SlideSwitch.h"
#include "ui/WindowManager.h"

namespace {

// Switches stand in two columns and three rows, at 155, 232 and 309; the buttons begin below them
// at 411.
constexpr double LEFT = 166, RIGHT = 464, SWITCH_Y = 155, SWITCH_ROW = 77, BUTTON_Y = 411, BUTTON_ROW = 102;
constexpr double VERSION_BELOW_CENTER = 386, VERSION_WIDTH = 540, ADDRESS_LEFT = 240, SMALL_PRINT = 20;

void openPrivacyPage() {
    // The browser answers whether it opened the page; if not, the platform's own privacy screen
    // takes its place.
    if (!Browser::instance().open(Settings::instance().text("platform.privacyPage"))) {
        PlatformScreens::instance().open(PlatformScreen::PRIVACY);
    }
}

}  // namespace

void SettingWindow::_onInit() {
    BaseSettingWindow::_onInit();
    addStaticImage("window_setting_root_label_title", localCenterX(), titleY());
    addSwitches();
    addButtons();
    // Six buttons fill three rows at 411, 513 and 615, so the scene stands at 666, half a row
    // below the last.
    addScene("window_setting_root_workshop", BUTTON_Y + 2.5 * BUTTON_ROW);
    addVersion();
}

void SettingWindow::addSwitches() {
    addMusicSwitch(LEFT, SWITCH_Y);
    addEffectSwitch(RIGHT, SWITCH_Y);
    _notification = &addLabeledSwitch("notification", LEFT, SWITCH_Y + SWITCH_ROW, _setting.notification,
                                      [this](const SlideSwitchEvent& event) { changeNotification(event); });
    addVoiceSwitch(RIGHT, SWITCH_Y + SWITCH_ROW);
    // The handler takes only the wanted state from the event. Where the switch ends up is settled
    // later, by showLinks or by a refused question.
    const auto addNetwork = [this](Network network, const char* name, double x, bool isLinked) {
        return &addLabeledSwitch(name, x, SWITCH_Y + 2 * SWITCH_ROW, isLinked,
                                 [this, network](const SlideSwitchEvent& event) { changeLink(network, event.isOn); });
    };
    _facebook = addNetwork(Network::FACEBOOK, "facebook", LEFT, _setting.fbConnect);
    _twitter = addNetwork(Network::TWITTER, "twitter", RIGHT, _setting.twConnect);
    // Has to come after the switch is made, because the answer is written to it. If the reading
    // fails, the switch keeps what _setting gave it.
    PushNotifications::instance().read(
        *this, [this](bool isOn) { _notification->changeSilent(isOn); }, [](const std::string&) {});
}

void SettingWindow::addButtons() {
    struct Entry {
        std::string_view name;
        Handler onTap;
    };
    const Entry entries[] = {
        {"howto", [this] { manager().showHowtoWindow(); }},
        {"news", [this] { ApiUtil::checkAndOpenNews(manager(), true); }},
        {"inquiry", [] { PlatformScreens::instance().open(PlatformScreen::CONTACT); }},
        {"others", [this] { manager().showOthersWindow(); }},
        {"privacy", &openPrivacyPage},
        {"logout", [] { QarvelConnecter::initialize().logout(); }},
    };
    // Even entries go left and odd ones right. The whole-number division comes before the product:
    // entry 3, "others", stands right at 411 + 1 * 102 = 513.
    for (int i = 0; const Entry& entry : entries) {
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_setting_root_button_label_" + std::string(entry.name),
                              localCenterX() + (i % 2 == 0 ? -buttonMarginX() : buttonMarginX()),
                              BUTTON_Y + i / 2 * BUTTON_ROW, entry.onTap);
        ++i;
    }
}

void SettingWindow::addVersion() {
    const auto addLine = [this](const std::string& text, double x) {
        addDeviceTextField(text, x, localCenterY() + VERSION_BELOW_CENTER, VERSION_WIDTH, 0, SMALL_PRINT)
            .setHAlign(HAlign::RIGHT);
    };
    addLine("version:" + AppConfig::VERSION + "(" + AppConfig::MANIFEST_VERSION + ")", localCenterX());
    // In every mode but production the server's address stands to the left of the version, and it
    // goes through withoutPassword first.
    if (CoreConfig::SERVER_MODE() != "production") {
        addLine(withoutPassword(CoreConfig::API_PREFIX()), localCenterX() - ADDRESS_LEFT);
    }
}

void SettingWindow::changeNotification(const SlideSwitchEvent& event) {
    // Remembers that this window has put up the loading display, so that it is taken down once, by
    // an answer or by _onDestroy.
    _isWaitingForPlatform = true;
    Loading::instance().show();
    // Both answers hold a copy of the event, as they may come after this method has returned.
    // Success stores the wanted state whatever its bool says.
    PushNotifications::instance().set(
        event.isOn, *this,
        [this, event](bool) {
            _setting.notification = event.isOn;
            event.pass();
            endNotification();
        },
        [this, event](const std::string&) {
            // The event is passed first and the switch then put back to the opposite of the wish.
            // _setting still has the old value and needs no repair.
            event.pass();
            _notification->change(!event.isOn);
            endNotification();
        });
}

void SettingWindow::endNotification() {
    // The flag is cleared as it is read, so an answer followed by the end of the window hides the
    // display only once.
    if (std::exchange(_isWaitingForPlatform, false)) Loading::instance().hide();
}

// The answer of the platform doesn't reach a window that is gone.
void SettingWindow::_onDestroy() {
    endNotification();
    BaseSettingWindow::_onDestroy();
}

// Off unlinks at once. On links at once if the other network is free, and otherwise asks the
// player whether the other may be given up.
void SettingWindow::changeLink(Network network, bool isOn) {
    const bool isFacebook = network == Network::FACEBOOK;
    if (!isOn) return unlink(network, [this](bool isLinked) { showLinks(isLinked); });
    // Looks at the other network, not at the wanted one: for Facebook it is the link to Twitter
    // that stands in the way.
    if (!(isFacebook ? _setting.twConnect : _setting.fbConnect)) return link(network);

    const bool needsRestart =
        !isFacebook && TwitterApiUtil::checkNeedRestart() && UserAPI::getInstance().getAccessToken().key.empty();
    const std::string question = isFacebook     ? StringBuilder::errorTryFacebookCancelTwitterMessage()
                                 : needsRestart ? StringBuilder::needRestartMessageConfirm()
                                                : StringBuilder::errorTryTwitterCancelFacebookMessage();
    manager().showSNSConnectCancelConfirmWindow(
        question, OnResult(*this, [this, network, isFacebook](bool isSubmitted) {
            // Nothing has been unlinked yet, so a refusal only turns the tapped switch back.
            if (!isSubmitted) return (isFacebook ? _facebook : _twitter)->changeAtOnce(false);
            unlink(isFacebook ? Network::TWITTER : Network::FACEBOOK, [this, network, isFacebook](bool) {
                // What it answers doesn't tell whether it worked.
                const SettingContext stored = SettingAPI::getInstance().getSetting();
                // Again the other network. While it is still linked, the new link is not tried,
                // and both switches show the stored state.
                const bool isStillLinked = isFacebook ? stored.twConnect : stored.fbConnect;
                isStillLinked ? showLinks(false) : link(network);
            });
        }));
}

void SettingWindow::link(Network network) {
    const OnResult onResult{*this, [this](bool isLinked) { showLinks(isLinked); }};
    if (network == Network::FACEBOOK) {
        FacebookApiUtil::login(&manager(), RouteId::SETTING, onResult);
    } else {
        TwitterApiUtil::instance().login(&manager(), RouteId::SETTING, onResult);
    }
}

void SettingWindow::unlink(Network network, std::function<void(bool)> then) {
    const OnResult onResult{*this, std::move(then)};
    if (network == Network::FACEBOOK) {
        FacebookApiUtil::logout(&manager(), onResult);
    } else {
        TwitterApiUtil::instance().logout(&manager(), RouteId::SETTING, onResult);
    }
}

void SettingWindow::showLinks(bool hasLinked) {
    const SettingContext stored = SettingAPI::getInstance().getSetting();
    // changeLink decides by these two fields, so they must follow the stored setting together with
    // the switches. An old value would ask a needless question or leave a needed one out.
    _setting.fbConnect = stored.fbConnect;
    _setting.twConnect = stored.twConnect;
    _facebook->changeAtOnce(stored.fbConnect);
    _twitter->changeAtOnce(stored.twConnect);
    // Comes last, when fields and switches already agree with the store.
    if (hasLinked) SNSConnectionObserver::instance().operationAfterConnection();
}

void WindowManager::showSettingWindow(OnResult onResult) {
    // The result handler is moved into a new window only if no settings window was there to take
    // it.
    if (!answerIfOpen(WindowId::SETTING, onResult)) exchange<SettingWindow>(std::move(onResult));
}
