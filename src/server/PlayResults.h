#pragma once

#include <functional>

#include "server/Answer.h"
#include "server/Request.h"

// What a player has reached, level by level. A level of the hard mode is its id + 100000.
namespace playResults {

constexpr int FIRST_EVENT_STAGE = 1000;  // up to the hard mode
constexpr int WEEKLY_STAGE = -1;

bool isLevel(int stage);

// False for a result that is known already: the same player, level and start are the same play.
bool isNew(Request& request, int stage);

// A result that is sent again gets its first answer again, or after some weeks one that counts nothing.
Answer answerOnce(Request& request, int stage, const std::function<Json(bool isNew)>& answer);
void forgetOldAnswers(Request& request);

// Whether to tell the player of a gift that he gets once. Who asks again before his next result has lost the answer.
bool tellsOfGift(Request& request, const std::string& name, bool isNew);

void addToTotalScore(Request& request, std::int64_t score);

// The total that came with a backup already holds the plays of the map that had ended by then. Those of events and of the
// week's stage the game adds only when it has been told that they are here.
bool isInBackup(const Request& request);

// Only ever raises what is kept of a level.
void keep(Request& request, int stage, bool isCleared, int score, int stars);

void useItems(Request& request);              // those that the play took along
Json remainingItems(const Request& request);  // how many of them are left

int eventStars(const Request& request);                     // the best of all event levels together
int lastCleared(const Request& request, int from, int to);  // -1 for none
int lastPlayed(const Request& request, int from, int to);   // also lost

}  // namespace playResults

Answer registerSpecialResult(Request& request);  // of a special stage, which arrives at the same path
