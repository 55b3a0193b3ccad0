/*
 * Chains the steps that lead from the map into an event and from a finished play to its results.
 * Opening the event list or an event goes on behind the loading overlay, so each way out of those
 * flows has to hide it again. Flows are put together unstarted, and steps that depend on an answer
 * are added while the flow runs.
 */
#include "special/SpecialStageApiUtil.h"

#include "api/SpecialStageAPI.h"
#include "assets/ManifestCommands.h"
#include "assets/ManifestType.h"
#include "assets/PreloadSkinAssetCommand.h"
#include "data/GameError.h"
#include "data/SkinIDUtil.h"
#include "data/TrackerUtil.h"
#include "devkit/CommandUtil.h"
#include "platform/flow/Commands.h"
#include "special/AfterSpecialPlay.h"
#include "special/EventPictures.h"
#include "special/UpdateSpecialStageCommand.h"
#include "special/WaitForServerTime.h"
#include "ui/BaseWindow.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"

namespace {

// An event introduces itself once.
CommandItems firstVisit(const std::string& eventID, WindowManager& windows) {
    SpecialStageAPI& api = SpecialStageAPI::getInstance();
    // On later visits the one step left is to take the overlay away, which getOpenEvent relies on.
    if (!api.getIsFirstPlay(eventID)) return {[] { Loading::instance().hide(); }};
    // The flag is set before anything is shown, so an introduction that is broken off doesn't come
    // again.
    api.setPlayedFlg(eventID, true);
    TrackerUtilForSpecialStage::sendSpecialStageOpenEvent(eventID);

    CommandItems steps;
    // The voices for the splash are loaded while the overlay still covers the screen; the splash
    // itself has to wait until the overlay is gone.
    if (api.getShowSplash()) {
        const PreloadSkinAssetCommand::Options voices{.force = true, .isSplash = true};
        steps.push_back(
            std::make_shared<PreloadSkinAssetCommand>(SkinIDUtil::getSkinIDForSplashVoiceFromEventID(eventID), voices));
    }
    steps.push_back([] { Loading::instance().hide(); });
    if (api.getShowSplash()) {
        steps.push_back(std::make_shared<WindowShowCommand>(windows, [&windows, eventID](OnResult onResult) {
            windows.showSpecialStageOpeningSplashWindow(eventID, onResult);
        }));
    }
    steps.push_back(std::make_shared<WindowShowCommand>(
        windows, [&windows, eventID](OnResult onResult) { windows.showSpecialStageAboutWindow(eventID, onResult); }));
    return steps;
}

}  // namespace

void SpecialStageApiUtil::openSpecialStageWindow(WindowManager& windows) {
    Loading::instance().show();
    // The flow is created without being started, as more steps are added before execute.
    const auto list = CommandUtil::serial(
        false, windows,
        {std::make_shared<WaitForServerTime>(), std::make_shared<UpdateManifestCommand>(ManifestType::COMMON),
         std::make_shared<UpdateLocalAssetCommand>(ManifestType::COMMON)});
    list->add(eventPictures::loadMenu());
    list->add({[&windows] {
        Loading::instance().hide();
        windows.showSpecialStageWindow();
    }});
    list->execute();
}

CommandPtr SpecialStageApiUtil::getOpenEvent(const std::string& eventID, WindowManager& windows) {
    // The player may close the list or open something else, even while the event introduces itself.
    const auto isWanted = [&windows, list = Ref<BaseWindow>(windows.topWindow())] {
        return list && windows.topWindow() == list.get();
    };
    // The flow and the step after it share this command, which is how that step learns whether the
    // update succeeded.
    const auto update = std::make_shared<UpdateSpecialStageCommand>(eventID);

    const auto flow = CommandUtil::serial(false, windows, eventPictures::loadStage(eventID));
    flow->add({[] { SpecialStageAPI::initStageContext(); }, update,
               [=, &windows](FunctionCommand& self) {
                   if (!isWanted() || !update->isReady()) {
                       Loading::instance().hide();
                       // A player who has left is not bothered with an error, and a SNS_CONFLICT
                       // brings up no dialog here.
                       if (isWanted() && update->errorCode() != GameError::SNS_CONFLICT) {
                           NativeErrorDialog::showServerError(windows);
                       }
                       return;
                   }
                   CommandItems steps = firstVisit(eventID, windows);
                   steps.push_back([=, &windows] {
                       if (isWanted()) windows.showSpecialStageCourseWindow(eventID);
                   });
                   // The remaining steps are put together just now, since whether this is a first
                   // visit and whether a splash is due is read after the update.
                   self.then(steps);
               }});
    return flow;
}

CommandPtr SpecialStageApiUtil::sendSpecialStageResult(std::shared_ptr<LevelResultContext> result,
                                                       WindowManager& windows, bool execute) {
    const auto untilTold =
        std::make_shared<WindowShowCommand>(windows, [result = std::move(result), &windows](OnResult onTold) {
            // The object must be owned by a shared_ptr, because its steps hold on to it through
            // shared_from_this. Nobody else keeps it here, so it lives on in the steps that it
            // hands out.
            std::make_shared<AfterSpecialPlay>(result, windows, std::move(onTold))->send();
        });
    // With execute false the caller receives the command unstarted and has to run it.
    return CommandUtil::serial(execute, windows, untilTold);
}
