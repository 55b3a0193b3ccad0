#pragma once

#include <string>

#include "platform/data/Json.h"
#include "server/ServerPlayer.h"
#include "server/ServerSetup.h"

// One question of one player to one path. Whatever the path changes is kept together with its answer, or not at all.
struct Request {
    const ServerSetup& setup;
    SqlDatabase& database;
    ServerPlayer player;
    Json data;
    std::int64_t now;  // milliseconds since the epoch
};
