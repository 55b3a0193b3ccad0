// The windows that only say something about the week's stage.

#include "api/WeeklyStageAPI.h"
#include "data/TextureName.h"
#include "data/WeeklyStageResultContext.h"
#include "media/texts/Weekly.h"
#include "platform/data/Numbers.h"
#include "social/WebViewWindow.h"
#include "ui/WindowManager.h"

namespace {

// Builds the windows that tell the player something about the week and gives WindowManager the
// methods that open them. Each window class lays out its pictures, text and buttons in _onInit,
// and its main button closes it with requireClosing(true). The manual and present pages are
// WebViewWindows instead, whose address page() takes from the week that WeeklyStageAPI holds. The
// show methods hand onResult to push, which passes the arguments after it on to the window's
// constructor.
constexpr std::string_view OK = "window_common_button_label_ok", TITLE = "window_weekly_title";

// The player has come so far that he may take part.
class WeeklyOpenWindow : public BaseWindow {
public:
    explicit WeeklyOpenWindow(WindowManager& manager) : BaseWindow(manager, WindowId::WEEKRY_OPEN, WindowType::MODAL) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::MEDIUM);
        // This picture set is its own, apart from WINDOW_WEEKLY, which weeklyPictures holds over a
        // way through several windows.
        loadAtlas(TextureName::WINDOW_WEEKLY_OPEN);
        addStaticImage("window_weekly_open_title", localCenterX(), titleY());
        addStaticImage("window_weekly_open_image", localCenterX(), 250);
        addMulthLineDeviceTextField(StringBuilder::weeklyGameOpen(), localCenterX(), 455, 600);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_weekly_open_button", localCenterX(), buttonBottomY(),
                              [this] { requireClosing(true); });
    }
};

class WeeklyIntroWindow : public BaseWindow {
public:
    explicit WeeklyIntroWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::WEEKRY_INTRO, WindowType::MODAL) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        setWindowSize(WindowSize::LARGE);
        addStaticImage(TITLE, localCenterX(), titleY());
        addStaticImage("window_weekly_great_image", localCenterX(), 245);
        addMulthLineDeviceTextField(StringBuilder::weeklyIntroMessage(), localCenterX(), 480, 700);
        // The manual opens on top and this window stays, since the button doesn't call
        // requireClosing.
        addImageBalloonButton("window_weekly_link_notice", localCenterX(), 650,
                              [this] { manager().showWeeklyManualWindow(); });
        addLabelBalloonButton(WindowButtonType::MEDIUM, OK, localCenterX(), buttonBottomY(),
                              [this] { requireClosing(true); });
    }
};

class WeeklyOffWindow : public BaseWindow {
public:
    explicit WeeklyOffWindow(WindowManager& manager) : BaseWindow(manager, WindowId::WEEKRY_OFF, WindowType::MODAL) {}

protected:
    // No setWindowSize here, unlike in the windows above, so the size that BaseWindow starts with
    // stays.
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        addStaticImage(TITLE, localCenterX(), titleY());
        addStaticImage("window_weekly_great_tobbin_normal", localCenterX(), 220);
        addDeviceTextField(StringBuilder::weeklyOffMessage(), localCenterX(), 410, 500);
        addLabelBalloonButton(WindowButtonType::MEDIUM, OK, localCenterX(), buttonBottomY(),
                              [this] { requireClosing(true); });
    }
};

class WeeklyBestScoreWindow : public BaseWindow {
public:
    WeeklyBestScoreWindow(WindowManager& manager, int time)
        : BaseWindow(manager, WindowId::WEEKRY_BEST_SCORE, WindowType::MODAL, {.hasTitle = false}), _time(time) {}

protected:
    void _onInit() override {
        setWindowSize(WindowSize::MEDIUM);
        // A _time of 1234 gives 12.34. The divisor has to be 100.0, as an integer division would
        // cut that to 12.
        addDeviceTextField("ベストスコアを更新しました！\n" + numberText(_time / 100.0) + "秒", localCenterX(),
                           localCenterY(), 600);
        addLabelBalloonButton(WindowButtonType::MEDIUM, OK, localCenterX(), buttonBottomY(),
                              [this] { requireClosing(true); });
    }

private:
    int _time;  // hundredths of a second
};

// The pointer to a member lets one function read either address from the week. With no week held
// the result is an empty string, so the caller needs no check of its own.
std::string page(const std::string WeeklyStageContext::* address) {
    const auto& week = WeeklyStageAPI::getStageContext();
    return week ? (*week).*address : std::string();
}

}  // namespace

void WindowManager::showWeeklyOpenWindow(OnResult onResult) {
    push<WeeklyOpenWindow>(std::move(onResult));
}

void WindowManager::showWeeklyIntroWindow(OnResult onResult) {
    push<WeeklyIntroWindow>(std::move(onResult));
}

void WindowManager::showWeeklyManualWindow(OnResult onResult) {
    push<WebViewWindow>(std::move(onResult), WindowId::WEEKRY_MANUAL, TITLE, page(&WeeklyStageContext::noticeUrl),
                        "weekly_manual");
}

void WindowManager::showWeeklyPresentWindow(OnResult onResult) {
    // A window that is open already isn't pushed a second time. The test comes first because it
    // needs onResult, which push then takes by move.
    if (answerIfOpen(WindowId::WEEKRY_PRESENT, onResult)) return;
    push<WebViewWindow>(std::move(onResult), WindowId::WEEKRY_PRESENT, "window_weekly_present_title",
                        page(&WeeklyStageContext::presentUrl), "weekly_present");
}

void WindowManager::showWeeklyOffWindow(OnResult onResult) {
    push<WeeklyOffWindow>(std::move(onResult));
}

// The time is read here and the window keeps the bare number, so result must not be null but
// needn't outlive this call.
void WindowManager::showWeeklyBestScoreWindow(std::shared_ptr<WeeklyStageResultContext> result, OnResult onResult) {
    push<WeeklyBestScoreWindow>(std::move(onResult), result->time);
}
