#include "server/Road.h"

#include <algorithm>

#include "data/CoreConfig.h"
#include "data/MapPoints.h"
#include "data/Param.h"
#include "server/Day.h"
#include "server/GreatPersons.h"
#include "server/Luck.h"
#include "server/PlayResults.h"

namespace {

// Where he would like to be: ahead of the player, by more than an evening's stages, or behind him; and elsewhere on each
// stretch of the player's way.
int favoritePlace(int player, const GreatPerson& person) {
    constexpr int BEHIND = 14, AHEAD = 18, STRETCH = 40;
    const unsigned chance = luck((player + person.seed) / STRETCH, person.seed);
    return player - BEHIND + static_cast<int>(chance % (BEHIND + AHEAD + 1));
}

// He rests on some days, and wins many stages on others. The further he is behind that place, the seldomer he rests, and
// the more he wins; who is well ahead of it waits.
int winsOn(std::int64_t day, const GreatPerson& person, int behind) {
    constexpr int ORDINARY = 6, MOST_CAUGHT_UP = 15, FURTHEST_BEHIND = 100;
    const auto chance = static_cast<int>(luck(day, person.seed) % (100 * ORDINARY));
    const double playsOn = 32 + 6 * (person.levelsPerDay + behind);  // percent of such days
    if (chance % 100 >= playsOn) return 0;
    return 1 + chance / 100 + std::max({0, std::min(behind / 2, MOST_CAUGHT_UP), behind - FURTHEST_BEHIND});
}

// Who was linked before places were kept has seen his friends elsewhere on the map: they began at the level of their seed,
// travelled by themselves, and followed him when he left them behind. None of them goes back.
int placeInOlderVersions(const Request& request, const GreatPerson& person, int player) {
    constexpr int MOST_AHEAD = 4, CATCHING_UP = 12;
    const std::int64_t registered = request.player.get("registered", request.now).toInt64();
    const double days = static_cast<double>(request.now - registered) / DAY;
    const int following = player + MOST_AHEAD - (player + person.seed) % CATCHING_UP;
    return std::max(person.seed + static_cast<int>(days * person.levelsPerDay), following);
}

// Where a road begins there is no room behind the player, so they stand here and there.
int firstPlace(const Request& request, const GreatPerson& person, const Road& road, int player) {
    constexpr unsigned BEGINNING = 12;
    const int beginning = road.first + static_cast<int>(luck(road.first, person.seed) % BEGINNING);
    const int place = std::max(favoritePlace(player, person), beginning);
    if (road.first == 0) {
        const bool isOlder = request.player.get("was_linked").toInt64() == 1;
        return isOlder ? placeInOlderVersions(request, person, player) : place;
    }
    // He has won no more of a land's harder stages than of those on the map behind it.
    const int lastOnMap = road.last - Param::LEVELID_DIFF_EXTRA;
    return std::min(place, road.first + Road::map().reachedBy(request, person) - lastOnMap);
}

}  // namespace

Road Road::map() {
    return {0, CoreConfig::MAX_MAP_ID};
}

Road Road::harder(int area) {
    return {MapPoints::getFirstLevelIDOfArea(area) + Param::LEVELID_DIFF_EXTRA,
            MapPoints::getLastLevelIDOfArea(area) + Param::LEVELID_DIFF_EXTRA};
}

int Road::reachedBy(const Request& request, const GreatPerson& person) const {
    const Json stage =
        request.database.value("SELECT stage FROM friend_places WHERE player = ? AND person = ? AND road = ?",
                               {request.player.id(), person.number, first});
    return stage.isNull() ? travel(request, person) : stage.toInt();
}

int Road::travel(const Request& request, const GreatPerson& person) const {
    constexpr std::int64_t MOST_DAYS = 100;
    const std::int64_t today = dayOf(request.now);
    const Json::Array key{request.player.id(), person.number, first};
    const Json kept =
        request.database.row("SELECT stage, day FROM friend_places WHERE player = ? AND person = ? AND road = ?", key);
    int stage = kept["stage"].toInt();
    if (kept["day"] == Json(today)) return stage;

    const int player = std::max(playResults::lastCleared(request, first, last), first - 1);
    if (kept.isNull()) {
        stage = firstPlace(request, person, *this, player);
    } else {
        const int favorite = favoritePlace(player, person);
        for (auto day = std::max(kept["day"].toInt64(), today - MOST_DAYS); day < today; ++day) {
            const int behind = favorite - stage;  // nobody waits for a player who has come to the end
            stage += winsOn(day + first, person, player == last ? std::max(behind, 0) : behind);
        }
    }
    stage = std::clamp(stage, first, last);
    request.database.run("REPLACE INTO friend_places (player, person, road, stage, day) VALUES (?, ?, ?, ?, ?)",
                         {key[0], key[1], key[2], stage, today});
    return stage;
}

void Road::goOn(const Request& request, const GreatPerson& person) const {
    request.database.run(
        "UPDATE friend_places SET stage = min(stage + 1, ?) WHERE player = ? AND person = ? AND road = ?",
        {last, request.player.id(), person.number, first});
}
