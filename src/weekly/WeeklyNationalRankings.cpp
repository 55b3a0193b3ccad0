/*
 * Fills one page with a week's national ranking. The first show fetches the data unless the
 * context already has it; init then checks it and either leaves a message or lets build make the
 * list. There, Rows collects the articles from the top down while adding up their heights, and
 * hands them to a scroll list that moves to the player's own row. As long as no list exists, each
 * further show tries again, so a failed fetch can be repeated.
 */
#include "weekly/WeeklyNationalRankings.h"

#include <algorithm>
#include <span>

#include "api/WeeklyStageAPI.h"
#include "data/TrackCategory.h"
#include "media/TextureManager.h"
#include "ui/WindowType.h"
#include "weekly/WeeklyApiUtil.h"
#include "weekly/WeeklyRangeArticle.h"
#include "weekly/WeeklyRankingArticle.h"
#include "weekly/WeeklyRankingBoard.h"
#include "weekly/WeeklyRankingData.h"

namespace {

constexpr std::size_t TOP_LENGTH_LIMIT = 30, SURROUNDING_LENGTH_LIMIT = 5;
constexpr int MY_RANK_THRESHOLD = 28;  // up to here the neighbours are among the top rows, too
constexpr int NOT_FOUND = -1;
constexpr double GAP_HEIGHT = 44, TITLE_HEIGHT = 46;
constexpr double SCROLL_DELAY = 0.5, SCROLL_TIME = 1.3;

using Persons = std::span<const std::shared_ptr<WeeklyRankingContext>>;

// A missing set gives an empty span, and a short one is not overrun. The span owns nothing, so the
// set must outlive its use.
Persons first(const WeeklyRankingContextSet* set, std::size_t count) {
    if (!set) return {};
    return Persons(set->collection).first(std::min(count, set->collection.size()));
}

// The last of the player's rows, since the server may name him twice.
const WeeklyRankingContext* findOwn(Persons persons) {
    const WeeklyRankingContext* own = nullptr;
    for (const auto& person : persons) {
        if (WeeklyStageAPI::isMyRanking(*person)) own = person.get();
    }
    return own;
}

// What the list shows, from the top down.
class Rows {
public:
    explicit Rows(std::string_view stageMode) : _stageMode(stageMode) {}

    void addPerson(const WeeklyRankingContext& person) {
        // The current height becomes the row's position, so rows have to be added in the order in
        // which they are shown.
        auto row = make<WeeklyRankingArticle>(_height, person, _stageMode, true);
        // The pointer stays valid when the row moves into the list, because only ownership passes
        // on.
        if (row->isOwn()) own.push_back(row.get());
        add(std::move(row), WeeklyRankingArticle::HEIGHT);
    }
    void addRange(const WeeklyNationalRangeContext& range) {
        add(make<WeeklyRangeArticle>(_height, range, _stageMode), WeeklyRangeArticle::HEIGHT);
    }
    void addMark(std::string_view texture, double below, double height) {
        // The images wait here with their positions, since the content that will keep them exists
        // only once the list is made. The offset places the mark within the space of the given
        // height.
        _marks.emplace_back(TextureManager::instance().createImage(texture, true), _height + below);
        _height += height;
    }

    // Moves articles and marks out of this object, so it can be called just once, after everything
    // has been added.
    Owned<ScrollList> makeList(Sprite& container) {
        auto list = make<ScrollList>(container, weeklyRankingBoard::LIST, _height, std::move(_articles));
        for (auto& [mark, y] : _marks) {
            mark->moveTo(0, y);
            list->content().keep(std::move(mark));
        }
        LayeredArticle::spread(_rows, list->content(), weeklyRankingBoard::ROW_X);
        return list;
    }

    std::vector<WeeklyRankingArticle*> own;  // of the player

private:
    void add(auto row, double height) {
        _rows.push_back(row.get());
        _articles.push_back(std::move(row));
        _height += height;
    }

    std::string_view _stageMode;
    double _height = 0;
    ScrollList::Articles _articles;
    std::vector<LayeredArticle*> _rows;
    std::vector<std::pair<Owned<Image>, double>> _marks;  // between the rows
};

}  // namespace

WeeklyNationalRankings::WeeklyNationalRankings(WindowManager& windows, int rankingWeek)
    : TabContent(TrackCategory::WEEKLY_STAGE, rankingWeek == WeeklyRankingData::THIS_WEEK_RANKING
                                                  ? TabId::THIS_WEEK_NATIONAL_RANK
                                                  : TabId::LAST_WEEK_NATIONAL_RANK),
      _windows(windows), _rankingWeek(rankingWeek),
      _persons(addStaticImage("window_weekly_ranking_base_ijin", weeklyRankingBoard::CENTER_X,
                              weeklyRankingBoard::FOOT_Y)) {}

void WeeklyNationalRankings::show() {
    TabContent::show();
    // The list is built once and then kept, with its scroll position, for later visits.
    if (_list) return;
    // The context is dereferenced unchecked, so it must have been loaded before the page is shown.
    const WeeklyStageContext& week = *WeeklyStageAPI::getStageContext();
    const bool isThisWeek = _rankingWeek == WeeklyRankingData::THIS_WEEK_RANKING;
    if (isThisWeek ? week.thisWeekNationalRankings : week.lastWeekNationalRankings) return init();
    const OnResult answered(
        *this, [this](bool isFetched) { isFetched ? init() : tell("全国ランキングの取得に失敗しました。", 220); });
    WeeklyApiUtil::getNationalRankingUtil(_windows, _rankingWeek, answered);
}

void WeeklyNationalRankings::init() {
    // Removes the text of an earlier failed attempt before new content or a new message appears.
    _message.reset();
    const WeeklyStageContext& week = *WeeklyStageAPI::getStageContext();
    const bool isThisWeek = _rankingWeek == WeeklyRankingData::THIS_WEEK_RANKING;
    const auto& top = isThisWeek ? week.thisWeekTopNationalRankings : week.lastWeekTopNationalRankings;
    const auto& surroundings = isThisWeek ? week.thisWeekNationalRankings : week.lastWeekNationalRankings;
    const auto& ranges = isThisWeek ? week.thisWeekNationalRanges : week.lastWeekNationalRanges;
    if (!surroundings || surroundings->collection.empty() || !ranges || ranges->empty()) {
        return tell("全国ランキングのデータがありません。", 280);
    }
    // The top rows may be missing, in which case the list begins with the gap or the neighbours;
    // surroundings and ranges are required.
    build(top.get(), *surroundings, *ranges, isThisWeek ? week.thisWeekStageMode : week.lastWeekStageMode);
}

void WeeklyNationalRankings::tell(std::string_view text, double y) {
    _message = make<EmbedFontText>(text, 0, 0, true, 22, TextColor::BROWN);
    _message->moveTo(weeklyRankingBoard::CENTER_X, y);
    addChild(*_message);
}

void WeeklyNationalRankings::build(const WeeklyRankingContextSet* top, const WeeklyRankingContextSet& surroundings,
                                   const std::vector<WeeklyNationalRangeContext>& ranges, std::string_view stageMode) {
    const Persons best = first(top, TOP_LENGTH_LIMIT), neighbours = first(&surroundings, SURROUNDING_LENGTH_LIMIT);
    // The top rows are searched first, so if the player is in both groups, rank and score come
    // from there.
    const WeeklyRankingContext* own = findOwn(best);
    if (!own) own = findOwn(neighbours);
    const int ownRank = own ? own->rank : NOT_FOUND;

    Rows rows(stageMode);
    for (const auto& person : best) rows.addPerson(*person);
    // This is 33. If the neighbours reach two places to either side, rank 33 brings 31 to 35,
    // which joins the 30 top rows directly. From rank 34 on, places are left out between the
    // groups and the gap is marked.
    const int unlistedFrom = MY_RANK_THRESHOLD + static_cast<int>(SURROUNDING_LENGTH_LIMIT);
    if (ownRank == NOT_FOUND || ownRank > unlistedFrom) {
        rows.addMark("window_weekly_root_list_line_vertical", 20, GAP_HEIGHT);
    }
    if (ownRank == NOT_FOUND || ownRank > MY_RANK_THRESHOLD) {
        for (const auto& person : neighbours) {
            // Avoids showing a person twice where the groups overlap. At rank 30 with neighbours
            // 28 to 32, the first three are already among the top rows and just 31 and 32 are
            // added. A player who was not found gets all neighbours.
            const bool isListed = ownRank > MY_RANK_THRESHOLD && ownRank < unlistedFrom &&
                                  person->rank <= static_cast<int>(TOP_LENGTH_LIMIT);
            if (!isListed) rows.addPerson(*person);
        }
    }
    rows.addMark("window_weekly_root_list_line", 20, GAP_HEIGHT);
    rows.addMark("window_weekly_national_ranking_range_title", TITLE_HEIGHT / 2, TITLE_HEIGHT);
    for (const WeeklyNationalRangeContext& range : ranges) rows.addRange(range);

    _ownRows = rows.own;
    // The last own row is the target; without a positive rank the list stays at its top.
    const double target = ownRank > 0 && !_ownRows.empty() ? _ownRows.back()->fixedY : 0;
    _list = rows.makeList(*this);
    _list->show(false);
    _list->showArticleContainerPresently();
    const double middle = (weeklyRankingBoard::LIST.height - WeeklyRankingArticle::HEIGHT) / 2;
    // Brings the own row to the middle of the visible part. If the middle is at 200, a row at 900
    // gives an offset of -700, while a row at 150 would give 50 and is held at 0, so the list is
    // not pulled below its beginning.
    _list->forceScroll(std::min(0.0, middle - target), SCROLL_TIME, SCROLL_DELAY, easing::quartInOut);
    // A positive rank implies that own was found, so it can be dereferenced here.
    if (ownRank > 0) addShareButton(own->score, ownRank);
}

// It takes the place of the last two great persons at the foot.
void WeeklyNationalRankings::addShareButton(double score, int rank) {
    constexpr double LEFT = 4.0 / 6;
    // Keeps the left four sixths of the picture: of a width of 600, 400 remain visible.
    _persons.setClip(Rectangle{0, 0, _persons.width() * LEFT, _persons.height()});
    _shareButton = make<LabelBalloonButton>(WindowButtonType::SMALL, "window_weekly_national_ranking_sns");
    _shareButton->simpleSetup(weeklyRankingBoard::CENTER_X + 175, weeklyRankingBoard::FOOT_Y, this, true,
                              "effect_submit_0");
    _shareButton->addEventListener(ButtonEvent::TAP, *this, [this, score, rank](const Event&) {
        WeeklyApiUtil::shareMyNationalRank(_windows, _rankingWeek, score, rank);
    });
}

void WeeklyNationalRankings::changeMyIconAndNickname(int iconID, std::string_view changedNickName) {
    // The player may have a row in each group, so all of them are changed. Before the list is
    // built there are none, and the call does nothing.
    for (WeeklyRankingArticle* row : _ownRows) row->changeIconAndNickname(iconID, changedNickName);
}
