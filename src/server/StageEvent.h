#pragma once

#include <span>
#include <string>

#include "server/Request.h"

// An event with stages of its own. Each is on for three weeks and away for one, by turns, so that one is always on.
struct StageEvent {
    static constexpr int LEVELS_IN_A_COURSE = 5, COURSES = 5;

    std::string_view id;
    std::string_view title, description;
    int firstStage;  // the server's number of its level 0
    int firstWeek;   // of the four

    static std::span<const StageEvent> all();
    static const StageEvent* find(std::string_view id);
    static const StageEvent* ofStage(int stage);

    bool isOn(std::int64_t now) const;
    std::int64_t begin(std::int64_t now) const;  // of the last time that it came
    std::int64_t end(std::int64_t now) const;    // the last moment that belongs to it
    // How often it has come, from the time of `since` on. The last one counts by what has passed of it.
    double timesOn(std::int64_t since, std::int64_t now) const;
    std::string file() const;  // with its stages, in the folder of the assets
    Json describe(const Request& request) const;
};
