#pragma once

#include <string_view>

// The door to a statistics service, which the desktop doesn't have.
class Tracker {
public:
    static Tracker& instance() {
        static Tracker tracker;
        return tracker;
    }

    void initTracker(std::string_view /*analyticsId*/) {}

private:
    Tracker() = default;
};
