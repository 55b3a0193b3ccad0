#pragma once

#include <vector>

// Turns or seconds that erased energy pieces give, or take.
namespace energyRecovery {

struct Flight {
    std::vector<int> energySet;  // of pieces that fly together
    double eraseWait = 0;        // before they do
};

// What is saved takes all of it at once; what is shown takes each flight as it arrives at the counter.
void apply(const std::vector<Flight>& flights);

}  // namespace energyRecovery
