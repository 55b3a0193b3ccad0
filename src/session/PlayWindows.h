#pragma once

// The windows over a play, as long as they don't exist: a script says beforehand what the player will choose, and without
// a word from it he closes them.
namespace PlayWindows {
void answerNext(bool isSubmitted);
}
