/*
 * Shows last week's rankings in a modal window, by handing the tab container the constant for last
 * week and adding a button that closes the window.
 */
#include "data/TextureName.h"
#include "ui/BaseWindow.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyRankingData.h"
#include "weekly/WeeklyRankingTabContainer.h"

namespace {

// How last week has ended.
class WeeklyLastRankingWindow : public BaseWindow {
public:
    explicit WeeklyLastRankingWindow(WindowManager& manager)
        : BaseWindow(manager, WindowId::WEEKRY_LAST_RANKING, WindowType::MODAL) {}

protected:
    void _onInit() override {
        loadAtlas(TextureName::WINDOW_WEEKLY);
        setWindowSize(WindowSize::LARGE);
        addStaticImage("window_weekly_last_week_ranking_title", localCenterX() - 10, 52);
        addEntity(make<WeeklyRankingTabContainer>(manager(), WeeklyRankingData::LAST_WEEK_RANKING), localCenterX(),
                  titleY() + 30);
        addLabelBalloonButton(WindowButtonType::MEDIUM, "window_common_button_label_ok", localCenterX(),
                              buttonBottomY(), [this] { requireClosing(true); });
    }
};

}  // namespace

void WindowManager::showWeeklyLastRankingWindow(OnResult onResult) {
    // The callback is first lent to the check and moved away only if that returns false, so it is
    // still intact for the new window. If the check returns true, no second window is pushed.
    if (!answerIfOpen(WindowId::WEEKRY_LAST_RANKING, onResult)) push<WeeklyLastRankingWindow>(std::move(onResult));
}
