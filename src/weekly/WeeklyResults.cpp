// The way out, from the end of a play back to the map or on to the ranking.

#include <algorithm>

#include "api/CallAPI.h"
#include "api/StatusAPI.h"
#include "api/WeeklyStageAPI.h"
#include "data/ItemID.h"
#include "data/LevelResultType.h"
#include "data/SelfStatus.h"
#include "data/WeeklyStageRegisterdContext.h"
#include "data/tables/EndedPlay.h"
#include "devkit/CommandUtil.h"
#include "media/texts/Weekly.h"
#include "platform/data/Escape.h"
#include "puzzle/model/PuzzleItemInfo.h"
#include "ui/IRootView.h"
#include "ui/Loading.h"
#include "ui/SendAgainQuestion.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"
#include "weekly/WeeklyApiUtil.h"
#include "weekly/WeeklyPictures.h"

namespace {

// Winning, losing and giving up each run this before they go on, so that the map is complete under
// whatever comes next.
void backToMap() {
    IRootView::instance().showBannerArea();
    IRootView::instance().showFooter();
}

// The last window after a play: on to the ranking, or home.
OnResult goOn(WindowManager& windows) {
    // Only the way home lets the pictures go. If the player submits, they are not released here,
    // because the weekly stage opens next.
    return {windows, [&windows](bool isSubmitted) {
                if (!isSubmitted) return weeklyPictures::release();
                WeeklyApiUtil::openWeeklyStage(windows);
            }};
}

// The flag alone is not enough. The ranking must be there and hold a row for the friend and one
// for the player, whose own id is unescaped before it is looked up.
bool showsOvertakenFriend(const WeeklyStageRegisterdContext& registered) {
    const auto& rows = registered.thisWeekRankings;
    return registered.isOvertakeFriend && rows && rows->getRnkingContext(registered.overtakeFriendId) &&
           rows->getRnkingContext(unescapeText(SelfStatus::getInstance().memid()));
}

// Of the play, which may have been in an earlier run of the game.
double scoreRatioOf(const WeeklyStageResultContext& result) {
    const auto isMoneyUp = [](const ItemContext& used) { return used.id == ItemID::MONEY_UP_COIN; };
    // One such coin among the used items is enough, and several do not multiply the ratio. With
    // none, or with no items at all, the ratio is 1.
    return std::ranges::any_of(result.useItems, isMoneyUp) ? PuzzleItemInfo::MONEY_UP_RATIO : 1;
}

void showCleared(WindowManager& windows, const std::shared_ptr<WeeklyStageResultContext>& result,
                 const std::shared_ptr<WeeklyStageRegisterdContext>& registered) {
    // Result and registration are captured as shared pointers by value, because this runs long
    // after showCleared has returned.
    const OnResult closed(windows, [&windows, result, registered](bool isSubmitted) {
        backToMap();
        if (showsOvertakenFriend(*registered)) {
            // The answer of the clear window is dropped here: the player chooses between ranking
            // and home in the overtaking window instead.
            windows.showWeeklyFriendOvertakeWindow(registered, result->weekStageMode, goOn(windows));
        } else {
            goOn(windows)(isSubmitted);
        }
    });
    windows.showWeeklyGameClearWindow(result, registered, scoreRatioOf(*result), closed);
}

void showFailed(WindowManager& windows) {
    windows.showWeeklyGameFailedrWindow(OnResult(windows, [&windows](bool isSubmitted) {
        backToMap();
        goOn(windows)(isSubmitted);
    }));
}

// The last function hears when the player is told what has come of it, or gives that up.
void send(const std::shared_ptr<WeeklyStageResultContext>& result, WindowManager& windows, const OnResult& onTold) {
    // The total of stars is read when the call is made, so sending again takes the total of that
    // moment.
    const auto keep = [result](WeeklyStageAPI& api) {
        api.registGame(result, StatusAPI::getInstance().getTotalStars());
    };
    // Sending again runs the whole of send once more with the same result, and onTold stays
    // unheard until a later round ends.
    const auto again = [result, &windows, onTold] { send(result, windows, onTold); };
    const auto giveUp = [result, onTold] {
        EndedPlay::forget(result->startTime);
        backToMap();
        weeklyPictures::release();
        // Giving up also reports true, so the caller cannot tell it from a result that was sent.
        onTold(true);
    };
    Loading::instance().show();
    CallAPI::start(windows, WeeklyStageAPI::getInstance(), keep, [=, &windows](const CallAPI& call) {
        Loading::instance().hide();
        // Loaded before the answer is looked at, so that the result windows find their pictures.
        // The ways that end at the map, giving up among them, release them again.
        weeklyPictures::load();
        const auto registered = call.context<WeeklyStageRegisterdContext>();
        if (!registered) {
            return sendAgainQuestion::ask(windows, windows, again, giveUp, StringBuilder::weeklyFinalAnswer());
        }
        result->status == LevelResultType::CLEAR ? showCleared(windows, result, registered) : showFailed(windows);
        // Heard as soon as the result window has been asked for, not when the player closes it.
        onTold(true);
    });
}

}  // namespace

CommandPtr WeeklyApiUtil::sendWeeklyStageResult(std::shared_ptr<WeeklyStageResultContext> result,
                                                WindowManager& windows, bool execute) {
    // Nothing is sent on this line. The function only holds the result until the command calls it
    // with the listener to tell.
    const auto untilTold = std::make_shared<WindowShowCommand>(
        windows, [result = std::move(result), &windows](const OnResult& onTold) { send(result, windows, onTold); });
    return CommandUtil::serial(execute, windows, untilTold);
}
