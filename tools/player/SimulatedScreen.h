#pragma once

#include <cstddef>
#include <vector>

// A screen that shows a picture for at least one refresh, and keeps some that wait for theirs; while it is full, it holds
// whoever brings another. Without sync it takes the newest picture at each refresh. Times are milliseconds.
class SimulatedScreen {
public:
    SimulatedScreen(double hertz, std::size_t room) : _refresh(1000 / hertz), _room(room) {}

    double show(double now, bool isSynced);  // when whoever brings the picture may go on

    // From a picture on, how many were never seen, and how many stayed for longer than one refresh.
    int lost(std::size_t from) const {
        return count(from, [](double refreshes) { return refreshes == 0; });
    }
    int stayed(std::size_t from) const {
        return count(from, [](double refreshes) { return refreshes > 1; });
    }
    std::size_t pictures() const { return _shown.size(); }
    double last() const { return _shown.back() * _refresh; }

private:
    template <class Test>
    int count(std::size_t from, Test test) const {
        int found = 0;
        for (std::size_t i = from + 1; i < _shown.size(); ++i) found += test(_shown[i] - _shown[i - 1]);
        return found;
    }

    double _refresh;
    std::size_t _room;
    std::vector<double> _shown;  // the refresh at which each picture comes
};
