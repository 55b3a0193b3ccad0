#pragma once

#include <functional>

#include "platform/flow/Owner.h"

// What the player hears when a file doesn't come without which nothing goes on. Where he can't give up, he only learns
// of it. On the desktop it is tried again, or given up, after a while.
namespace retryQuestion {
void ask(Owner& owner, bool isCancelable, std::function<void(bool triesAgain)> answered);
}
