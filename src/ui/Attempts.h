#pragma once

#include <exception>

// How often a window has tried to build its list. What can't be read, or makes no sense, is built anew a few times before
// the player is told.
class Attempts {
public:
    // `clear` takes away what there is of a list that failed.
    template <class Build, class Clear>
    bool succeed(const Build& build, const Clear& clear) {
        try {
            build();
            return true;
        } catch (const std::exception&) {
            ++_failures;
            clear();
            return false;
        }
    }
    bool areOver() const { return _failures > MOST_RESTARTS; }

    // All of them at once, for a list that needs nothing new.
    template <class Build, class Clear>
    static bool repeat(const Build& build, const Clear& clear) {
        Attempts attempts;
        while (!attempts.areOver()) {
            if (attempts.succeed(build, clear)) return true;
        }
        return false;
    }

    // What a window is opened with; empty when it can't be read, which the window then tells.
    template <class Read>
    static auto read(const Read& read) {
        decltype(read()) found{};
        repeat([&] { found = read(); }, [] {});
        return found;
    }

private:
    static constexpr int MOST_RESTARTS = 5;
    int _failures = 0;
};
