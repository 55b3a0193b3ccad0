/*
 * Builds a national ranking page for a player of a given rank and counts its rows, to show that
 * the player's neighbours join the best thirty without repeating a row already there. The rank
 * shapes both lists of the week. The week goes to WeeklyStageAPI before the page is made, since
 * the page itself is handed just the windows and an index.
 */
#include "weekly/WeeklyNationalRankings.h"

#include "../windows/WindowsTest.h"
#include "api/WeeklyStageAPI.h"
#include "data/SelfStatus.h"
#include "media/TextureManager.h"
#include "platform/data/Escape.h"
#include "weekly/WeeklyRankingArticle.h"

namespace {

std::shared_ptr<WeeklyRankingContextSet> rows(int first, int last, int own) {
    auto set = std::make_shared<WeeklyRankingContextSet>();
    for (int rank = first; rank <= last; ++rank) {
        auto row = std::make_shared<WeeklyRankingContext>();
        row->rank = rank;
        // The player's own row is told by its memid. An own of 0 marks no row, because the ranks
        // asked for start at 1.
        row->memid = rank == own ? unescapeText(SelfStatus::getInstance().memid()) : "stranger";
        set->collection.push_back(std::move(row));
    }
    return set;
}

int countRows(const Sprite& sprite) {
    int count = dynamic_cast<const WeeklyRankingArticle*>(&sprite) ? 1 : 0;
    for (int i = 0; i < sprite.childCount(); ++i) {
        if (const auto* child = dynamic_cast<const Sprite*>(&sprite.childAt(i))) count += countRows(*child);
    }
    return count;
}

struct Standing {
    int rank, shown;  // rows besides the best thirty

    friend void PrintTo(const Standing& standing, std::ostream* out) { *out << standing.rank; }
};
struct WeeklyNationalRankingsTest : WindowsTest, testing::WithParamInterface<Standing> {};

TEST_P(WeeklyNationalRankingsTest, ShowsThePlayersNeighboursOnceEach) {
    const auto [rank, shown] = GetParam();
    auto week = std::make_shared<WeeklyStageContext>();
    week->thisWeekTopNationalRankings = rows(1, 45, rank);
    // A player with a rank gets five rows, cut off at the top: rank 1 gives 1 to 5, and rank 29
    // gives 27 to 31, of which 31 alone lies past thirty. Rank 0 is a player without a row, who
    // gets nine distant rows, of which the page is expected to show five.
    week->thisWeekNationalRankings =
        rank > 0 ? rows(std::max(1, rank - 2), std::max(5, rank + 2), rank) : rows(900, 908, 0);
    week->thisWeekNationalRanges.emplace(3);
    WeeklyStageAPI::setStageContext(std::move(week));
    TextureManager::instance().loadTextureAtlas("WindowWeekly");
    WeeklyNationalRankings page(windows, 0);
    page.show();
    EXPECT_EQ(countRows(page), 30 + shown);
}

INSTANTIATE_TEST_SUITE_P(Ranks, WeeklyNationalRankingsTest,
                         testing::Values(Standing{1, 0}, Standing{28, 0}, Standing{29, 1}, Standing{30, 2},
                                         Standing{31, 3}, Standing{32, 4}, Standing{33, 5}, Standing{34, 5},
                                         Standing{500, 5}, Standing{0, 5}),
                         [](const auto& info) { return "Rank" + std::to_string(info.param.rank); });

}  // namespace
