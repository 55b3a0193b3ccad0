// The way in, from the map to the start of a play.

#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "api/WeeklyStageAPI.h"
#include "assets/LoadGameAssetCommand.h"
#include "data/GameError.h"
#include "devkit/CommandUtil.h"
#include "media/texts/Weekly.h"
#include "platform/flow/Commands.h"
#include "ui/IRootView.h"
#include "ui/ISceneManager.h"
#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"
#include "weekly/WeeklyApiUtil.h"
#include "weekly/WeeklyPictures.h"

namespace {

// While one window leaves, the player may open something else on the map. The next waits for that, and if it was a play,
// none follows.
CommandPtr untilAllClosed(WindowManager& windows) {
    // Leads the player from the map to the week's start window. openWeeklyStage asks the server
    // for the week, enter then puts the loading of the assets and of a missing stage into the
    // running list, and windowsOf chooses the windows to follow from the state of the week. The
    // pictures that enter loads are kept across these windows, so the ways that end here call
    // weeklyPictures::release(). untilAllClosed stands between the windows and also looks whether
    // a play is about to begin.
    return CommandUtil::serial(false, windows, windows.untilAllClosed(), [](FunctionCommand& self) {
        if (IRootView::instance().newSceneId() != SceneId::GAME) return;
        weeklyPictures::release();
        CommandUtil::insertReturn(self.parent());
    });
}

// A window that the list waits for.
CommandPtr shown(WindowManager& windows, WindowShowCommand::Open open) {
    // With false the list is put together but not started; it runs as a step of the list that
    // takes it in.
    return CommandUtil::serial(
        false, windows, {untilAllClosed(windows), std::make_shared<WindowShowCommand>(windows, std::move(open))});
}

CommandPtr shown(WindowManager& windows, void (WindowManager::*show)(OnResult)) {
    return shown(windows, [&windows, show](OnResult onResult) { (windows.*show)(std::move(onResult)); });
}

CommandPtr prize(WindowManager& windows, bool isNational) {
    return shown(windows, [&windows, isNational](OnResult onResult) {
        windows.showWeeklyLastRankingResultWindow(isNational, std::move(onResult));
    });
}

// Asked when the list is built, not when the step's turn comes. Callers put the result into their
// lists unchecked, where null means that there is nothing to show.
CommandPtr nameIfMissing(WindowManager& windows) {
    return WeeklyStageAPI::isInvalidWeeklyUser() ? shown(windows, &WindowManager::showWeeklySettingForFirstPlayWindow)
                                                 : nullptr;
}

// The week may have ended meanwhile, and the next one have no stage.
void openStartWindow(WindowManager& windows) {
    CommandUtil::serial(true, windows, untilAllClosed(windows), [&windows] {
        if (!WeeklyStageAPI::getStageContext()->levelVo) return void(WeeklyApiUtil::openWeeklyStage(windows));
        windows.showWeeklyGameStartWindow(OnResult(windows, [] { weeklyPictures::release(); }));
    });
}

// The way of a first visit goes from the intro past a missing name straight to the start window,
// without the ranking.
void introduce(WindowManager& windows) {
    windows.showWeeklyIntroWindow(OnResult(windows, [&windows](bool isSubmitted) {
        if (!isSubmitted) return weeklyPictures::release();
        CommandUtil::serial(true, windows, nameIfMissing(windows), [&windows] { openStartWindow(windows); });
    }));
}

void showRanking(WindowManager& windows) {
    windows.showWeeklyRankingWindow(OnResult(
        windows, [&windows](bool isSubmitted) { isSubmitted ? openStartWindow(windows) : weeklyPictures::release(); }));
}

CommandItems windowsOf(WindowManager& windows, const std::shared_ptr<WeeklyStageContext>& week) {
    const bool isOff = week->stageID < 0;
    // This return comes before last week's results, so a first free play shows none of them and
    // leaves forgetLastWeek uncalled.
    if (!isOff && week->firstFreePlay) return {[&windows] { introduce(windows); }};
    CommandItems steps;
    if (!isOff) steps.push_back(nameIfMissing(windows));
    if (week->lastWeekRankings) steps.push_back(shown(windows, &WindowManager::showWeeklyLastRankingWindow));
    // A running week shows the gift even without last week's rankings; in an off week a gift
    // without them is passed over.
    if (week->gift && (week->lastWeekRankings || !isOff)) steps.push_back(prize(windows, false));
    if (week->lastNationalRank > 0 && week->lastNationalRankingIncentive) steps.push_back(prize(windows, true));
    // This has to be a step, since the windows above are merely queued at this point. A direct
    // call would run before the first of them opens.
    steps.push_back([week] { week->forgetLastWeek(); });
    if (isOff) {
        steps.push_back(shown(windows, &WindowManager::showWeeklyOffWindow));
        steps.push_back([] { weeklyPictures::release(); });
    } else {
        steps.push_back(untilAllClosed(windows));
        steps.push_back([&windows] { showRanking(windows); });
    }
    return steps;
}

void endWithError(WindowManager& windows) {
    Loading::instance().hide();
    weeklyPictures::release();
    NativeErrorDialog::showServerError(windows);
}

// Fetches what the week is played with, then lets the player in.
void enter(WindowManager& windows, CommandList& list) {
    // A copy of the pointer, so the steps below keep this week even if the API takes up another
    // meanwhile.
    const std::shared_ptr<WeeklyStageContext> week = WeeklyStageAPI::getStageContext();
    if (!week->maintenance.empty()) {
        Loading::instance().hide();
        // Pictures may be held already, as when the name window in explainFailure has led back to
        // openWeeklyStage.
        weeklyPictures::release();
        return windows.showMessageReceivedWindow(week->maintenance);
    }
    weeklyPictures::load();
    // Shared with fetchStage, which asks it afterwards whether the loading was completed.
    const auto assets = std::make_shared<LoadGameAssetCommand>(
        LoadGameAssetData{.stageType = std::string(GameStageType::WEEKLY_STAGE)}, true, false, true);
    assets->showLoading = true;
    const auto fetchStage = [&windows, week, assets](FunctionCommand& self) {
        if (!assets->completed()) {  // the player has been told, and doesn't want to try again
            Loading::instance().hide();
            weeklyPictures::release();
            return CommandUtil::insertReturn(self.parent());
        }
        if (!WeeklyStageAPI::isStageMissing()) return;
        const auto fetch = [week](WeeklyStageAPI& api) { api.fetchAndSaveJson(week->weeklyGamedata); };
        // The fetch runs between this step and the next, which tests isStageMissing again because
        // the fetch may have failed.
        self.then(CallAPI::step(windows, WeeklyStageAPI::getInstance(), fetch));
    };
    list.insert(assets, fetchStage, [&windows, week](FunctionCommand& self) {
        if (WeeklyStageAPI::isStageMissing()) return endWithError(windows);
        Loading::instance().hide();
        // windowsOf is called in a nested step, so it looks at the week after the other windows
        // have closed and not while they are still open.
        self.then(untilAllClosed(windows),
                  [&windows, week](FunctionCommand& next) { next.then(windowsOf(windows, week)); });
    });
}

void explainFailure(WindowManager& windows, const std::string& code) {
    if (code != GameError::WEEKLY_NO_NICKNAME && code != GameError::SNS_CONFLICT) return endWithError(windows);
    Loading::instance().hide();
    if (code == GameError::SNS_CONFLICT) return weeklyPictures::release();  // the player is asked about it on the map
    weeklyPictures::load();
    windows.showWeeklySettingForFirstPlayWindow(OnResult(windows, [&windows](bool isNamed) {
        if (!isNamed) return weeklyPictures::release();
        // The request failed for want of a name, so it is made again from the start.
        WeeklyApiUtil::openWeeklyStage(windows);
    }));
}

}  // namespace

CommandPtr WeeklyApiUtil::openWeeklyStage(WindowManager& windows, bool execute) {
    // The stars are read when the call is made, after begin has refreshed them.
    const auto ask = [](WeeklyStageAPI& api) { api.getDisplay(StatusAPI::getInstance().getTotalStars()); };
    const auto answered = [&windows](const CallAPI& display, CommandList& rest) {
        display.isCompleted() ? enter(windows, rest) : explainFailure(windows, display.errorCode());
    };
    const auto begin = [] {
        Loading::instance().show();
        ApiUtil::refreshTotalStars();
        UserAPI::getInstance().showedWeeklyWindow();
        IRootView::instance().updateBanners();
    };
    return CommandUtil::serial(execute, windows, begin,
                               CallAPI::step(windows, WeeklyStageAPI::getInstance(), ask, answered));
}

void WeeklyApiUtil::openNextWeek(WindowManager& windows) {
    windows.showMessageReceivedExchangeWindow(StringBuilder::weeklyEndThisWeek(),
                                              OnResult(windows, [&windows] { openWeeklyStage(windows); }));
}
