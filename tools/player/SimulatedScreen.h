#pragma once

#include <cstddef>
#include <vector>

// A screen that shows a picture for at least one refresh, and keeps some that wait for theirs; while it is full, it holds
// whoever brings another. Without sync it takes the newest picture at each refresh. Times are milliseconds.
class SimulatedScreen {
public:
    SimulatedScreen(double hertz, std::size_t room) : _refresh(1000 / hertz), _room(room) {}

    double show(double now, bool isSynced);  // when whoever brings the picture may go on

    int uneven(std::size_t first) const;  // pictures from there on that were never seen, or for more than one refresh
    std::size_t pictures() const { return _shown.size(); }
    double last() const { return _shown.back() * _refresh; }

private:
    double _refresh;
    std::size_t _room;
    std::vector<double> _shown;  // the refresh at which each picture comes
};
