#pragma once

#include <string_view>
#include <vector>

#include "server/Answer.h"
#include "server/Request.h"

// Some paths that belong together, and the tables that they need. A new group is a file in paths/, a line here and one in
// GameServer.cpp.
struct PathGroup {
    struct Path {
        std::string_view name;
        Answer (*answer)(Request& request);
        bool needsSession = true;
    };

    std::vector<Path> paths;
    std::string_view tables = {};  // CREATE TABLE IF NOT EXISTS …
};

const PathGroup& appPaths();
const PathGroup& sessionPaths();
const PathGroup& playerPaths();
const PathGroup& settingPaths();
const PathGroup& itemPaths();
const PathGroup& playPaths();
const PathGroup& mapPaths();
const PathGroup& friendPaths();
const PathGroup& messagePaths();
const PathGroup& scratchPaths();
const PathGroup& weeklyPaths();
const PathGroup& specialPaths();
