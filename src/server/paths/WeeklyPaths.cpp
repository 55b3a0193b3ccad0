/*
 * Runs the weekly stage: its display, its results, the two rankings and the page of prizes.
 * Results are kept per week in WeeklyRanking, and the first display after a week has ended hands
 * out that week's prizes. The value "weekly_given" holds the last week that was settled: it
 * prevents a second prize and also closes that week to late results. "weekly_day" holds the day of
 * the last play, from which the display tells whether today's free play is left.
 */
#include <algorithm>
#include <array>
#include <cmath>
#include <iterator>

#include "data/GameStageType.h"
#include "data/LevelResultType.h"
#include "data/StarLevelUtil.h"
#include "server/GreatPersons.h"
#include "server/ItemKinds.h"
#include "server/ItemSets.h"
#include "server/PathGroup.h"
#include "server/PlayResults.h"
#include "server/ServedPage.h"
#include "server/WeeklyRanking.h"

namespace {

constexpr std::array PIECES{10, 5, 3, 1};  // for each rank, or with friends for each three

struct NationalPrize {
    int firstRank;  // among all players
    int set;        // of ItemSet
};
// Ranks 1 to 30 get set 1, 31 to 500 set 2, and all from 501 on set 5. The rows must be sorted by
// rank and start at 1, because the search takes the last row that begins at or before the rank.
constexpr auto NATIONAL_PRIZES = std::to_array<NationalPrize>({{1, 1}, {31, 2}, {501, 5}});

constexpr std::string_view WITH_FRIENDS = "friends";  // what the page of prizes is asked for

constexpr auto BAD_WORDS = {"死ね", "殺す", "馬鹿", "うんこ", "ウンコ", "fuck", "shit"};

// What a money fight pays for each bill, double bill and great person.
Json rates() {
    return Json::object({{"money1", 0.01}, {"money2", 0.03}, {"great", 0.1}});
}

// How many ranks bring the same. With friends three times as many play along.
int ranksTogether(bool withFriends) {
    return withFriends ? 3 : 1;
}

const ItemSet& nationalPrizeFor(int rank) {
    // Finds the first row that begins after the rank and steps back one. Rank 31 stops at the row
    // of 501 and gets that of 31. A rank below 1 would have no row to step back to.
    const auto next = std::ranges::upper_bound(NATIONAL_PRIZES, rank, {}, &NationalPrize::firstRank);
    return *ItemSet::find(std::prev(next)->set);
}

// Ranking and prizes of the last week come together and once, to those who had a result.
void giveLastWeek(Request& request, Week last, Json& answer) {
    ServerPlayer& player = request.player;
    const WeeklyRanking ranking(request, last);
    // No result means no prize and no mark. The mark is set before anything is granted, and >=
    // also holds off weeks older than the one settled last.
    if (ranking.ownResult() == 0 || player.get("weekly_given", 0).toInt() >= last.number) return;
    player.set("weekly_given", last.number);

    const int rank = ranking.ownRank();
    // Rank 4 falls into row 3 alone and brings 1 piece, but with friends (4 - 1) / 3 is row 1,
    // which brings 5. Ranks beyond the table get its last entry.
    const auto row = static_cast<std::size_t>((rank - 1) / ranksTogether(greatPersons::isLinked(request)));
    const int pieces = PIECES[std::min(row, PIECES.size() - 1)];
    player.addItem(last.prize(), pieces);
    const ItemSet& set = nationalPrizeFor(ranking.nationalRank());
    set.grantTo(player);
    Json incentive = set.describe();
    incentive.set("rank", ranking.nationalRank());

    const std::string victories = "weekly_rank_" + std::to_string(rank);
    player.set(victories, player.get(victories, 0).toInt() + 1);
    const int best = player.get("weekly_best_national_rank", 0).toInt();
    // The lowest rank is the best. 0 means that there is none yet, and a plain minimum would keep
    // it for ever.
    player.set("weekly_best_national_rank",
               best == 0 ? ranking.nationalRank() : std::min(best, ranking.nationalRank()));

    answer.set("last_week_ranking", ranking.friends());
    answer.set("item_id", last.prize());
    answer.set("gift_count", pieces);
    answer.set("national_ranking_incentive", incentive);
}

Answer display(Request& request) {
    ServerPlayer& player = request.player;
    const Week week = Week::at(request.now), last = week.last();
    // Added in 64 bits, so a huge number from the client can't overflow before it is clamped.
    const std::int64_t told = player.get("special_stars", 0).toInt64() + request.data["total_stars"].toInt();
    const auto stars = static_cast<int>(std::clamp<std::int64_t>(told, 0, WeeklyRanking::allStars()));
    player.set("stars", stars);
    const std::string pages = request.setup.address + "/static/html/", prizes = pages + "weekly_prizes.html";
    // The free plays are told from "weekly_day": null means never played, and a day other than
    // today leaves the daily one. The game data is named without the folder; if there were no
    // slash, npos + 1 would be 0 and the whole name would stay. The word after the question mark
    // in the address of the prizes is what prizesPage compares.
    Json answer = Json::object({
        {"this_week_stage_id", week.stage()},
        {"last_week_stage_id", last.stage()},
        {"this_week_weekly_mission_id", week.number},
        {"this_week_stage_end_time", week.end()},
        {"current_time", request.now},
        {"first_free_play", player.get("weekly_day").isNull()},
        {"daily_free_play", player.get("weekly_day", -1).toInt64() != dayOf(request.now)},
        {"weekly_gamedata", Week::FILE.substr(Week::FILE.find('/') + 1)},
        {"notice_url", pages + "weekly_guide.html"},
        {"present_url", greatPersons::isLinked(request) ? prizes + "?" + std::string(WITH_FRIENDS) : prizes},
        {"maintenance", ""},
        {"this_week_stage_mode", week.isMoneyFight() ? 1 : 0},
        {"last_week_stage_mode", last.isMoneyFight() ? 1 : 0},
        {"this_week_stage_gift",
         Json::object({{"item_id", week.prize()}, {"item_name", itemKinds::name(week.prize())}})},
        {"this_week_score_rate", rates()},
        {"star_level_rate", WeeklyRanking::starRate(stars)},
        {"nickname", player.get("weekly_name", "")},
        {"icon_id", player.get("weekly_icon", -1)},
        {"exists_national_ranking", true},
        {"this_week_ranking", WeeklyRanking(request, week).friends()},
    });
    // Adds its fields only when prizes are given, so their absence tells the client that there is
    // nothing to show.
    giveLastWeek(request, last, answer);
    return answer;
}

// The money that was made in the play itself. A money fight sends it with what was added.
std::int64_t withoutBonuses(const Json& result) {
    double factor = 1;
    // Outside a money fight the score has no such bonuses and is taken as it is.
    if (result["weekly_stage_mode"].toText() != GameStageType::WEEKLY_STAGE_MONEY) return result["score"].toInt();
    for (const auto& [kind, rate] : result["this_week_score_rate"].members()) {
        factor += rate.toNumber() * result["use_coins"][kind].toInt();
    }
    // The bonuses for pieces are summed, then multiplied by that for stars. Ten bills at 0.01 and
    // two persons at 0.1 make 1.3, and a star rate of 0.5 makes 1.95, so a score of 1950 was 1000
    // in play.
    factor *= 1 + result["star_level_rate"].toNumber();
    // The rates come from the request. A factor below 1 can't be a bonus and would raise the score
    // or divide by zero, so it yields 0.
    return factor >= 1 ? std::llround(result["score"].toInt() / factor) : 0;
}

// A result counts for the week of its mission, also after its end, until the player has been told how that week ended.
bool counts(const Request& request, Week week) {
    const int now = Week::at(request.now).number;
    // In week 40 these are weeks 39 and 40, and 39 only until its prizes have been given.
    return request.data["status"].toText() == LevelResultType::CLEAR && week.number > now - 2 && week.number <= now &&
           week.number > request.player.get("weekly_given", 0).toInt();
}

// Its free play is that of the day on which it began, however late the result comes.
void noteDay(Request& request) {
    // A start in the future counts as now. A play begun on day 100 whose result comes on day 101
    // notes 100, so the free play of day 101 is left. The maximum below keeps a late result from
    // setting the day back.
    const std::int64_t day = dayOf(std::min(request.data["start_time"].toInt64(), request.now));
    request.player.set("weekly_day", std::max(day, request.player.get("weekly_day", -1).toInt64()));
}

Answer registerResult(Request& request) {
    return playResults::answerOnce(request, playResults::WEEKLY_STAGE, [&request](bool isNew) {
        const Week week{request.data["weekly_mission_id"].toInt()};
        const int result = request.data[week.isMoneyFight() ? "score" : "time"].toInt();
        // These apply to each new result, even one whose week no longer counts; a repeated one
        // changes nothing.
        if (isNew) {
            noteDay(request);
            playResults::useItems(request);
            playResults::addToTotalScore(request, std::max<std::int64_t>(withoutBonuses(request.data), 0));
        }

        WeeklyRanking ranking(request, week);
        // Read before keep() can replace it, since overtakenSince() needs the result from before.
        const int old = ranking.ownResult();
        // The order matters: keep() writes, so it comes last and is reached just by a new result
        // that counts.
        const bool isBest =
            isNew && counts(request, week) && ranking.keep(result, std::max(request.data["score"].toInt(), 0));
        return Json::object({{"best_score", isBest},
                             {"overtake_memid", isBest ? ranking.overtakenSince(old) : Json::array()},
                             {"this_week_ranking", ranking.friends()},
                             {"remain_items", playResults::remainingItems(request)}});
    });
}

Answer setName(Request& request) {
    constexpr int ICONS = 10;
    const std::string name = request.data["nickname"].toText();
    if (std::ranges::any_of(BAD_WORDS, [&](const char* word) { return name.find(word) != name.npos; })) {
        return Answer::refusal("errors.setname.includengword");
    }
    request.player.set("weekly_name", name);
    // The icon is forced into 0 to 9 rather than refused, unlike the name.
    request.player.set("weekly_icon", std::clamp(request.data["icon_id"].toInt(), 0, ICONS - 1));
    return {};
}

Answer nationalRanking(Request& request, Week week, const std::string& prefix) {
    const WeeklyRanking ranking(request, week);
    return Json::object({{prefix + "_national_ranking_top", ranking.nationalTop()},
                         {prefix + "_national_ranking", ranking.nationalNeighbours()},
                         {prefix + "_national_range", ranking.nationalRanges()}});
}

Answer thisWeek(Request& request) {
    return nationalRanking(request, Week::at(request.now), "this_week");
}

Answer lastWeek(Request& request) {
    return nationalRanking(request, Week::at(request.now).last(), "last_week");
}

ServerAnswer prizesPage(PageRequest& request) {
    servedPage::Values values{{"prize", std::string(itemKinds::name(Week::at(request.now).prize()))}};
    const auto set = [&values](const char* name, std::size_t place, int number) {
        values[name + std::to_string(place)] = std::to_string(number);
    };
    // Uses the same grouping as giveLastWeek, so the page shows what is really given. With friends
    // the second row covers ranks 4 to 6, alone just rank 2.
    const int together = ranksTogether(request.query == WITH_FRIENDS);
    for (std::size_t i = 0; i < PIECES.size(); ++i) {
        const int first = static_cast<int>(i) * together + 1;
        set("pieces_", i + 1, PIECES[i]);
        set("from_", i + 1, first);
        set("to_", i + 1, first + together - 1);
        set("crown_", i + 1, std::min(first, 4));  // only the first three have their own
    }
    if (together > 1) values["ranks_together"] = "yes";
    for (std::size_t i = 0; i < NATIONAL_PRIZES.size(); ++i) {
        const auto& [firstRank, id] = NATIONAL_PRIZES[i];
        // Each range ends one before the next begins, so the second row supplies 30 as the end of
        // the first. The last range gets no end.
        if (i > 0) set("national_to_", i, firstRank - 1);
        set("national_from_", i + 1, firstRank);
        set("national_pieces_", i + 1, ItemSet::find(id)->pieces);
    }
    return servedPage::answer(request, values);
}

}  // namespace

const PathGroup& weeklyPaths() {
    static const PathGroup group{{
                                     {"/weekly/display", display},
                                     {"/weekly/registgame", registerResult},
                                     {"/weekly/setname", setName},
                                     {"/weekly/thisweeknationalrank", thisWeek},
                                     {"/weekly/lastweeknationalrank", lastWeek},
                                 },
                                 WeeklyRanking::tables(),
                                 {{"/static/html/weekly_prizes.html", prizesPage}}};
    return group;
}
