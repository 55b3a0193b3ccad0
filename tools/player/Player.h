#pragma once

#include "Recording.h"

// Plays by code. What it does goes through the same touches as a person's play.
namespace player {

// At how many places of the board he looks before each chain. Where time counts, each costs some of it. With 0 he sees
// all at once, which nobody does.
inline int places = 0;

// Waits until something can be done and does the best that it finds. False when the play is over, or nothing can be
// done for a long time.
bool playTurn(std::vector<Recording::Move>* record = nullptr);

// A whole play, from its start to the moment in which its scene is empty again.
Recording play(int level, unsigned seed, bool isExtra = false);
Recording::End replay(const Recording& recording);

// Replays them and says which end in another way than they did, the first few with both ends; nothing when none does.
std::string changedEnds(const std::vector<Recording>& recordings);

}  // namespace player
