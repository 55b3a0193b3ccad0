#pragma once

// The buses over which the programs of a desktop talk: the keyring, input methods, whoever dims the screen.
namespace desktopBuses {

// Some libraries wait without end for a bus that takes calls and answers none. They are told that there is none. To be
// done before the first of them looks for it; says whether the player's own bus is there.
bool leaveOutSilentOnes();

}  // namespace desktopBuses
