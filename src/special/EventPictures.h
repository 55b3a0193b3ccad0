#pragma once

#include <string>

#include "platform/flow/CommandList.h"

// Steps that bring the pictures which are downloaded for events.
namespace eventPictures {

CommandItems loadMenu();                             // of all events that are on
bool isMenuComplete();                               // or one has come since then
CommandItems loadStage(const std::string& eventID);  // of one event, in place of the last one's

}  // namespace eventPictures
