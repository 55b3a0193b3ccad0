/*
 * Works out which refresh shows each picture, and how long a full screen holds whoever brings one.
 */
#include "player/SimulatedScreen.h"

#include <algorithm>
#include <cmath>

double SimulatedScreen::show(double now, bool isSynced) {
    const double next = std::ceil(now / _refresh);
    _shown.push_back(isSynced && !_shown.empty() ? std::max(next, _shown.back() + 1) : next);
    if (!isSynced || _shown.size() <= _room) return now;
    // At 100 Hz with room for one, pictures brought at 1 and 2 ms get refreshes 1 and 2; the
    // second bringer is held until 10 ms, when the first is shown.
    return std::max(now, _shown[_shown.size() - 1 - _room] * _refresh);
}

int SimulatedScreen::uneven(std::size_t first) const {
    int found = 0;
    // A step of 0 hides the earlier picture, one of 2 or more leaves it standing.
    for (std::size_t i = first + 1; i < _shown.size(); ++i) found += _shown[i] - _shown[i - 1] != 1;
    return found;
}
