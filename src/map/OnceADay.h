#pragma once

#include "platform/flow/Command.h"

class WindowManager;

// The pages and questions that open by themselves on the map, one after the other, each at most once a day.
namespace onceADay {
CommandPtr show(WindowManager& windows, bool isFromTitle);
}
