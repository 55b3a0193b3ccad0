#pragma once

// Brings the heads of the way up to what has been won: after an update that adds levels, or a program that ended in between.
namespace progressRepair {
void normalHead();
void extraHeads();
}  // namespace progressRepair
