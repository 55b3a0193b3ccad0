/*
 * Builds the command flows that open the news, a campaign's page and the page on a major update.
 * The first two share openPage, which asks an API behind a loading step, draws an address from the
 * answer and inserts a window command to follow. Whether a page is due is decided inside the
 * function given to serial, so when the flow runs and not when it is built. The update page needs
 * no request, since UpdateAPI already holds its address.
 */
#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/NewsAPI.h"
#include "api/UpdateAPI.h"
#include "data/EventStatus.h"
#include "data/MessageContext.h"
#include "data/UpdateContxt.h"
#include "devkit/CommandUtil.h"
#include "platform/flow/Commands.h"
#include "ui/IRootView.h"
#include "ui/NativeErrorDialog.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"

namespace {

using ShowPage = void (WindowManager::*)(std::string_view, OnResult);

// Who has asked for a page himself hears when it can't be fetched. Without an address there is nothing to show.
template <class API, class Answer>
CommandPtr openPage(WindowManager& windows, bool isForced, API& api, void (API::*ask)(),
                    std::string (*addressIn)(const Answer&, bool isForced), ShowPage show) {
    // The answer arrives after openPage has returned, so all but the window manager is captured by
    // copy. The manager is held by reference and must outlive the request.
    return CallAPI::loadingStep(windows, false, api, ask, [=, &windows](const CallAPI& call, CommandList& rest) {
        if (!call.isCompleted()) {
            if (isForced) NativeErrorDialog::showServerError(windows);
            return;
        }
        // A completed call may still carry no context. The address is then empty and the flow ends
        // without an error, even when forced.
        const auto answer = call.context<Answer>();
        const std::string address = answer ? addressIn(*answer, isForced) : std::string();
        // An area ID below 0 counts as being in play, which drops an unforced page but not a
        // forced one.
        const bool isOverPlay = IRootView::instance().getCurrentAreaID() < 0;  // which has begun meanwhile
        if (address.empty() || (isOverPlay && !isForced)) return;
        rest.insert(std::make_shared<WindowShowCommand>(
            windows, [=, &windows](OnResult onResult) { (windows.*show)(address, std::move(onResult)); }));
    });
}

std::string newsIn(const NewsContext& answer, bool /*isForced*/) {
    return answer.url;
}

// While its results are counted and shown, a campaign's page opens only for who asks for it.
std::string campaignIn(const UpdateContxt& event, bool isForced) {
    // The fresh answer is judged anew, because isCampaignOpen saw only what UpdateAPI held before
    // the request.
    const bool isShown =
        isForced ? event.eventStatus != CampaignEventStatus::NONE : event.eventStatus == CampaignEventStatus::OPEN;
    return isShown ? event.eventUrl : std::string();
}

bool isCampaignOpen() {
    const auto state = UpdateAPI::getInstance().getContext();
    // No context counts as not open, so an unforced flow then ends without asking the server.
    return state && state->eventStatus == CampaignEventStatus::OPEN;
}

}  // namespace

CommandPtr ApiUtil::checkAndOpenNews(WindowManager& windows, bool isForced, bool execute) {
    return CommandUtil::serial(execute, windows, [=, &windows](FunctionCommand& self) {
        if (isForced || !NewsAPI::getInstance().lastReadCheck()) {
            self.then(openPage(windows, isForced, NewsAPI::getInstance(), &NewsAPI::getNews, newsIn,
                               &WindowManager::showNewsWindow));
        }
    });
}

CommandPtr ApiUtil::checkAndOpenCampaignEvent(WindowManager& windows, bool isForced, bool execute) {
    return CommandUtil::serial(execute, windows, [=, &windows](FunctionCommand& self) {
        const bool isDue = isForced || (isCampaignOpen() && !CampaignEventAPI::getInstance().lastReadCheck());
        if (!isDue) return;
        self.then(openPage(windows, isForced, CampaignEventAPI::getInstance(), &CampaignEventAPI::getEventStatus,
                           campaignIn, &WindowManager::showCampaignWindow));
    });
}

CommandPtr ApiUtil::checkAndShowMejorUpdateHTML(WindowManager& windows, bool execute) {
    return CommandUtil::serial(execute, windows, [&windows](FunctionCommand& self) {
        UpdateAPI& api = UpdateAPI::getInstance();
        if (!api.getShowMajorUpdateHTML()) return;
        // Cleared before the window opens, so that another run of this flow stops at the check
        // above.
        api.setShowMajorUpdateHTML(false);
        self.then(std::make_shared<WindowShowCommand>(
            windows, [&windows, page = api.getShowMajorUpdateHTMLURL()](OnResult onResult) {
                windows.showMajorVersionUpdateWindow(page, std::move(onResult));
            }));
    });
}
