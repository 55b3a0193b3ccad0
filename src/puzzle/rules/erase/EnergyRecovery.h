#pragma once

#include <vector>

// Turns or seconds that erased energy pieces give, or take.
namespace EnergyRecovery {

// What is saved changes at once; what is shown when the pieces have vanished and flown to the counter.
void apply(const std::vector<int>& energySet, double eraseWait = 0);

}  // namespace EnergyRecovery
