#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/NewsAPI.h"
#include "api/UpdateAPI.h"
#include "data/EventStatus.h"
#include "data/MessageContext.h"
#include "data/UpdateContxt.h"
#include "ui/IRootView.h"
#include "ui/LoadingList.h"
#include "ui/NativeErrorDialog.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"

namespace {

struct Page {
    std::shared_ptr<CallAPI> call;
    std::function<std::string(const IContext&)> addressIn;  // an answer; empty when there is nothing to show
    void (WindowManager::*show)(std::string_view, OnResult);
};

// Who has asked for a page himself hears when it can't be fetched.
CommandPtr openPage(WindowManager& windows, const Page& page, bool isForced) {
    const auto wait = std::make_shared<LoadingList>(windows);
    wait->add({page.call});
    return CommandUtil::serial(false, windows, wait, [=, &windows](FunctionCommand& self) {
        if (!page.call->isCompleted()) {
            if (isForced) NativeErrorDialog::showServerError(windows);
            return;
        }
        const std::string address = page.addressIn(*page.call->completeEvent()->context());
        const bool isOverPlay = IRootView::instance().getCurrentAreaID() < 0;  // which has begun meanwhile
        if (address.empty() || (isOverPlay && !isForced)) return;
        self.parent()->insert(std::make_shared<WindowShowCommand>(
            windows, [=, &windows](OnResult onResult) { (windows.*page.show)(address, std::move(onResult)); }));
    });
}

Page news() {
    return {std::make_shared<CallAPI>(NewsAPI::getInstance(), [] { NewsAPI::getInstance().getNews(); }),
            [](const IContext& answer) { return dynamic_cast<const NewsContext&>(answer).url; },
            &WindowManager::showNewsWindow};
}

// While its results are counted and shown, a campaign's page opens only for who asks for it.
Page campaign(bool isForced) {
    return {std::make_shared<CallAPI>(CampaignEventAPI::getInstance(),
                                      [] { CampaignEventAPI::getInstance().getEventStatus(); }),
            [isForced](const IContext& answer) {
                const auto& event = dynamic_cast<const UpdateContxt&>(answer);
                const bool isShown = isForced ? event.eventStatus != CampaignEventStatus::NONE
                                              : event.eventStatus == CampaignEventStatus::OPEN;
                return isShown ? event.eventUrl : std::string();
            },
            &WindowManager::showCampaignWindow};
}

bool isCampaignOpen() {
    const auto state = UpdateAPI::getInstance().getContext();
    return state && state->eventStatus == CampaignEventStatus::OPEN;
}

}  // namespace

CommandPtr ApiUtil::checkAndOpenNews(WindowManager& windows, bool isForced, bool execute) {
    return CommandUtil::serial(execute, windows, [=, &windows](FunctionCommand& self) {
        if (isForced || !NewsAPI::getInstance().lastReadCheck()) {
            self.parent()->insert(openPage(windows, news(), isForced));
        }
    });
}

CommandPtr ApiUtil::checkAndOpenCampaignEvent(WindowManager& windows, bool isForced, bool execute) {
    return CommandUtil::serial(execute, windows, [=, &windows](FunctionCommand& self) {
        const bool isDue = isForced || (isCampaignOpen() && !CampaignEventAPI::getInstance().lastReadCheck());
        if (isDue) self.parent()->insert(openPage(windows, campaign(isForced), isForced));
    });
}

CommandPtr ApiUtil::checkAndShowMejorUpdateHTML(WindowManager& windows, bool execute) {
    return CommandUtil::serial(execute, windows, [&windows](FunctionCommand& self) {
        UpdateAPI& api = UpdateAPI::getInstance();
        if (!api.getShowMajorUpdateHTML()) return;
        api.setShowMajorUpdateHTML(false);
        self.parent()->insert(std::make_shared<WindowShowCommand>(
            windows, [&windows, page = api.getShowMajorUpdateHTMLURL()](OnResult onResult) {
                windows.showMajorVersionUpdateWindow(page, std::move(onResult));
            }));
    });
}
