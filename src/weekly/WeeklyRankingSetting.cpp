/*
 * Lays out the page for the player's name and icon, and keeps the name field open just while the
 * page is shown and its window is in front.
 */
#include "weekly/WeeklyRankingSetting.h"

#include "api/WeeklyStageAPI.h"
#include "data/TrackCategory.h"
#include "weekly/WeeklyRankingBoard.h"
#include "weekly/WeeklyRankingData.h"

WeeklyRankingSetting::WeeklyRankingSetting(WindowManager& windows, WeeklyNameForm::Saved onSaved)
    : TabContent(TrackCategory::WEEKLY_STAGE, TabId::WEEKLY_SETTING) {
    constexpr double SMALL_TEXT = 18, FIELD_Y = 340;
    const double x = weeklyRankingBoard::CENTER_X;
    // There must be a week here; WeeklyRankingTabContainer makes this page after it has checked
    // that.
    const WeeklyStageContext& week = *WeeklyStageAPI::getStageContext();
    addStaticImage("window_weekly_ranking_setting_bg", x,
                   weeklyRankingBoard::LIST.top + weeklyRankingBoard::LIST.height / 2);
    addStaticImage("window_weekly_ranking_setting_title", x, 100);
    addDeviceTextField("名前を10文字以内で設定してください", x, 145, 0, 0, SMALL_TEXT);
    addDeviceTextField("アイコンを選択してください", x, 238, 0, 0, SMALL_TEXT);
    _form = &addEntity(make<WeeklyNameForm>(windows, week.weekIconID, week.weekNickName, FIELD_Y, std::move(onSaved)),
                       x, 335);
    addStaticImage("window_weekly_ranking_base_ijin", x, weeklyRankingBoard::FOOT_Y);
}

void WeeklyRankingSetting::show() {
    TabContent::show();
    _form->openField();
}

void WeeklyRankingSetting::hide() {
    TabContent::hide();
    _form->closeField();
}

void WeeklyRankingSetting::comeToFront() {
    // The window can come to the front with another tab chosen. The field stays closed then, until
    // show() opens it.
    if (isVisible()) _form->openField();
}
