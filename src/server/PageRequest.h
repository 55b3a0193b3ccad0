#pragma once

#include <string>

#include "data/tables/SqlDatabase.h"
#include "platform/network/OAuth.h"
#include "server/ServerSetup.h"

// What comes with a GET beside its path.
struct PageVisit {
    std::string query = {}, authorization = {};
};

// What a browser, or a program that is not the game's client, asks for.
struct PageRequest {
    const ServerSetup& setup;
    SqlDatabase& database;
    std::string path;
    std::string query;          // behind the "?", decoded
    oauth::Parameters values;   // the same one by one
    std::string authorization;  // the header of that name
    std::int64_t now;

    std::string value(std::string_view name) const {
        const auto found = values.find(name);
        return found == values.end() ? "" : found->second;
    }
};
