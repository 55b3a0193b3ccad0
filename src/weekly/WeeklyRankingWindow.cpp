/*
 * Shows this week's ranking with its tabs, the time that is left and the button to the play. A
 * timer renews the time every five seconds while the app is active, and once the week is over
 * openNextWeek takes the place of a play. When the player follows the link button and is linked to
 * a network, the window closes and openWeeklyStage starts the whole way again.
 */
#include "api/SettingAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/TextureName.h"
#include "devkit/CommandUtil.h"
#include "media/TextureManager.h"
#include "media/texts/Formats.h"
#include "platform/flow/RunLoop.h"
#include "ui/BaseWindow.h"
#include "ui/Loading.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyApiUtil.h"
#include "weekly/WeeklyRankingData.h"
#include "weekly/WeeklyRankingTabContainer.h"

namespace {

constexpr int UPDATE_MS = 5000;

// Says for how long the week still runs, and nothing once it is over.
class TimeBalloon : public Sprite {
public:
    TimeBalloon()
        : _picture(TextureManager::instance().createImage("window_weekly_button_balloon", true)),
          _text("", 200, 38, true, 18) {
        setTouchable(false);
        addChild(*_picture);
        _text.setY(-4);
        addChild(_text);
        update();
    }

    void update() {
        const std::int64_t left = WeeklyStageAPI::getWeeklyPeriodTime();
        // At 0 the week still counts as running, here as in isOver.
        setVisible(left >= 0);
        if (left >= 0) _text.setText(StringBuilder::timeLeft(left));
    }

private:
    Owned<Image> _picture;
    EmbedFontText _text;
};

// This week's ranking, from which the player goes on to the play.
class WeeklyRankingWindow : public BaseWindow {
public:
    explicit WeeklyRankingWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::WEEKRY_RANKING, WindowType::MODAL) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        setWindowSize(WindowSize::LARGE);
        const double x = localCenterX(), buttonY = buttonBottomY() + 20;
        addStaticImage("window_weekly_this_week_ranking_title", x, titleY() - 25);
        _board = &addEntity(
            make<WeeklyRankingTabContainer>(manager(), WeeklyRankingData::THIS_WEEK_RANKING, [this] { onLink(); }), x,
            titleY() + 30);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_game_start_button_label_play", x, buttonY,
                              [this] { onPlay(); });
        if (WeeklyStageAPI::isOpenNationalRanking()) {
            addImageBalloonButton("window_weekly_button_present", x + 200, buttonY,
                                  [this] { manager().showWeeklyPresentWindow(); });
        }
        addImageBalloonButton("window_weekly_button_howto", x - 200, buttonY,
                              [this] { manager().showWeeklyIntroWindow(); });
        _balloon = &addEntity(make<TimeBalloon>(), x, buttonY - 44);

        RunLoop& loop = RunLoop::instance();
        startTimer();
        // No timer runs while the app is in the background; onActivate starts it again.
        loop.addEventListener(RunLoop::DEACTIVATE, *this, &WeeklyRankingWindow::stopTimer);
        loop.addEventListener(RunLoop::ACTIVATE, *this, &WeeklyRankingWindow::onActivate);
    }

    void _onFront(bool useTransition) override {
        _board->onFrontHandler();
        BaseWindow::_onFront(useTransition);
    }
    void _onBack(bool useTransition) override {
        _board->onBackHandler();
        BaseWindow::_onBack(useTransition);
    }
    // The name field lies above all windows, so it has to be closed when this one leaves, too.
    void _onLeave(bool) override { _board->onBackHandler(); }
    void _onDestroy() override { stopTimer(); }

private:
    void startTimer() {
        stopTimer();
        _timer = RunLoop::instance().setTimer(*this, UPDATE_MS, [this] { update(); }, true);
    }
    // The number is set to 0 as it is handed over, so the same timer isn't cancelled twice.
    void stopTimer() { RunLoop::instance().cancelTimer(std::exchange(_timer, 0)); }

    // The device's clock may have been changed meanwhile.
    void onActivate() {
        // The timer doesn't wait for the server's answer, which brings an update of its own.
        startTimer();
        WeeklyStageAPI::getInstance().updateServerAndLocalTime(*this, [this] { update(); });
    }

    static bool isOver() { return WeeklyStageAPI::getWeeklyPeriodTime() < 0; }

    // Once the week is over its ranking is no longer to be had.
    void update() {
        _balloon->update();
        // With another window on top the message waits for a later tick. This also keeps it from
        // being opened again every five seconds while it is shown.
        if (isOver() && isInFront()) WeeklyApiUtil::openNextWeek(manager());
    }

    // Tested again here because up to five seconds can pass between two updates.
    void onPlay() { isOver() ? WeeklyApiUtil::openNextWeek(manager()) : requireClosing(true); }

    void onLink() {
        if (SettingAPI::getInstance().getSetting().isLinked()) return openAnew();
        // A player who doesn't link stays in this window as it is.
        const OnResult answered(*this, [this](bool isLinked) {
            if (isLinked) openAnew();
        });
        manager().showSNSConnectWindow(RouteId::WEEKLY_RANKING, answered);
    }

    // With the friends that the player has now. The opener of this window lets go of its pictures first.
    void openAnew() {
        constexpr double LEAVING = 0.6;
        // The manager is kept apart from this window, which may be gone when the last step runs.
        WindowManager& windows = manager();
        // The false answer makes showRanking release the pictures, before openWeeklyStage sets out
        // to load them again.
        requireClosing(false);
        Loading::instance().show();
        CommandUtil::serial(true, windows, LEAVING, [&windows] {
            Loading::instance().hide();
            WeeklyApiUtil::openWeeklyStage(windows);
        });
    }

    WeeklyRankingTabContainer* _board = nullptr;
    TimeBalloon* _balloon = nullptr;
    int _timer = 0;
};

}  // namespace

void WindowManager::showWeeklyRankingWindow(OnResult onResult) {
    // onResult is moved from just when no ranking window is open yet.
    if (!answerIfOpen(WindowId::WEEKRY_RANKING, onResult)) push<WeeklyRankingWindow>(std::move(onResult));
}
