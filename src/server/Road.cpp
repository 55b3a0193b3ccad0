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

// Where he likes to be, at a distance of his own from the player, which is another one in each land's harder stages.
double placeBeside(int player, const GreatPerson& person, const Road& road) {
    constexpr double CLOSER = 0.4, BESIDE = 24;
    constexpr int FURTHEST = 40;
    const int place = road.first == 0 ? person.seed : static_cast<int>(luck(road.first, person.seed) % FURTHEST);
    return player + CLOSER * (place - BESIDE);
}

// Who was linked before places were kept has seen his friends elsewhere: they travelled by themselves, and followed him
// when he left them behind. None of them goes back.
double firstPlaceOnMap(const Request& request, const GreatPerson& person, int player) {
    constexpr int MOST_AHEAD = 4, CATCHING_UP = 12;
    if (request.player.get("was_linked").toInt64() != 1) {
        return std::max<double>(person.seed, placeBeside(player, person, Road::map()));
    }
    const std::int64_t registered = request.player.get("registered", request.now).toInt64();
    const double days = static_cast<double>(request.now - registered) / DAY;
    const int following = player + MOST_AHEAD - (player + person.seed) % CATCHING_UP;
    return std::max<double>(person.seed + days * person.levelsPerDay, following);
}

// How much he wins on a day: the less, the further ahead he is. The quick ones soon catch up with a player who has left
// them behind, the others take weeks.
double winsOn(std::int64_t day, const GreatPerson& person, double behind) {
    constexpr double QUICK = 2.7;
    const double mood = (70 + luck(day, person.seed) % 61) / 100.0;
    const double pace = person.levelsPerDay;
    const double catchingUp = pace > QUICK ? 0.55 : 0.05;  // a day, of what he is behind
    return mood * (behind > 0 ? pace + behind * catchingUp : pace / (1 - behind));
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
    const int player = std::max(playResults::lastCleared(request, first, last), first - 1);
    const std::int64_t today = dayOf(request.now);
    const Json::Array key{request.player.id(), person.number, first};
    const Json kept =
        request.database.row("SELECT stage, day FROM friend_places WHERE player = ? AND person = ? AND road = ?", key);

    double stage = kept["stage"].toNumber();
    if (!kept.isNull()) {
        const double goal = player == last ? last : placeBeside(player, person, *this);
        for (auto day = std::max(kept["day"].toInt64(), today - MOST_DAYS); day < today; ++day) {
            stage += winsOn(day, person, goal - stage);
        }
    } else if (first == 0) {
        stage = firstPlaceOnMap(request, person, player);
    } else {  // he has won no more of a land's harder stages than of those on the map behind it
        const int lastOnMap = last - Param::LEVELID_DIFF_EXTRA;
        stage =
            std::min<double>(placeBeside(player, person, *this), first + map().reachedBy(request, person) - lastOnMap);
    }
    stage = std::clamp<double>(stage, first, last);
    request.database.run("REPLACE INTO friend_places (player, person, road, stage, day) VALUES (?, ?, ?, ?, ?)",
                         {key[0], key[1], key[2], stage, today});
    return static_cast<int>(stage);
}

void Road::goOn(const Request& request, const GreatPerson& person) const {
    request.database.run(
        "UPDATE friend_places SET stage = min(stage + 1, ?) WHERE player = ? AND person = ? AND road = ?",
        {last, request.player.id(), person.number, first});
}
