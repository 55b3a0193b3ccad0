#pragma once

#include <vector>

#include "server/Request.h"
#include "server/Week.h"

// Who has achieved what in a week: the player, his friends, six rivals, and the rest of the country. All but the player
// get better until the week is over. A result is money, in units of 10 000 yen, or a time in hundredths of a second; 0
// is none.
class WeeklyRanking {
public:
    WeeklyRanking(Request& request, Week week);

    static std::string_view tables();

    int ownResult() const { return _own; }
    bool keep(int result, int money);  // false when the player had one that is as good

    int ownRank() const;                 // among friends; 0 without a result
    Json friends() const;                // best first; without a result the player stands at the end
    Json overtakenSince(int old) const;  // who stood above the player while he had the old result, and no longer does

    int nationalRank() const;  // 0 without a result
    Json nationalTop() const;
    Json nationalNeighbours() const;
    Json nationalRanges() const;

private:
    struct Person {
        Json row;
        int result;
    };

    std::vector<Person> persons() const;  // all but the player, best first
    bool isBetter(int result, int than) const;
    int resultOf(double skill) const;  // 0 to 1
    Json rowOf(Json person, int rank, int result) const;
    Json ownRow(int rank) const;

    // All but the player, numbered from the best one on.
    int population() const;
    int strangerResult(int number) const;
    int strangersAbove(int result) const;
    Json nationalRow(int rank) const;
    Json nationalRows(int first, int last) const;

    Request& _request;
    Week _week;
    double _passed;       // of the week, 0 to 1
    int _goal, _seconds;  // of its stage
    int _own, _ownMoney;
};
