#include "data/tables/ItemExchange.h"

#include "data/SelfStatus.h"
#include "data/tables/Status.h"

namespace {

Json::Members self() {
    return {{"memid", SelfStatus::getInstance().memid()}};
}

void note(bool areDue) {
    Status().update(self(), {{"item_counts_due", areDue ? 1 : 0}});
}

bool areDue() {
    return Status().findone(self())["item_counts_due"].toBool();
}

bool isNew(const std::string& present) {
    return ARDatabase::instance().open().run("INSERT OR IGNORE INTO presents VALUES (?)", {present}) > 0;
}

}  // namespace

ItemExchange::ItemExchange(const std::string& present)
    : _wereCertain((present.empty() || isNew(present)) && !areDue()), _begin(++_moment) {
    ++_open;
    note(true);
}

// Of two that overlap nobody knows which the server has counted first.
void ItemExchange::answered() const {
    if (_wereCertain && _moment == _begin) note(false);
}

bool ItemExchange::areCountsDue() {
    return _open == 0 && areDue();
}

void ItemExchange::doubtCounts() {
    note(true);
}

void ItemExchange::countsFetched() {
    note(false);
}
