/*
 * Claims the reward for a finished course or a finished event. Both entry points read the stage
 * context that SpecialStageAPI holds, work out a skin ID and a set number, and let the incentive
 * type decide which of them counts. The inner claim then makes the call and hands the outcome to
 * onReward, which gets an empty reward when there is nothing to win, so that its caller can go on.
 */
#include "special/SpecialStageRewards.h"

#include "api/CallAPI.h"
#include "api/SkinAPI.h"
#include "api/SpecialStageAPI.h"
#include "data/EventStatus.h"
#include "data/GameError.h"
#include "data/SkinIDUtil.h"
#include "data/TrackerUtil.h"
#include "media/texts/SpecialStages.h"
#include "ui/SendAgainQuestion.h"
#include "ui/WindowManager.h"

namespace {

using namespace specialStageRewards;

// Stands for a course that has no entry in incentiveIDList; the claim by type answers it with an
// empty reward and makes no call.
constexpr int NO_SET = -1;

// Of a skin when its id is given, or else of a set of items.
void claim(WindowManager& windows, const std::string& eventID, const std::string& skinID, int setNumber,
           const OnReward& onReward) {
    const auto ask = [=](SkinAPI& api) {
        skinID.empty() ? api.openIncentive(eventID, setNumber) : api.openSkin(skinID);
    };
    // The window manager is held by reference and has to outlive the call, while the IDs and
    // onReward are copied for the answer and for a repeat.
    const auto answered = [=, &windows](const CallAPI& call) {
        const std::string error = call.errorCode();
        if (call.isCompleted()) {
            Reward reward{skinID};
            if (skinID.empty()) reward.items = call.context<DailyScratchPlayContext>();
            if (reward.items) {
                for (const auto& item : reward.items->items) {
                    TrackerUtil::sendIncentiveItem(item.itemId, item.giftCount);
                }
            }
            skinID.empty() ? TrackerUtil::sendOpenIncentiveEvent(std::to_string(setNumber))
                           : TrackerUtil::sendOpenSkinEvent(skinID);
            onReward(reward);
        } else if (error == GameError::ALREADY_GET_SKIN || error == GameError::ALREADY_GET_INCENTIVE) {
            // A reward that was taken earlier is no reason to try again, so the player is not
            // asked.
            onReward({});
        } else {
            // Agreeing runs claim again with the same arguments, so the question can return;
            // declining ends with an empty reward.
            sendAgainQuestion::ask(
                windows, windows, [=, &windows] { claim(windows, eventID, skinID, setNumber, onReward); },
                [onReward] { onReward({}); }, StringBuilder::specialStageFinalAnswer());
        }
    };
    CallAPI::loadingStep(windows, false, SkinAPI::getInstance(), ask, answered)->execute();
}

void claim(WindowManager& windows, const std::string& eventID, int type, const std::string& skinID, int setNumber,
           const OnReward& onReward) {
    if (type == IncentiveType::SKIN) return claim(windows, eventID, skinID, 0, onReward);
    if (type == IncentiveType::ITEM && setNumber != NO_SET) return claim(windows, eventID, {}, setNumber, onReward);
    onReward({});
}

}  // namespace

void specialStageRewards::claimOfCourse(WindowManager& windows, const std::string& eventID, int courseID,
                                        const OnReward& onReward) {
    TrackerUtilForSpecialStage::sendSpecialStageCourseClearEvent(eventID, courseID);
    const auto& event = SpecialStageAPI::getStageContext();
    if (!event) return onReward({});
    const auto place = static_cast<std::size_t>(courseID);
    // The course ID is the index into the list: with two entries, course 1 gets the second and
    // course 2 gets NO_SET. A negative ID turns into a huge index and ends in NO_SET too.
    const int setNumber = place < event->incentiveIDList.size() ? event->incentiveIDList[place] : NO_SET;
    claim(windows, eventID, event->incentiveType, SkinIDUtil::getSkinIDFromCourseID(false, eventID, courseID),
          setNumber, onReward);
}

void specialStageRewards::claimOfEvent(WindowManager& windows, const std::string& eventID, const OnReward& onReward) {
    const auto& event = SpecialStageAPI::getStageContext();
    if (!event || !SpecialStageAPI::getInstance().getIsSpecialStageComplete()) return onReward({});
    TrackerUtilForSpecialStage::sendSpecialStageCompleteEvent(eventID);
    claim(windows, eventID, event->completeIncentiveType, SkinIDUtil::getSkinIDFromCourseID(true, eventID),
          event->completeIncentiveID, onReward);
}
