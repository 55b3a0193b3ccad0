#include "data/tables/ItemExchange.h"

#include "data/SelfStatus.h"
#include "data/tables/Status.h"

namespace {

// In the player's status row.
enum Counts { CERTAIN, DUE, WATCHED };

Json::Members self() {
    return {{"memid", SelfStatus::getInstance().memid()}};
}

Counts counts() {
    return static_cast<Counts>(Status().findone(self())["item_counts"].toInt());
}

void note(Counts counts) {
    Status().update(self(), {{"item_counts", static_cast<int>(counts)}});
}

}  // namespace

ItemExchange::ItemExchange() : _wereCertain(counts() == CERTAIN), _begin(++_moment) {
    ++_open;
    note(DUE);
}

// Of two that overlap nobody knows which the server has counted first.
void ItemExchange::answered() const {
    if (_wereCertain && _moment == _begin) note(CERTAIN);
}

bool ItemExchange::areCountsDue() {
    return _open == 0 && counts() == DUE;
}

void ItemExchange::doubtCounts() {
    note(DUE);
}

void ItemExchange::countsFetched() {
    note(WATCHED);
}
