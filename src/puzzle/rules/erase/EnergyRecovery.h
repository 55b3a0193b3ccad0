#pragma once

#include <vector>

// Turns or seconds that erased energy pieces give, or take.
namespace energyRecovery {

// What is saved takes them at once; what is shown takes them together, when they arrive at the counter.
void apply(const std::vector<int>& energySet, double eraseWait = 0);

}  // namespace energyRecovery
