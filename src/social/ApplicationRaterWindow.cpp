/*
 * Asks for a review and leads the player through the answer. "Do" requests the present first, then
 * opens the store page, waits in Absence until the player is back, and only then gives thanks and
 * closes the window with true. "Not" and "later" close it with false. The loading overlay covers
 * the whole way from the request to the thanks, so each branch of the answer has to hide it.
 */
#include "api/CallAPI.h"
#include "api/UserAPI.h"
#include "data/ItemContext.h"
#include "data/ReviewContext.h"
#include "data/SelfStatus.h"
#include "media/StringBuilder.h"
#include "platform/flow/RunLoop.h"
#include "platform/services/Browser.h"
#include "ui/BaseWindow.h"
#include "ui/EmbedFontText.h"
#include "ui/Loading.h"
#include "ui/NativeAlertDialog.h"
#include "ui/WindowManager.h"

namespace {

constexpr int SHOP_TAKES_OVER_MS = 2000;

// Waits until the player comes back from a page outside of the game, and not longer than a moment when none has opened.
class Absence : public Owner {
public:
    static void during(const std::string& address, std::function<void()> back) {
        // One shared object that outlives the window, so the wait goes on even when the window has
        // closed.
        static Absence absence;
        absence._back = std::move(back);
        absence.leave(address);
    }

private:
    void leave(const std::string& address) {
        RunLoop& loop = RunLoop::instance();
        loop.addEventListener(RunLoop::DEACTIVATE, *this, &Absence::stay);
        loop.addEventListener(RunLoop::ACTIVATE, *this, &Absence::end);
        // Three ways out: a page that takes the game to the background stops the timer, and the
        // return ends the wait; one that opens without doing so ends it after 2000 ms; one that
        // fails to open ends it after 0 ms.
        _timer = loop.setTimer(*this, Browser::instance().open(address) ? SHOP_TAKES_OVER_MS : 0, [this] { end(); });
    }
    void stay() { RunLoop::instance().cancelTimer(std::exchange(_timer, 0)); }
    void end() {
        stay();
        RunLoop::instance().removeEventListener(RunLoop::DEACTIVATE, *this, &Absence::stay);
        RunLoop::instance().removeEventListener(RunLoop::ACTIVATE, *this, &Absence::end);
        // _back is emptied before it is called, so the callback may start a new wait without
        // losing it.
        std::exchange(_back, {})();
    }

    std::function<void()> _back;
    int _timer = 0;
};

// Asks for a review in the store and gives a present for it.
class ApplicationRaterWindow : public BaseWindow {
public:
    // review must not be null: _onInit() reads its texts unchecked.
    ApplicationRaterWindow(WindowManager& manager, std::shared_ptr<ReviewContext> review)
        : BaseWindow(manager, WindowId::REVIEW, WindowType::MODAL), _review(std::move(review)) {}

protected:
    void _onInit() override {
        loadAtlas("WindowReview");
        setWindowSize(WindowSize::LARGE);
        const double x = localCenterX();
        addStaticImage("window_review_title", x, titleY());
        addStaticImage("window_review_description", x + 10, titleY() + 154);
        addDeviceTextField(_review->text, x + 80, titleY() + 156, 350, 0, 24).setLineSpacing(1.2);
        addChoice("do", 460, [this] { rate(); });
        addChoice("not", 584, [this] { refuse(); });
        addChoice("later", 708, [this] { requireClosing(false); });
        const bool hasNote = !_review->attention.empty();
        addStaticImage(hasNote ? "window_review_balloon_present2" : "window_review_balloon_present", x + 170,
                       hasNote ? 380 : 394);
        if (hasNote) addDeviceTextField(_review->attention, x, windowHeight() - 50, 600, 0, 22);
    }

private:
    void addChoice(std::string_view name, double y, Handler onTap) {
        // "do" becomes the texture window_review_button_label_do.
        addLabelBalloonButton(WindowButtonType::LARGE, "window_review_button_label_" + std::string(name),
                              localCenterX(), y, std::move(onTap));
    }

    // Closes with false just as "later" does; what differs is the flag sent through UserAPI.
    void refuse() {
        UserAPI::getInstance().updateNotWantReview(true);
        SelfStatus::getInstance().update();
        requireClosing(false);
    }

    void rate() {
        // The back key may close this window before the answer comes; the player is told all the same.
        const auto close = [window = Ref(*this)] {
            if (window) window->requireClosing(true);
        };
        // Holds the manager by itself, since the window may be gone by the time this runs, and
        // manager() with it.
        const auto thank = [&windows = manager(), close](const std::string& message) {
            Loading::instance().hide();
            windows.showMessageReceivedWindow(message, {windows, close});
        };
        const auto rated = [thank](const CallAPI& call) {
            if (const auto gift = call.context<ItemContext>()) {
                // The message is made now, as call is only a reference and the wait outlasts this
                // callback.
                const std::string message = StringBuilder::reviewPresent(gift->name, gift->buyCount);
                Absence::during(NativeAlertDialog::storePage(), [thank, message] { thank(message); });
            } else if (call.errorEvent() && call.errorEvent()->message() == "errors.member.alreadyreview") {
                // No store page here: a player who has already reviewed is told at once, and the
                // window then closes with true as well.
                thank(StringBuilder::alreadyReview());
            } else {
                Loading::instance().hide();
            }
        };
        Loading::instance().show();
        CallAPI::start(manager(), UserAPI::getInstance(), [](UserAPI& api) { api.getReviewPresent(); }, rated);
    }

    std::shared_ptr<ReviewContext> _review;
};

}  // namespace

void WindowManager::showApplicationRaterWindow(std::shared_ptr<ReviewContext> review, OnResult onResult) {
    push<ApplicationRaterWindow>(std::move(onResult), std::move(review));
}
