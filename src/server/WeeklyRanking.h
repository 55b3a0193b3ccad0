#pragma once

#include <vector>

#include "server/Request.h"
#include "server/Week.h"

// Who has achieved what in a week: the player, his friends, six rivals, and the rest of the country. All but the player
// get better only in the morning, for the last time when the last day begins. Friends and rivals have days without a better
// result, and so they overtake each other. A result is money, in units of 10 000 yen, or a time in hundredths of a second;
// 0 is none.
//
// In a money fight the player's star level raises what he makes, and so it does for all others. What they get for it is
// fixed by his first result of the week: the amounts that he sees and beats are beaten.
class WeeklyRanking {
public:
    WeeklyRanking(Request& request, Week week);

    static std::string_view tables();

    static double starRate(int stars);  // what a money fight adds for it, as a share of the money
    static int allStars();              // that there are

    int ownResult() const { return _own; }
    bool keep(int result, int money);  // false when the player had one that is as good

    int ownRank() const { return rankAmong(persons()); }  // among friends; 0 without a result
    Json friends() const;                                 // best first; without a result the player stands at the end
    Json overtakenSince(int old) const;  // who stood above that result of the player, and no longer does

    int nationalRank() const;  // 0 without a result
    Json nationalTop() const;
    Json nationalNeighbours() const;
    Json nationalRanges() const;

private:
    struct Person {
        Json row;
        int result = 0;
    };

    std::vector<Person> persons() const;  // all but the player, best first
    int rankAmong(const std::vector<Person>& others) const;
    bool isBetter(int result, int than) const;
    int resultOf(double skill) const;  // 1 is very good, and few have more
    int starLevelOf(double skill, double chance = 0.5) const;
    double bestDayOf(int place) const;
    Json rowOf(Json person, int rank, int result) const;
    Json ownRow(int rank) const;

    struct Stranger {  // one of the country
        int number;
        double skill;
    };
    const std::vector<Stranger>& strangers() const;  // best first
    int strangersAbove(int result) const;
    Json nationalRow(int rank) const;
    Json nationalRows(int first, int last) const;

    Request& _request;
    Week _week;
    int _day;             // of the week, 0 to 6
    int _goal, _seconds;  // of its stage
    int _stars;
    int _own, _ownMoney;
    double _bonus;    // by which all others' money is multiplied
    bool _haveRests;  // in weeks that an older version began everybody gets better each morning
    mutable std::vector<Stranger> _strangers;  // once somebody has asked for them
};
