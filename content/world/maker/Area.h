#pragma once

#include <array>
#include <filesystem>
#include <string>
#include <vector>

#include "Expression.h"
#include "media/MapGrid.h"
#include "platform/drawing/Geometry.h"

// One land of the world, as its text draws it: which tiles it covers, its coast, its road, and what grows and stands there.
struct Area {
    struct Stop {
        bool isLevel;
        Point place;
        int requiredStars;  // of a checkpoint
    };
    // What is strewn over the land. Rows with larger shares come up more often.
    struct Growth {
        int share;
        double room;  // to the next thing, in pixels
        std::string drawing;
    };
    struct Thing {
        Point foot;
        double room;
        std::string drawing;
    };

    // A stretch with a ground and plants of its own, such as desert or snow, inside a rounded outline.
    struct Zone {
        std::vector<std::vector<Point>> outline;  // a single one, as of a coast
        Parameters ground;
        std::vector<Growth> growth;
    };

    int id = 0;
    int width = 0, height = 0;
    std::array<std::string, mapGrid::CELLS> land;
    std::vector<std::vector<Point>> coast;
    std::vector<Stop> road;
    Parameters ground;
    std::vector<Growth> growth;
    std::vector<Zone> zones;  // the last one wins where they overlap
    std::vector<Thing> things;

    bool hasLand(int column, int row) const {
        return land[static_cast<std::size_t>(row)][static_cast<std::size_t>(column)] == '#';
    }
};

// The number of the area is the beginning of the file's name. Throws with the line where the text can't be understood.
Area readArea(const std::filesystem::path& file);

// Throws where the land breaks a rule that the map relies on: tiles, room around each stop, dry feet.
void check(const Area& area);
