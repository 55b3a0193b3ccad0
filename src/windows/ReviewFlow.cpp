#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/UserAPI.h"
#include "data/ReviewContext.h"
#include "platform/flow/Clock.h"
#include "ui/LoadingList.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"

CommandPtr ApiUtil::checkAndOpenReviewWindow(WindowManager& windows, bool useForce, bool execute,
                                             std::function<void()> errorHandler) {
    const auto call = std::make_shared<CallAPI>(UserAPI::getInstance(),
                                                [useForce] { UserAPI::getInstance().getReviewText(useForce); });
    const auto wait = std::make_shared<LoadingList>(windows, true);
    wait->add({call});
    return CommandUtil::serial(execute, windows, wait, [=, &windows](FunctionCommand& self) {
        if (!call->isCompleted()) {
            if (errorHandler) errorHandler();
            return;
        }
        const auto review = std::dynamic_pointer_cast<ReviewContext>(call->completeEvent()->context());
        if (useForce && !review->force) return;
        UserAPI::getInstance().updateLatestReviewRead(Clock::instance().sinceEpoch());
        self.parent()->insert(std::make_shared<WindowShowCommand>(windows, [&windows, review](OnResult onResult) {
            windows.showApplicationRaterWindow(review, std::move(onResult));
        }));
    });
}
