/*
 * Fetches the text that asks for a rating and, if there is one to show, inserts the rater window
 * behind the request, noting the time as read before the window opens.
 */
#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/UserAPI.h"
#include "data/ReviewContext.h"
#include "devkit/CommandUtil.h"
#include "platform/flow/Clock.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"

CommandPtr ApiUtil::checkAndOpenReviewWindow(WindowManager& windows, bool useForce, bool execute,
                                             std::function<void()> errorHandler) {
    const auto ask = [useForce](UserAPI& api) { api.getReviewText(useForce); };
    const auto answered = [=, &windows](const CallAPI& call, CommandList& rest) {
        const auto review = call.context<ReviewContext>();
        // An answer without a context counts as a failure, and the handler may be left empty.
        if (!review) {
            if (errorHandler) errorHandler();
            return;
        }
        // A forced request whose answer isn't marked as forced ends quietly: no window, no time
        // noted and no call of errorHandler.
        if (useForce && !review->force) return;
        UserAPI::getInstance().updateLatestReviewRead(Clock::instance().sinceEpoch());
        rest.insert(std::make_shared<WindowShowCommand>(windows, [&windows, review](OnResult onResult) {
            windows.showApplicationRaterWindow(review, std::move(onResult));
        }));
    };
    return CommandUtil::single(execute, CallAPI::loadingStep(windows, true, UserAPI::getInstance(), ask, answered));
}
