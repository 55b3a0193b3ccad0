#pragma once

#include <functional>
#include <string_view>

#include "platform/flow/Owner.h"

class WindowManager;

// What the player is asked when the server can't be reached in the middle of something: to try it again, or, when he
// says no to a second question, to give it up. Nothing limits how often.
namespace sendAgainQuestion {

inline constexpr std::string_view GIVE_UP = "本当に通信しないでいいですか？";

// The functions are those of the owner.
void ask(WindowManager& windows, Owner& owner, std::function<void()> again, std::function<void()> givenUp = {},
         std::string_view lastQuestion = GIVE_UP);

}  // namespace sendAgainQuestion
