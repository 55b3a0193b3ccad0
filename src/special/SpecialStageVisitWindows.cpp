// The two windows with which an event introduces itself.

#include "api/SpecialStageAPI.h"
#include "data/TrackLabel.h"
#include "data/TrackerUtil.h"
#include "media/SpecialStageTextureManager.h"
#include "media/sound/ExternalVoiceManager.h"
#include "media/sound/VoiceUtil.h"
#include "social/WebViewWindow.h"
#include "special/EventName.h"
#include "ui/WindowManager.h"

namespace {

// The event's logo grows, swells while it is announced, and bursts.
class SpecialStageOpeningSplashWindow : public BaseWindow {
public:
    // There is no close button, so the last step of the motion has to close the window.
    SpecialStageOpeningSplashWindow(WindowManager& manager, std::string_view eventID)
        : BaseWindow(manager, WindowId::SPECIAL_STAGE_OPENING_SPLASH, WindowType::MODAL,
                     {.hasCloseButton = false, .hasBase = false}),
          _logo(makeEventLogo(eventID)) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::LARGE);
        _logo->moveTo(localCenterX(), localCenterY());
        // Starts at nothing, so that the first tween can let the logo grow and fade in.
        _logo->setScale(0);
        _logo->setAlpha(0);
        addChild(*_logo);
    }

    void _onReady(bool) override {
        // A window that closes before it is ready gets no motion, which is why _onDestroy() checks
        // for one.
        if (isClosing()) return;
        // The logo is full size at 0.9, when the voice starts, swells until 2.3 and has burst by
        // 2.6, when the window asks to be closed.
        _motion = tween::serial(
            {tween::wait(0.3), tween::to(*_logo, {tween::scale(1), tween::alpha(1)}, 0.6, easing::quintIn),
             tween::call(*this, [] { VoiceUtil::splashVoice(); }), tween::to(*_logo, {tween::scale(1.2)}, 1.4),
             tween::to(*_logo, {tween::scale(4), tween::alpha(0)}, 0.3),
             tween::call(*this, [this] { requireClosing(true); })});
        _motion->play();
    }

    void _onDestroy() override {
        // The motion works on the logo and calls this window, so it must not run on after both are
        // gone.
        if (_motion) _motion->stop();
        ExternalVoiceManager::instance().dispose();
    }

private:
    // Declared before the logo on purpose of order: members are made from top to bottom and
    // destroyed in reverse, so the pictures are held before the logo is made and until it is gone.
    const SharedPictures::Hold _pictures = SpecialStageTextureManager::instance().hold();
    Owned<DisplayObject> _logo;
    TweenPtr _motion;
};

// The server's page about an event.
class SpecialStageAboutWindow : public WebViewWindow {
public:
    SpecialStageAboutWindow(WindowManager& manager, std::string_view eventID, std::string url)
        : WebViewWindow(manager, WindowId::SPECIAL_STAGE_ABOUT, {}, std::move(url), TrackLabel::SPECIAL_STAGE_ABOUT),
          _eventID(eventID) {
        // Sent from the constructor, so a request that finds the window already open is not
        // counted again.
        TrackerUtilForSpecialStage::sendSpecialStageAboutEvent(eventID);
    }

protected:
    // Puts the event's own title in place of the text it is given. It needs _eventID, which is set
    // only after the base class has been constructed.
    void addTitle(std::string_view) override { addEntity(makeEventTitle(_eventID), localCenterX(), titleY()); }

private:
    std::string _eventID;
    const SharedPictures::Hold _pictures = SpecialStageTextureManager::instance().hold();
};

}  // namespace

void WindowManager::showSpecialStageOpeningSplashWindow(std::string_view eventID, OnResult onResult) {
    if (!answerIfOpen(WindowId::SPECIAL_STAGE_OPENING_SPLASH, onResult)) {
        push<SpecialStageOpeningSplashWindow>(std::move(onResult), eventID);
    }
}

void WindowManager::showSpecialStageAboutWindow(std::string_view eventID, OnResult onResult) {
    if (answerIfOpen(WindowId::SPECIAL_STAGE_ABOUT, onResult)) return;
    const auto event = SpecialStageAPI::getInstance().getSpecialStageInfoContext(eventID);
    // An event that is not known still opens the window, with an empty address.
    push<SpecialStageAboutWindow>(std::move(onResult), eventID, event ? event->eventURL : std::string());
}
