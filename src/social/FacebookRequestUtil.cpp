/*
 * Opens Facebook's request dialog and tells the server whom the player picked in it. A single
 * `Invitation`, alive for the whole run, listens to `Sharing`; a finished dialog leads to
 * `sendInvite`, and an answer with a gift leads to the thanks window and the caller's `OnResult`.
 * The request carries either the ids chosen by the caller or, by extension, the ids that `UserAPI`
 * wants left out.
 */
#include "social/FacebookRequestUtil.h"

#include "api/CallAPI.h"
#include "api/UserAPI.h"
#include "data/TrackerUtil.h"
#include "media/StringBuilder.h"
#include "social/FacebookManager.h"
#include "ui/IRootView.h"
#include "ui/WindowManager.h"

namespace {

// The one dialog that is open. Its outcome belongs to whoever opened it.
class Invitation : public Owner {
public:
    void open(Sharing::Request request, OnResult onInvited) {
        // A dialog still being listened to is dropped first, so that its listeners and the new
        // ones don't pile up.
        end();
        _onInvited = std::move(onInvited);
        Sharing& sharing = Sharing::instance();
        if (!sharing.isFacebookSupported()) return;
        sharing.addEventListener(Sharing::REQUEST_FINISHED, *this, &Invitation::finished);
        sharing.addEventListener(Sharing::REQUEST_CANCELLED, *this, &Invitation::end);
        sharing.addEventListener(Sharing::REQUEST_FAILED, *this, &Invitation::end);
        sharing.openRequestDialog(std::move(request));
    }

private:
    // Stops listening and does nothing more, so after a cancelled or failed dialog `_onInvited`
    // isn't called.
    void end() {
        Sharing& sharing = Sharing::instance();
        sharing.removeEventListener(Sharing::REQUEST_FINISHED, *this, &Invitation::finished);
        sharing.removeEventListener(Sharing::REQUEST_CANCELLED, *this, &Invitation::end);
        sharing.removeEventListener(Sharing::REQUEST_FAILED, *this, &Invitation::end);
    }

    void finished(const Event& event) {
        end();
        const auto* const ids = std::any_cast<std::vector<std::string>>(&event.data);
        // Data of another type gives a null pointer; like an empty choice, it ends here without a
        // word to the server.
        if (!ids || ids->empty()) return;
        const auto persons = FacebookRequestUtil::getSelectedPersonContexts(*ids);
        CallAPI::start(
            *this, UserAPI::getInstance(), [persons](UserAPI& api) { api.sendInvite(persons); },
            [this, count = static_cast<int>(persons.size())](const CallAPI& call) { thank(call, count); });
    }

    void thank(const CallAPI& call, int count) {
        const auto gift = call.context<ItemContext>();
        WindowManager* const windows = IRootView::instance().frontWindows();
        // Without a gift in the answer, or a window to show it in, there are no thanks and
        // `_onInvited` isn't run.
        if (!gift || !windows) return;
        const std::string thanks = StringBuilder::lifeInviteSent(count, gift->name, gift->buyCount);
        // `_onInvited` is moved out and left empty, so it serves one invitation at most. The text
        // is made beforehand, because showing it may have to wait until the player has stopped
        // playing.
        windows->whenNotPlaying(*windows, [windows, thanks, onInvited = std::exchange(_onInvited, {})] {
            windows->showMessageReceivedWindow(thanks, onInvited);
        });
        TrackerUtil::sendLifeRequest();
    }

    OnResult _onInvited;
};

Invitation& invitation() {
    static Invitation invitation;
    return invitation;
}

void inviteAllBut(const CallAPI& excluded) {
    if (excluded.isCompleted()) {
        const std::string ids = FacebookRequestUtil::joinedIds(excluded.collection<IPersonContext>());
        // The third field, for those to ask, stays empty; the fourth names those to leave out.
        return FacebookRequestUtil::invite({StringBuilder::inviteMessage(), StringBuilder::applicationName(), "", ids});
    }
    WindowManager* const windows = IRootView::instance().frontWindows();
    if (windows && excluded.errorCode() != GameError::SNS_CONFLICT) {
        windows->showErrorDialog(StringBuilder::errorGetFriendListFailed());
    }
}

}  // namespace

void FacebookRequestUtil::showFacebookRequestDialogByExtension() {
    FacebookManager::initFacebook();
    // The step belongs to the lasting `invitation()`, so the window that asked for it may close
    // before the list comes.
    CallAPI::loadingStep(invitation(), false, UserAPI::getInstance(), &UserAPI::getInveiteExList, inviteAllBut)
        ->execute();
}

std::string FacebookRequestUtil::joinedIds(const std::vector<IPersonContext>& persons) {
    std::string ids;
    // The comma goes before each id but the first: 11, 12 and 13 give `11,12,13`.
    for (const IPersonContext& person : persons) ids += (ids.empty() ? "" : ",") + person.fbID;
    return ids;
}

void FacebookRequestUtil::invite(Sharing::Request request, OnResult onInvited) {
    invitation().open(std::move(request), std::move(onInvited));
}

std::vector<IPersonContext> FacebookRequestUtil::getSelectedPersonContexts(
    const std::vector<std::string>& facebookIds) {
    std::vector<IPersonContext> persons;
    for (const std::string& id : facebookIds) persons.push_back({.fbID = id});
    return persons;
}
