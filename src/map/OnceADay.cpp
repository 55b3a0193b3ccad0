#include "map/OnceADay.h"

#include "api/ApiUtil.h"
#include "api/ScratchAPI.h"
#include "data/Param.h"
#include "data/ScratchCard.h"
#include "data/SelfStatus.h"
#include "devkit/CommandUtil.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"

namespace {

CommandPtr scratchCard(WindowManager& windows) {
    return std::make_shared<WindowShowCommand>(windows, [&windows](const OnResult& onResult) {
        ScratchAPI::getInstance().checkAndOpenDailyScratch(windows, true,
                                                           [onResult](bool isPlayed) { onResult(isPlayed); });
    });
}

// Each looks when its turn has come, and none opens over a play that has begun meanwhile. What the player opens while one
// leaves comes before the next.
void add(CommandItems& steps, WindowManager& windows, std::function<CommandPtr()> open) {
    steps.emplace_back([&windows, open = std::move(open)](FunctionCommand& self) {
        if (IRootView::instance().getCurrentAreaID() < 0) return;
        self.then(open(), [&windows, below = Ref(windows.topWindow())](FunctionCommand& next) {
            // Such as the start window of a cancelled play. The player may await another under the loading overlay.
            const bool isOverIt = below && windows.topWindow() == below.get() && !IRootView::instance().isLocked();
            if (!isOverIt) next.then(windows.untilAllClosed());
        });
    });
}

}  // namespace

CommandPtr onceADay::show(WindowManager& windows, bool isFromTitle) {
    if (!ApiUtil::isTutorialCompleted()) return nullptr;
    const int head = ApiUtil::getPlayerNormalStageHeadMapId();
    CommandItems steps;
    add(steps, windows, [&windows] { return ApiUtil::checkAndShowMejorUpdateHTML(windows, false); });
    if (head >= Param::SHOW_NEWS_CLEARED_LEVEL_ID) {
        add(steps, windows, [&windows] { return ApiUtil::checkAndOpenNews(windows, false, false); });
    }
    if (head >= Param::SHOW_CAMPAIGN_CLEARD_LEVEL_ID) {
        add(steps, windows, [&windows] { return ApiUtil::checkAndOpenCampaignEvent(windows, false, false); });
    }
    const bool isReviewDue = SelfStatus::getInstance().getEnabledReviewWindow(false);
    const auto review = [&windows] { return ApiUtil::checkAndOpenReviewWindow(windows, true, false); };
    if (isReviewDue) add(steps, windows, review);
    if (isFromTitle && !ScratchCard::isPlayedToday) {
        add(steps, windows, [&windows] { return scratchCard(windows); });
    }
    if (isFromTitle && isReviewDue) add(steps, windows, review);  // the server may want it by now
    return CommandUtil::serial(false, windows, steps);
}
