#pragma once

#include <cstdint>
#include <functional>

#include "platform/flow/Owner.h"

namespace serverTime {

void getServerTime();  // the answer sets the clock, and all who listen to the player hear it

// `told` hears the next answer, perhaps that to somebody else's question, in milliseconds since the epoch. `failed`
// hears of the next failure in its place; without it one waits on.
void ask(Owner& owner, std::function<void(std::int64_t)> told, std::function<void()> failed = {});

void setClock(Owner& owner, std::function<void()> then);  // `then` also comes when nobody says the time

}  // namespace serverTime
