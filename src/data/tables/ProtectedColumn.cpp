/*
 * Keeps one secret for each column and member in the protected store, and empties the old column
 * on the way.
 */
#include "data/tables/ProtectedColumn.h"

#include "data/tables/ARDatabase.h"
#include "platform/data/ProtectedStore.h"

std::string ProtectedColumn::get(const std::string& memid, const Json& row) const {
    if (const std::string old = row[_column].toText(); !old.empty()) {
        set(memid, old);
        ARDatabase::instance().open().run(
            "UPDATE " + std::string(_table) + " SET " + std::string(_column) + " = '' WHERE memid = ?", {memid});
    }
    return ProtectedStore::instance().get(nameFor(memid));
}

void ProtectedColumn::set(const std::string& memid, const std::string& secret) const {
    ProtectedStore::instance().put(nameFor(memid), secret);
}

bool ProtectedColumn::mayComeBack(const std::string& memid) const {
    return ProtectedStore::instance().mayComeBack(nameFor(memid));
}
