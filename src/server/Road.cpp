#include "server/Road.h"

#include <algorithm>
#include <cmath>

#include "data/CoreConfig.h"
#include "data/Param.h"
#include "server/Day.h"
#include "server/GreatPersons.h"
#include "server/Luck.h"
#include "server/PlayResults.h"

namespace {

// Who was linked before places were kept has seen his friends elsewhere: they travelled by themselves, and followed him
// when he left them behind. None of them goes back.
double placeOfOld(const Request& request, const GreatPerson& person, int player) {
    constexpr int MOST_AHEAD = 4, CATCHING_UP = 12;
    if (request.player.get("was_linked").toInt64() != 1) return 0;
    const std::int64_t registered = request.player.get("registered", request.now).toInt64();
    const double days = static_cast<double>(request.now - registered) / DAY;
    const int following = player + MOST_AHEAD - (player + person.firstLevel) % CATCHING_UP;
    return std::max<double>(person.firstLevel + days * person.levelsPerDay, following);
}

// Each is a little ahead of the player on some stretches of the road, and a little behind on others.
double placeBeside(int player, const GreatPerson& person) {
    constexpr double MOST = 8, STRETCH = 20;
    return player + MOST * std::sin(player / STRETCH + person.firstLevel);
}

// How much he wins on a day, also while the player is away: the less, the further ahead he is. The slow ones wait nearby.
double winsOn(std::int64_t day, const GreatPerson& person, double ahead) {
    constexpr int DAYS_OF_A_MOOD = 5;
    const unsigned mood = luck(day / DAYS_OF_A_MOOD, person.firstLevel);
    const double pace = person.levelsPerDay;
    return pace * (50 + mood % 100) / 100 * std::exp2(-2 * std::max(ahead, 0.0) / pace);
}

}  // namespace

Road Road::map() {
    return {0, CoreConfig::MAX_MAP_ID};
}

Road Road::harder(int area) {
    const auto& last = CoreConfig::AREA_LEVEL_ID;
    const auto place = static_cast<std::size_t>(area);
    const int first = area == 0 ? 0 : last[place - 1] + 1;
    return {first + Param::LEVELID_DIFF_EXTRA, last[place] + Param::LEVELID_DIFF_EXTRA};
}

int Road::reachedBy(const Request& request, const GreatPerson& person) const {
    constexpr std::int64_t MOST_DAYS = 100;
    const int player = std::max(playResults::lastCleared(request, first, last), first - 1);
    const std::int64_t today = dayOf(request.now);
    const Json::Array key{request.player.id(), person.number, first};
    const Json kept =
        request.database.row("SELECT stage, day FROM friend_places WHERE player = ? AND person = ? AND road = ?", key);

    double stage = kept.isNull() && first == 0 ? placeOfOld(request, person, player) : kept["stage"].toNumber();
    if (!kept.isNull()) {
        for (auto day = std::max(kept["day"].toInt64(), today - MOST_DAYS); day < today; ++day) {
            stage += winsOn(day, person, stage - player);
        }
    }
    stage = std::clamp<double>(std::max(stage, placeBeside(player, person)), first, last);
    if (kept["stage"] != Json(stage) || kept["day"] != Json(today)) {
        request.database.run("REPLACE INTO friend_places (player, person, road, stage, day) VALUES (?, ?, ?, ?, ?)",
                             {key[0], key[1], key[2], stage, today});
    }
    return static_cast<int>(stage);
}

void Road::goOn(const Request& request, const GreatPerson& person) const {
    request.database.run("UPDATE friend_places SET stage = ? WHERE player = ? AND person = ? AND road = ?",
                         {std::min(reachedBy(request, person) + 1, last), request.player.id(), person.number, first});
}
