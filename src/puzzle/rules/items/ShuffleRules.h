#pragma once

// Moves the money about until a chain can be traced. Nothing moves on the screen.
namespace shuffleRules {

// False when no chain was found. Without `checkFirst` it shuffles once in any case. A retry moves special pieces too.
bool shuffle(bool checkFirst, bool useRetry);

}  // namespace shuffleRules
