/*
 * Builds the friends' ranking of a week completely in its constructor, from data already in the
 * stage context. Articles are stacked by a running height, which finally gives the length of the
 * scroll list. The player's own row is remembered, so a new icon can be shown without building the
 * page again.
 */
#include "weekly/WeeklyNormalRankings.h"

#include "api/SettingAPI.h"
#include "data/TrackCategory.h"
#include "ui/ImageBalloonButton.h"
#include "weekly/WeeklyRankingArticle.h"
#include "weekly/WeeklyRankingBoard.h"
#include "weekly/WeeklyRankingData.h"

namespace {

// The way to link a network.
class LinkArticle : public ScrollListArticle {
public:
    explicit LinkArticle(std::function<void()> onLink) {
        _button.simpleSetup("window_weekly_ranking_article_sns", 0, WeeklyRankingArticle::HEIGHT / 2 - 5, this, true,
                            "effect_submit_0");
        _button.addEventListener(ButtonEvent::TAP, *this, [onLink = std::move(onLink)](const Event&) { onLink(); });
    }

private:
    ImageBalloonButton _button;
};

}  // namespace

WeeklyNormalRankings::WeeklyNormalRankings(const WeeklyStageContext& week, int rankingWeek,
                                           std::function<void()> onLink)
    : TabContent(TrackCategory::WEEKLY_STAGE, rankingWeek == WeeklyRankingData::THIS_WEEK_RANKING
                                                  ? TabId::THIS_WEEK_NORMAL_RANK
                                                  : TabId::LAST_WEEK_NORMAL_RANK) {
    const bool isThisWeek = rankingWeek == WeeklyRankingData::THIS_WEEK_RANKING;
    ScrollList::Articles articles;
    std::vector<LayeredArticle*> rows;
    double height = 0;
    // Decided once: linking a network later does not remove the article from a page that already
    // exists.
    if (isThisWeek && !SettingAPI::getInstance().getSetting().isLinked()) {
        articles.push_back(make<LinkArticle>(std::move(onLink)));
        // Moves the first person down by one row. The link article is not added to rows, so spread
        // treats the persons alone.
        height += WeeklyRankingArticle::HEIGHT;
    }
    // Without rankings the list is still made, empty or with just the link.
    if (const auto& persons = isThisWeek ? week.thisWeekRankings : week.lastWeekRankings) {
        for (const auto& person : persons->collection) {
            auto row = make<WeeklyRankingArticle>(height, *person,
                                                  isThisWeek ? week.thisWeekStageMode : week.lastWeekStageMode);
            // The plain pointer is noted before the row is moved into articles, and remains usable
            // because the list then owns the same object.
            rows.push_back(row.get());
            if (row->isOwn()) _ownRow = row.get();
            articles.push_back(std::move(row));
            height += WeeklyRankingArticle::HEIGHT;
        }
    }
    _list = make<ScrollList>(*this, weeklyRankingBoard::LIST, height, std::move(articles));
    LayeredArticle::spread(rows, _list->content(), weeklyRankingBoard::ROW_X);
    _list->show(false);
    _list->showArticleContainer(0.2);
    addStaticImage("window_weekly_ranking_base_ijin", weeklyRankingBoard::CENTER_X, weeklyRankingBoard::FOOT_Y);
}

void WeeklyNormalRankings::changeMyIcon(int iconID) {
    // The player may be absent from the ranking, and then there is no row to change.
    if (_ownRow) _ownRow->changeIcon(iconID);
}
