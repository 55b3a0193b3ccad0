#pragma once

// Plays by code: it waits until it may trace, and traces the longest chain that it finds.
namespace Player {

// False when the play is over, or nothing can be traced for a long time.
bool playTurn();

}  // namespace Player
