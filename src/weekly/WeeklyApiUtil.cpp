#include "weekly/WeeklyApiUtil.h"

#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "api/WeeklyStageAPI.h"
#include "assets/LoadGameAssetCommand.h"
#include "data/GameError.h"
#include "data/LevelResultType.h"
#include "data/SelfStatus.h"
#include "data/TextureName.h"
#include "data/TrackerUtil.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "media/TextureManager.h"
#include "media/texts/Names.h"
#include "media/texts/Shares.h"
#include "media/texts/Weekly.h"
#include "platform/data/Escape.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"
#include "ui/NativeErrorDialog.h"
#include "ui/SendAgainQuestion.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"
#include "weekly/WeeklyRankingData.h"

namespace {

constexpr std::string_view HOLDER = "weekly";  // of the pictures, for as long as one of these ways goes on

void loadPictures() {
    TextureManager::instance().loadTextureAtlas(TextureName::WINDOW_WEEKLY, HOLDER);
}

void releasePictures() {
    TextureManager::instance().disposeTextureAtlas(TextureName::WINDOW_WEEKLY, HOLDER);
}

// A window that the list waits for.
CommandPtr shown(WindowManager& windows, void (WindowManager::*show)(OnResult)) {
    return std::make_shared<WindowShowCommand>(windows, [&windows, show](OnResult onResult) { (windows.*show)(std::move(onResult)); });
}

CommandPtr prize(WindowManager& windows, bool isNational) {
    return std::make_shared<WindowShowCommand>(windows, [&windows, isNational](OnResult onResult) {
        windows.showWeeklyLastRankingResultWindow(isNational, std::move(onResult));
    });
}

CommandPtr nameIfMissing(WindowManager& windows) {
    return WeeklyStageAPI::isInvalidWeeklyUser() ? shown(windows, &WindowManager::showWeeklySettingForFirstPlayWindow) : nullptr;
}

void openStartWindow(WindowManager& windows) {
    windows.showWeeklyGameStartWindow({windows, [] { releasePictures(); }});
}

void introduce(WindowManager& windows) {
    windows.showWeeklyIntroWindow({windows, [&windows](bool isSubmitted) {
                                       if (!isSubmitted) return releasePictures();
                                       CommandUtil::serial(true, windows, {nameIfMissing(windows), [&windows] { openStartWindow(windows); }});
                                   }});
}

void showRanking(WindowManager& windows) {
    windows.showWeeklyRankingWindow({windows, [&windows](bool isSubmitted) { isSubmitted ? openStartWindow(windows) : releasePictures(); }});
}

CommandItems windowsOf(WindowManager& windows, const std::shared_ptr<WeeklyStageContext>& week) {
    const bool isOff = week->stageID < 0;
    if (!isOff && week->firstFreePlay) return {[&windows] { introduce(windows); }};
    CommandItems steps;
    if (!isOff) steps.push_back(nameIfMissing(windows));
    if (week->lastWeekRankings) steps.push_back(shown(windows, &WindowManager::showWeeklyLastRankingWindow));
    if (week->gift && (week->lastWeekRankings || !isOff)) steps.push_back(prize(windows, false));
    if (week->lastNationalRank > 0 && week->lastNationalRankingIncentive) steps.push_back(prize(windows, true));
    steps.push_back([week] { week->forgetLastWeek(); });
    if (isOff) {
        steps.push_back(shown(windows, &WindowManager::showWeeklyOffWindow));
        steps.push_back([] { releasePictures(); });
    } else {
        steps.push_back([&windows] { showRanking(windows); });
    }
    return steps;
}

void endWithError(WindowManager& windows) {
    Loading::instance().hide();
    releasePictures();
    NativeErrorDialog::showServerError(windows);
}

// Fetches what the week is played with, then lets the player in.
void enter(WindowManager& windows, CommandList& list) {
    const std::shared_ptr<WeeklyStageContext> week = WeeklyStageAPI::getStageContext();
    if (!week->maintenance.empty()) {
        Loading::instance().hide();
        releasePictures();
        return windows.showMessageReceivedWindow(week->maintenance);
    }
    loadPictures();
    const auto assets = std::make_shared<LoadGameAssetCommand>(LoadGameAssetData{.stageType = std::string(GameStageType::WEEKLY_STAGE)},
                                                               true, false, true);
    assets->showLoading = true;
    std::shared_ptr<CallAPI> stages;
    if (WeeklyStageAPI::isStageMissing()) {
        WeeklyStageAPI& api = WeeklyStageAPI::getInstance();
        stages = std::make_shared<CallAPI>(api, [&api, week] { api.fetchAndSaveJson(week->weeklyGamedata); });
    }
    list.insert({assets, stages, [&windows, week, assets](FunctionCommand& self) {
        if (WeeklyStageAPI::isStageMissing() || !assets->completed()) return endWithError(windows);
        Loading::instance().hide();
        self.parent()->insert(windowsOf(windows, week));
    }});
}

void explainFailure(WindowManager& windows, const std::string& code) {
    if (code != GameError::WEEKLY_NO_NICKNAME && code != GameError::SNS_CONFLICT) return endWithError(windows);
    Loading::instance().hide();
    if (code == GameError::SNS_CONFLICT) return releasePictures();  // the player is asked about it on the map
    loadPictures();
    windows.showWeeklySettingForFirstPlayWindow({windows, [&windows](bool isNamed) {
                                                     if (!isNamed) return releasePictures();
                                                     WeeklyApiUtil::openWeeklyStage(windows);
                                                 }});
}

void backToMap() {
    IRootView::instance().showBannerArea();
    IRootView::instance().showFooter();
}

// The last window after a play: on to the ranking, or home.
OnResult goOn(WindowManager& windows) {
    return {windows, [&windows](bool isSubmitted) {
                if (!isSubmitted) return releasePictures();
                WeeklyApiUtil::openWeeklyStage(windows);
            }};
}

bool showsOvertakenFriend(const WeeklyStageRegisterdContext& registered) {
    const auto& rows = registered.thisWeekRankings;
    return registered.isOvertakeFriend && rows && rows->getRnkingContext(registered.overtakeFriendId) &&
           rows->getRnkingContext(unescapeText(SelfStatus::getInstance().memid()));
}

void showCleared(WindowManager& windows, const std::shared_ptr<WeeklyStageResultContext>& result,
                 const std::shared_ptr<WeeklyStageRegisterdContext>& registered) {
    windows.showWeeklyGameClearWindow(result, registered, PuzzleItemInfo::scoreRatio(), {windows, [&windows, registered](bool isSubmitted) {
                                          backToMap();
                                          if (showsOvertakenFriend(*registered)) {
                                              windows.showWeeklyFriendOvertakeWindow(registered, goOn(windows));
                                          } else {
                                              goOn(windows)(isSubmitted);
                                          }
                                      }});
}

void showFailed(WindowManager& windows) {
    windows.showWeeklyGameFailedrWindow({windows, [&windows](bool isSubmitted) {
                                             backToMap();
                                             goOn(windows)(isSubmitted);
                                         }});
}

void sayAboutName(WindowManager& windows, std::string text, std::function<void()> then) {
    NativeAlertDialog::show(windows, {.title = StringBuilder::weeklySettingName(), .message = std::move(text)},
                            [then = std::move(then)](const NativeDialogEvent&) {
                                Loading::instance().hide();
                                if (then) then();
                            });
}

}  // namespace

CommandPtr WeeklyApiUtil::openWeeklyStage(WindowManager& windows, bool execute) {
    WeeklyStageAPI& api = WeeklyStageAPI::getInstance();
    const auto display = std::make_shared<CallAPI>(api, [&api] { api.getDisplay(StatusAPI::getInstance().getTotalStars()); });
    const auto begin = [] {
        Loading::instance().show();
        ApiUtil::refreshTotalStars();
        UserAPI::getInstance().showedWeeklyWindow();
        IRootView::instance().updateBanners();
    };
    return CommandUtil::serial(execute, windows, {begin, display, [&windows, display](FunctionCommand& self) {
                                                      display->isCompleted() ? enter(windows, *self.parent())
                                                                             : explainFailure(windows, display->errorCode());
                                                  }});
}

CommandPtr WeeklyApiUtil::sendWeeklyStageResult(std::shared_ptr<WeeklyStageResultContext> result, WindowManager& windows, bool execute) {
    WeeklyStageAPI& api = WeeklyStageAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&api, result] { api.registGame(result, StatusAPI::getInstance().getTotalStars()); });
    const auto again = [result, &windows] { sendWeeklyStageResult(result, windows); };
    const auto giveUp = [] {
        backToMap();
        releasePictures();
    };
    return CommandUtil::serial(execute, windows, {[] { Loading::instance().show(); }, call, [&windows, result, call, again, giveUp] {
                                   Loading::instance().hide();
                                   loadPictures();
                                   const auto registered = call->isCompleted() ? std::dynamic_pointer_cast<WeeklyStageRegisterdContext>(
                                                                                     call->completeEvent()->context())
                                                                               : nullptr;
                                   if (!registered) {
                                       SendAgainQuestion::ask(windows, windows, again, giveUp, StringBuilder::weeklyFinalAnswer());
                                   } else if (result->status == LevelResultType::CLEAR) {
                                       showCleared(windows, result, registered);
                                   } else {
                                       showFailed(windows);
                                   }
                               }});
}

CommandPtr WeeklyApiUtil::setNickNameUtil(WindowManager& windows, int iconID, const std::string& nickname, OnResult onSuccess, bool execute) {
    WeeklyStageAPI& api = WeeklyStageAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&api, iconID, nickname] { api.setWeeklyNickname(iconID, nickname); });
    const auto again = [&windows, iconID, nickname, onSuccess] { setNickNameUtil(windows, iconID, nickname, onSuccess); };
    return CommandUtil::serial(execute, windows, {[] { Loading::instance().show(); }, call, [&windows, iconID, nickname, onSuccess, call, again] {
                                   if (call->isCompleted()) {
                                       if (const auto& week = WeeklyStageAPI::getStageContext()) {
                                           week->weekNickName = nickname;
                                           week->weekIconID = iconID;
                                       }
                                       sayAboutName(windows, StringBuilder::weeklyNicknameSettingComplete(), [iconID, onSuccess] {
                                           TrackerUtilForWeeklyStage::sendSettingIcon(iconID);
                                           onSuccess(true);
                                       });
                                   } else if (call->errorCode() == GameError::WEEKLY_NG_NICKNAME) {
                                       sayAboutName(windows, StringBuilder::weeklyNicknameSettingFailed(), {});
                                   } else {
                                       Loading::instance().hide();
                                       if (onSuccess) SendAgainQuestion::ask(windows, windows, again);
                                   }
                               }});
}

CommandPtr WeeklyApiUtil::getNationalRankingUtil(WindowManager& windows, int rankingWeek, OnResult onResult, bool execute) {
    WeeklyStageAPI& api = WeeklyStageAPI::getInstance();
    const auto call = std::make_shared<CallAPI>(api, [&api, rankingWeek] {
        rankingWeek == WeeklyRankingData::THIS_WEEK_RANKING ? api.getWeeklyThisWeekNationalRank() : api.getWeeklyLastWeekNationalRank();
    });
    const auto again = [&windows, rankingWeek, onResult] { getNationalRankingUtil(windows, rankingWeek, onResult); };
    return CommandUtil::serial(execute, windows, {[] { Loading::instance().show(); }, call, [&windows, onResult, call, again] {
                                   Loading::instance().hide();
                                   if (call->isCompleted()) return onResult(true);
                                   if (onResult) SendAgainQuestion::ask(windows, windows, again, [onResult] { onResult(false); });
                               }});
}

void WeeklyApiUtil::openNextWeek(WindowManager& windows) {
    windows.showMessageReceivedExchangeWindow(StringBuilder::weeklyEndThisWeek(), {windows, [&windows] { openWeeklyStage(windows); }});
}

void WeeklyApiUtil::shareMyNationalRank(WindowManager& windows, int rankingWeek, double score, int nationalRank) {
    const std::string week = getWeekName(rankingWeek);
    windows.showGeneralShareWindow({.line = StringBuilder::shareWeeklyNationalRankingLineDescription(week, score, nationalRank),
                                    .twitter = StringBuilder::shareWeeklyNationalRankingTwitterDescription(week, score, nationalRank),
                                    .facebookName = StringBuilder::shareCaptionWeeklyGame(),
                                    .facebook = StringBuilder::shareWeeklyNationalRankingFacebookDescription(week, score, nationalRank)});
}

std::string WeeklyApiUtil::getWeekName(int rankingWeek) {
    return rankingWeek == WeeklyRankingData::LAST_WEEK_RANKING ? StringBuilder::lastWeekName() : StringBuilder::thisWeekName();
}

bool WeeklyApiUtil::checkEmptyString(std::string_view text) {
    constexpr std::string_view WIDE_SPACE = "　";
    while (!text.empty()) {
        const std::size_t space = text.starts_with(' ') ? 1 : text.starts_with(WIDE_SPACE) ? WIDE_SPACE.size() : 0;
        if (space == 0) return false;
        text.remove_prefix(space);
    }
    return true;
}
