#pragma once

#include <string_view>
#include <vector>

#include "server/Answer.h"
#include "server/PageRequest.h"
#include "server/Request.h"
#include "server/ServerAnswer.h"

// Some paths that belong together, and the tables that they need. A new group is a file in paths/, a line here and one
// in GameServer.cpp.
struct PathGroup {
    struct Path {
        std::string_view name;
        Answer (*answer)(Request& request);
        bool needsSession = true;
    };

    // What a browser or another program than the game asks for, beside the paths of the game. "*" stands for one
    // folder.
    struct Page {
        std::string_view name;
        ServerAnswer (*answer)(PageRequest& request);
    };

    std::vector<Path> paths;
    std::string_view tables = {};  // CREATE TABLE IF NOT EXISTS …
    std::vector<Page> pages = {};
};

const PathGroup& appPaths();
const PathGroup& sessionPaths();
const PathGroup& playerPaths();
const PathGroup& settingPaths();
const PathGroup& itemPaths();
const PathGroup& playPaths();
const PathGroup& mapPaths();
const PathGroup& friendPaths();
const PathGroup& linkPaths();
const PathGroup& twitterPages();
const PathGroup& networkPages();
const PathGroup& messagePaths();
const PathGroup& scratchPaths();
const PathGroup& weeklyPaths();
const PathGroup& specialPaths();
const PathGroup& newsPaths();
