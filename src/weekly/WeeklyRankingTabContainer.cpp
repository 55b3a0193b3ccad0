/*
 * Puts together the tabs of a week's ranking board and passes the window's front and back events
 * on to the setting page. The friends page is there whenever a week is held; the national and
 * setting pages depend on isOpenNationalRanking, and the setting page also on which week is shown.
 */
#include "weekly/WeeklyRankingTabContainer.h"

#include "api/WeeklyStageAPI.h"
#include "media/TextureManager.h"
#include "weekly/WeeklyNationalRankings.h"
#include "weekly/WeeklyNormalRankings.h"
#include "weekly/WeeklyRankingData.h"
#include "weekly/WeeklyRankingSetting.h"

namespace {

constexpr int PAGES = 3;
constexpr double TAB_HEIGHT = 48, TAB_GAP = 4;

}  // namespace

WeeklyRankingTabContainer::WeeklyRankingTabContainer(WindowManager& windows, int rankingWeek,
                                                     std::function<void()> onLink)
    : TabContainerSprite(PAGES, "window_weekly_ranking_base", TAB_HEIGHT) {
    const auto& week = WeeklyStageAPI::getStageContext();
    // Without a week the board stays without pages, and both handlers below do nothing.
    if (!week) return;
    const bool isThisWeek = rankingWeek == WeeklyRankingData::THIS_WEEK_RANKING;
    auto friends = make<WeeklyNormalRankings>(*week, rankingWeek, std::move(onLink));
    // Taken before the move, since the setting page's callback needs the friends page after
    // setContent has it.
    WeeklyNormalRankings& friendsPage = *friends;
    setContent(0, std::move(friends));
    int tabs = 1;
    if (WeeklyStageAPI::isOpenNationalRanking()) {
        auto national = make<WeeklyNationalRankings>(windows, rankingWeek);
        _national = national.get();
        setContent(tabs++, std::move(national));
        if (isThisWeek) {
            auto setting = make<WeeklyRankingSetting>(windows, [this, &friendsPage](int icon, const std::string& name) {
                friendsPage.changeMyIcon(icon);
                _national->changeMyIconAndNickname(icon, name);
            });
            _setting = setting.get();
            setContent(tabs++, std::move(setting));
        }
    }
    double x = 0;
    // tabs is now the number of pages that were set, 1 to 3.
    for (int tab = 0; tab < tabs; ++tab) {
        const std::string name = "window_weekly_ranking_tab" + std::to_string(tab);
        setTabs(tab, name + "_on", name + "_off", x);
        // A tab with a width of 100 at x 0 puts the next one at 104.
        x += TextureManager::instance().getTexture(name + "_off")->width() + TAB_GAP;
    }
    setCurrent(0);
}

void WeeklyRankingTabContainer::onFrontHandler() {
    if (_setting) _setting->comeToFront();
}

void WeeklyRankingTabContainer::onBackHandler() {
    if (_setting) _setting->goBehind();
}
