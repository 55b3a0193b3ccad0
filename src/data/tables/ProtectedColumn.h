#pragma once

#include <string>

#include "platform/data/Json.h"

// A secret that lies in the protected store, under the member id. Where an
// older game has left it in its column, it moves when it is first read.
class ProtectedColumn {
public:
    constexpr ProtectedColumn(const char* table, const char* column) : _table(table), _column(column) {}

    std::string get(const std::string& memid, const Json& row) const;
    void set(const std::string& memid, const std::string& secret) const;
    bool mayComeBack(const std::string& memid) const;  // none is known, but the keyring may hold one

private:
    std::string nameFor(const std::string& memid) const { return std::string(_column) + " of " + memid; }

    const char* _table;
    const char* _column;
};
