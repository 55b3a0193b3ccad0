/*
 * Marks in the player's status row whether the item counts are in doubt. Beginning an exchange
 * sets the mark, so a lost answer or a sudden end leaves it set. It goes when answered finds
 * nothing else has happened since, or when counts are fetched.
 */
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

const std::string ANY;  // stands for all presents

bool addPresent(const std::string& present) {
    return ARDatabase::instance().open().run("INSERT OR IGNORE INTO presents VALUES (?)", {present}) > 0;
}

bool isNew(const std::string& present) {
    return addPresent(present) &&
           ARDatabase::instance().open().row("SELECT 1 FROM presents WHERE question = ?", {ANY}).isNull();
}

}  // namespace

// isNew comes before areDue so that the present is recorded even when counts are already due.
ItemExchange::ItemExchange(const std::string& present)
    : _wereCertain((present.empty() || isNew(present)) && !areDue()), _begin(++_moment) {
    ++_open;
    note(true);
}

// Of two that overlap nobody knows which the server has counted first.
void ItemExchange::answered() const {
    // Item::setTotalCount moves _moment on as well, so once counts are written through it, this
    // call leaves the mark set.
    if (_wereCertain && _moment == _begin) note(false);
}

bool ItemExchange::areCountsDue() {
    return _open == 0 && areDue();
}

void ItemExchange::doubtCounts() {
    note(true);
}

void ItemExchange::doubtPresents() {
    addPresent(ANY);
}

void ItemExchange::countsFetched() {
    note(false);
}
