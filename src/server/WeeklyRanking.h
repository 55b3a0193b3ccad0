#pragma once

#include <vector>

#include "server/Request.h"
#include "server/Week.h"

// Who has achieved what in a week: the player, his friends, six rivals, and the rest of the country. All but the player
// get better each morning, for the last time when the last day begins. A result is money, in units of 10 000 yen, or a
// time in hundredths of a second; 0 is none.
//
// In a money fight the player's star level raises what he has made. All others are given the same bonus, so that only the
// plain results count, those without it.
class WeeklyRanking {
public:
    WeeklyRanking(Request& request, Week week);

    static std::string_view tables();

    static double starRate(int starLevel);  // what a money fight adds for it, as a share of the money

    int ownResult() const { return _own; }
    bool keep(int result, int money, double starRate);  // false when the player had one that is as good

    int ownRank() const;     // among friends; 0 without a result
    Json friends() const;    // best first; without a result the player stands at the end
    Json overtaken() const;  // who stood above the player until a result was kept, and no longer does

    int nationalRank() const;  // 0 without a result
    Json nationalTop() const;
    Json nationalNeighbours() const;
    Json nationalRanges() const;

private:
    struct Person {
        Json row;
        double plain = 0;
    };

    std::vector<Person> persons() const;  // all but the player, best first
    bool isBetter(double result, double than) const;
    double plainResult(double skill) const;  // 0 to 1
    int withBonus(double plain) const;
    int starLevelOf(double skill, double chance) const;
    Json rowOf(Json person, int rank, int result) const;
    Json ownRow(int rank) const;

    // All but the player, numbered from the best one on.
    int population() const;
    double strangerSkill(int number) const;
    int strangersAbove(double plain) const;
    Json nationalRow(int rank) const;
    Json nationalRows(int first, int last) const;

    Request& _request;
    Week _week;
    int _day;             // of the week, 0 to 6
    int _goal, _seconds;  // of its stage
    int _starLevel;
    int _own, _ownMoney;
    double _plain;        // the player's best one, not always that of his best result
    double _plainBefore;  // until a result was kept
    double _bonus;        // by which all others' results are multiplied
};
