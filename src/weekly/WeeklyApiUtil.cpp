/*
 * Talks to the server about the player's nickname and national rank, and shapes the shared texts
 * of the ranking. Both requests are built as commands that either go into a caller's list or start
 * at once. Their answers end in the caller's OnResult, in a dialog, or in a question whether to
 * send again, which calls the same method with the same arguments.
 */
#include "weekly/WeeklyApiUtil.h"

#include "api/CallAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/GameError.h"
#include "data/TrackerUtil.h"
#include "devkit/CommandUtil.h"
#include "media/texts/Names.h"
#include "media/texts/Shares.h"
#include "media/texts/Weekly.h"
#include "platform/data/Unicode.h"
#include "ui/Loading.h"
#include "ui/NativeAlertDialog.h"
#include "ui/SendAgainQuestion.h"
#include "ui/WindowManager.h"
#include "weekly/WeeklyRankingData.h"

namespace {

void sayAboutName(WindowManager& windows, std::string text, std::function<void()> then) {
    NativeAlertDialog::show(windows, {.title = StringBuilder::weeklySettingName(), .message = std::move(text)},
                            [then = std::move(then)](const NativeDialogEvent&) {
                                // In the nickname request the loading sign is still up behind the
                                // dialog, so it goes away only with the answer, before the next
                                // step runs.
                                Loading::instance().hide();
                                if (then) then();
                            });
}

}  // namespace

CommandPtr WeeklyApiUtil::setNickNameUtil(WindowManager& windows, int iconID, const std::string& nickname,
                                          OnResult onSuccess, bool execute) {
    const auto set = [iconID, nickname](WeeklyStageAPI& api) { api.setWeeklyNickname(iconID, nickname); };
    // The repeat leaves `execute` at its default of true, so it starts at once even if the first
    // command was built for a list.
    const auto again = [&windows, iconID, nickname, onSuccess] {
        setNickNameUtil(windows, iconID, nickname, onSuccess);
    };
    const auto onSet = [iconID, onSuccess] {
        TrackerUtilForWeeklyStage::sendSettingIcon(iconID);
        onSuccess(true);
    };
    const auto tell = [&windows, iconID, nickname, onSuccess, again, onSet](const CallAPI& call) {
        if (call.isCompleted()) {
            // The held week takes over the new name and icon before the dialog opens, so whatever
            // reads it afterwards agrees with the server.
            if (const auto& week = WeeklyStageAPI::getStageContext()) {
                week->weekNickName = nickname;
                week->weekIconID = iconID;
            }
            sayAboutName(windows, StringBuilder::weeklyNicknameSettingComplete(), onSet);
        } else if (call.errorCode() == GameError::WEEKLY_NG_NICKNAME) {
            // A refused nickname gets an explanation and nothing more: the empty function means
            // that onSuccess is not called.
            sayAboutName(windows, StringBuilder::weeklyNicknameSettingFailed(), {});
        } else {
            Loading::instance().hide();
            // Without a listener the failure ends here, and the player is not asked.
            if (onSuccess) sendAgainQuestion::ask(windows, windows, again);
        }
    };
    return CommandUtil::serial(
        execute, windows, [] { Loading::instance().show(); },
        CallAPI::step(windows, WeeklyStageAPI::getInstance(), set, tell));
}

CommandPtr WeeklyApiUtil::getNationalRankingUtil(WindowManager& windows, int rankingWeek, OnResult onResult,
                                                 bool execute) {
    // Any value other than THIS_WEEK_RANKING asks for last week.
    const auto ask = rankingWeek == WeeklyRankingData::THIS_WEEK_RANKING
                         ? &WeeklyStageAPI::getWeeklyThisWeekNationalRank
                         : &WeeklyStageAPI::getWeeklyLastWeekNationalRank;
    const auto again = [&windows, rankingWeek, onResult] { getNationalRankingUtil(windows, rankingWeek, onResult); };
    const auto report = [&windows, onResult, again](const CallAPI& call) {
        if (call.isCompleted()) return onResult(true);
        // Only declining reports false; a repeat hands the same onResult on, and its own outcome
        // reports instead.
        if (onResult) sendAgainQuestion::ask(windows, windows, again, [onResult] { onResult(false); });
    };
    return CommandUtil::single(execute,
                               CallAPI::loadingStep(windows, false, WeeklyStageAPI::getInstance(), ask, report));
}

void WeeklyApiUtil::shareMyNationalRank(WindowManager& windows, int rankingWeek, double score, int nationalRank) {
    const std::string week = getWeekName(rankingWeek);
    windows.showGeneralShareWindow(
        {.line = StringBuilder::shareWeeklyNationalRankingLineDescription(week, score, nationalRank),
         .twitter = StringBuilder::shareWeeklyNationalRankingTwitterDescription(week, score, nationalRank),
         .facebookName = StringBuilder::shareCaptionWeeklyGame(),
         .facebook = StringBuilder::shareWeeklyNationalRankingFacebookDescription(week, score, nationalRank)});
}

// Any value other than LAST_WEEK_RANKING is named as this week.
std::string WeeklyApiUtil::getWeekName(int rankingWeek) {
    return rankingWeek == WeeklyRankingData::LAST_WEEK_RANKING ? StringBuilder::lastWeekName()
                                                               : StringBuilder::thisWeekName();
}

bool WeeklyApiUtil::checkEmptyString(std::string_view text) {
    // The loop has no step of its own and relies on nextCharacter to move `place` on. An empty
    // text skips it and counts as empty.
    for (std::size_t place = 0; place < text.size();) {
        if (hasInk(nextCharacter(text, place))) return false;
    }
    return true;
}
