/*
 * Takes in the results of finished games, and tells high scores and rankings. A result is first
 * checked, then kept for its level, and after that the used items and the total score follow. The
 * ranking sets the player's stored score beside those of the great persons, which are worked out
 * for the level. Starting or continuing a game changes nothing here; only its result counts.
 */
#include <algorithm>
#include <cstdint>

#include "data/LevelResultType.h"
#include "server/Favors.h"
#include "server/GreatPersons.h"
#include "server/PathGroup.h"
#include "server/PlayResults.h"

namespace {

Answer nothing(Request&) {
    return {};
}

// A refused result would come back with every replay of the client's queue, so one that is known or can't be is
// answered like any other, and not counted.
Answer registerResult(Request& request) {
    // A negative area marks a special result, which has rules of its own, so it leaves before the
    // stage is read.
    if (request.data["area"].toInt() < 0) return registerSpecialResult(request);
    const int stage = request.data["stage"].toInt();
    const int score = request.data["score"].toInt();
    // Whether the result is new is asked last, and only for a level and a score that are possible.
    if (!playResults::isLevel(stage) || score < 0 || !playResults::isNew(request, stage)) return {};

    const bool isCleared = request.data["status"].toText() == LevelResultType::CLEAR;
    playResults::keep(request, stage, isCleared, score, request.data["get_star"].toInt());
    playResults::useItems(request);
    ServerPlayer& player = request.player;
    if (const int tried = request.data["try_item"].toInt(); tried > 0) {
        // Holds the number after the highest one tried, and never goes back: with 3 stored, 2
        // gives max(3, 3) and leaves it, while 5 makes it 6. The sum is done in 64 bits, so the
        // largest int doesn't overflow.
        player.set("try_item", std::max(player.get("try_item", 1).toInt64(), std::int64_t{tried} + 1));
    }
    // A result that the backup already holds is part of the total told there, and would count
    // twice.
    if (!playResults::isInBackup(request)) playResults::addToTotalScore(request, score);
    return {};
}

Answer highScore(Request& request) {
    const Json score = request.database.value("SELECT high_score FROM levels WHERE player = ? AND stage = ?",
                                              {request.player.id(), request.data["stage"].toInt()});
    return Json::object({{"high_score", score.toInt()}});
}

Json rankingOf(Request& request, int stage) {
    Json::Array rows;
    // One flag serves both buttons, for giving a life and for asking for one.
    const auto add = [&](Json row, int score, bool canReceive) {
        row.set("high_score", score);
        row.set("life_present", canReceive);
        row.set("life_request", canReceive);
        rows.push_back(std::move(row));
    };
    // highScore takes the stage from the request, not from the parameter here, so both must be the
    // same, as they are in ranking.
    const Json own = highScore(request).data["high_score"];
    // A player without a score isn't ranked, and his own row offers no lives.
    if (own.toInt() > 0) add(greatPersons::describePlayer(request), own.toInt(), false);
    if (greatPersons::isLinked(request)) {
        for (const GreatPerson& person : greatPersons::all()) {
            const int money = greatPersons::score(request, person, stage);
            // A great person appears only with some money and with the level won.
            if (money == 0 || !greatPersons::hasWon(request, person, stage)) continue;
            const bool hadCoin = favors::isDone(request, greatPersons::idOf(request, person), favors::LIFE);
            add(greatPersons::describe(request, person), money, !hadCoin);
        }
    }
    // Stable, so equal scores keep the order in which they were added, and the player stands
    // before a great person with the same score.
    std::ranges::stable_sort(rows, std::ranges::greater{}, [](const Json& row) { return row["high_score"].toInt(); });
    int rank = 0;
    // Ranks are mere positions: two equal scores in front get 1 and 2, not 1 twice.
    for (Json& row : rows) row.set("rank", ++rank);
    return rows;
}

Answer ranking(Request& request) {
    return Json::object({{"ranking", rankingOf(request, request.data["stage"].toInt())}});
}

}  // namespace

const PathGroup& playPaths() {
    // Plays and answers are told apart by their start_time, while levels has a single row for a
    // player's stage.
    static const PathGroup group{
        {
            {"/game/start", nothing},
            {"/game/continuegame", nothing},
            {"/game/registgame", registerResult},
            {"/stage/highscore", highScore},
            {"/stage/rank", ranking},
        },
        "CREATE TABLE IF NOT EXISTS plays (player TEXT, stage INTEGER, start_time INTEGER,"
        " PRIMARY KEY (player, stage, start_time)) WITHOUT ROWID;"
        "CREATE TABLE IF NOT EXISTS levels (player TEXT, stage INTEGER, cleared INTEGER, high_score INTEGER,"
        " stars INTEGER, PRIMARY KEY (player, stage)) WITHOUT ROWID;"
        "CREATE TABLE IF NOT EXISTS answers (player TEXT, stage INTEGER, start_time INTEGER, answer TEXT,"
        " answered INTEGER, PRIMARY KEY (player, stage, start_time)) WITHOUT ROWID;"};
    return group;
}
