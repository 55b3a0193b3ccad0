#pragma once

#include <functional>
#include <string>

#include "ui/WindowManager.h"

class MessageAPI;

// What the player gives a friend.
namespace presents {

using Send = std::function<void(MessageAPI&)>;
using ShowSent = void (WindowManager::*)(OnResult);

// It holds nobody up: he hears later what has come of it.
void send(WindowManager& windows, Send send, ShowSent showSent, std::string failure);

}  // namespace presents
