#pragma once

#include <map>
#include <string>
#include <vector>

#include "player/StageOnTrial.h"

// Plays of one stage by an ordinary person, with no end before the turns or seconds are used up. From them can be read how
// often he would have won with fewer of those, and for another target.
class OrdinaryPlays {
public:
    OrdinaryPlays(StageOnTrial& trial, int limit, int times, unsigned firstSeed);

    int wins(StageOnTrial::Goal goal) const;                // in percent
    int highestTarget(int limit, int percentOfWins) const;  // 0 when something else is left undone too often

    int times;
    int stuck = 0;
    int shuffles = 0;
    std::map<std::string, int> unmet = {};  // how often each was always left: tiles, and conditions as they are drawn

private:
    struct Reached {
        int money, limit;  // it was reached only with more turns or seconds than that
    };
    using Play = std::vector<Reached>;
    class Onlooker;

    int targetOf(const Play& play, int limit) const;

    std::vector<Play> _plays;
};
