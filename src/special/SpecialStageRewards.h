#pragma once

#include <functional>
#include <memory>
#include <string>

#include "data/DailyScratchContexts.h"

class WindowManager;

// What the player wins in an event, once each: for the last level of a course, and for three stars on every level.
namespace specialStageRewards {

struct Reward {
    std::string skinID;                                        // of a skin
    std::shared_ptr<DailyScratchPlayContext> items = nullptr;  // or a set of items

    explicit operator bool() const { return !skinID.empty() || items; }
};
using OnReward = std::function<void(const Reward&)>;  // an empty one when there is none, or none any more

void claimOfCourse(WindowManager& windows, const std::string& eventID, int courseID, const OnReward& onReward);
void claimOfEvent(WindowManager& windows, const std::string& eventID, const OnReward& onReward);

}  // namespace specialStageRewards
