/*
 * Builds a command with two steps, first the state of the game and then the friends. Each step
 * puts further steps into the list that it runs in, depending on what the answers say: an outdated
 * version blocks the list, and a named stage file leads to a download and an import. The friends
 * and their changed flag stay in this object until the map has drawn them.
 */
#include "api/StatusUpdater.h"

#include "api/CallAPI.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/SettingAPI.h"
#include "api/UpdateAPI.h"
#include "api/UserAPI.h"
#include "devkit/CommandUtil.h"
#include "media/texts/Loading.h"
#include "puzzle/model/DataImportCommand.h"
#include "puzzle/model/LevelDao.h"
#include "ui/IRootView.h"
#include "ui/NativeAlertDialog.h"

namespace {

// A step that holds its list for good.
struct Forever : Command {
    // Empty on purpose: it reports no completion, so the list doesn't move on past it.
    void _implExecute() override {}
};

void takeHardModes() {
    ExtraStageInfoAPI::getInstance().setExtraStageInfoData(LevelDao::getExtraStageInfoList());
}

}  // namespace

StatusUpdater& StatusUpdater::instance() {
    static StatusUpdater updater;
    return updater;
}

CommandPtr StatusUpdater::update(bool execute) {
    const auto state = [this](FunctionCommand& self) { updateState(*self.parent()); };
    const auto friends = [this](FunctionCommand& self) { updateFriends(*self.parent()); };
    return CommandUtil::serial(execute, *this, state, friends);
}

void StatusUpdater::updateState(CommandList& list) {
    const auto answered = [this](const CallAPI& call, CommandList& rest) {
        // A call that didn't complete changes nothing here, and the friends step still has its
        // turn.
        if (call.isCompleted()) applyState(rest, call.context<UpdateContxt>().get());
    };
    list.insert(CallAPI::step(*this, UpdateAPI::getInstance(), &UpdateAPI::update, answered));
}

void StatusUpdater::applyState(CommandList& list, const UpdateContxt* state) {
    IRootView& root = IRootView::instance();
    root.changeLoadingMessage(StringBuilder::getLoadingInfoText(15));
    if (!state) return;
    if (state->hasUpdate) {
        // The block goes into the list before the dialog is shown, and the return keeps this
        // version from fetching stages.
        list.insert(std::make_shared<Forever>());
        NativeAlertDialog::showApplicationUpdateDialog(state->storeUrl);
        return;
    }
    root.updateBanners(false);
    if (!state->gamedata.empty()) fetchStages(list, state->gamedata, state->lastGameData);
}

void StatusUpdater::fetchStages(CommandList& list, const std::string& file, const std::string& lastFile) {
    const std::string text = StringBuilder::getLoadingInfoText(14);
    IRootView::instance().changeLoadingMessage(text);
    // The text is copied, as are the file names in the lambda below, because both can run after
    // this function has returned. At 40 percent the message is the text followed by " (40%)".
    const auto showProgress = [text](int percent) {
        IRootView::instance().changeLoadingMessage(text + " (" + std::to_string(percent) + "%)");
    };
    const auto fetch = [=](UpdateAPI& api) { api.fetchAndSaveJson(file, lastFile, showProgress); };
    const auto fetched = [](const CallAPI& call, CommandList& rest) {
        // The hard modes are read from LevelDao, so they are taken up with the import and not as
        // soon as the file has arrived.
        if (call.isCompleted()) rest.insert(std::make_shared<DataImportCommand>(), [] { takeHardModes(); });
    };
    list.insert(CallAPI::step(*this, UpdateAPI::getInstance(), fetch, fetched));
}

void StatusUpdater::updateFriends(CommandList& list) {
    if (SettingAPI::getInstance().getSetting().isLinked()) {
        const auto answered = [this](const CallAPI& call) {
            if (call.isCompleted()) takeFriends(*call.completeEvent());
        };
        return list.insert(CallAPI::step(*this, UserAPI::getInstance(), &UserAPI::getFirendProgress, answered));
    }
    // The map hears once that nobody is there any more.
    _isFriendContextsUpdated |= hasFriends();
    _friendContexts = hasFriends() ? Friends(std::in_place) : std::nullopt;
}

void StatusUpdater::takeFriends(const GameAPIEvent& answer) {
    // Looks at the old list, so it has to precede the assignment. A local answer raises the flag
    // only if there were no friends before; any other answer raises it.
    _isFriendContextsUpdated |= !hasFriends() || !answer.fromLocal();
    _friendContexts = answer.collection();
}
