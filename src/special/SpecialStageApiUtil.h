#pragma once

#include <memory>
#include <string>

#include "platform/flow/Command.h"

class WindowManager;
struct LevelResultContext;

// Leads through the events: from the banner of the map to the levels, and from a play on to its prizes.
struct SpecialStageApiUtil {
    static void openSpecialStageWindow(WindowManager& windows);  // the events that are on

    // From the list in front into one event, behind the overlay. On the first visit the event introduces itself.
    static CommandPtr getOpenEvent(const std::string& eventID, WindowManager& windows);

    // Tells the server of a play, and shows what came of it. The command is over when the first window opens.
    static CommandPtr sendSpecialStageResult(std::shared_ptr<LevelResultContext> result, WindowManager& windows,
                                             bool execute = true);
};
