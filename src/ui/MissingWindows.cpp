/*
 * Answers requests for windows by reporting at once that they closed without being submitted. The
 * definitions are weak symbols: where an ordinary definition of the same method is linked too, the
 * linker takes that one and reports no duplicate, so a real window needs no edit here. The answer
 * comes within the opener's own call, before the show method returns, so an opener must have its
 * state ready before it asks. An `OnResult` that is empty or whose owner is gone swallows the
 * answer.
 */
#include "ui/WindowManager.h"

// What opens while its window does not exist yet: its opener hears that it has closed. Any other definition wins over these.

[[gnu::weak]] void WindowManager::showTryItemWindow(const ItemContext&, OnResult onResult) { onResult(false); }
// False means not agreed, so a function wrapped by `OnResult::ifSubmitted` doesn't run from here.
[[gnu::weak]] void WindowManager::showGameAllClearedWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showClearExtraStageWindow(int, OnResult onResult) { onResult(false); }
// The context comes by value: this copy of the pointer is given up on return, and nothing here
// keeps the context alive.
[[gnu::weak]] void WindowManager::showShareWindow(std::shared_ptr<IContext>, OnResult onResult, double) { onResult(false); }
[[gnu::weak]] void WindowManager::showGeneralShareWindow(const ShareTexts&, OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showExSplashWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showExClearSplashWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showOpenAreaSkinWindow(std::string_view, OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showDailyScratchStartWindow(bool, std::string_view, OnResult onResult) { onResult(false); }
// Nothing is handed back beside the false, so a listener made by `OnResult::with` gets a new T,
// for example an empty vector.
[[gnu::weak]] void WindowManager::showDailyScratchListWindow(std::string_view, OnResult onResult, bool) { onResult(false); }
// The stopwatch is neither read nor changed, so a null pointer does no harm here.
[[gnu::weak]] void WindowManager::showDailyScratchMainWindow(std::shared_ptr<DailyScratchPlayContext>, OnResult onResult, Stopwatch*) {
    onResult(false);
}
[[gnu::weak]] void WindowManager::showLifeInviteWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showLifeInviteSelectWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showLifeInviteSentWindow(std::string_view, OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showSendCoinWindow(std::shared_ptr<RankingContext>, bool, OnResult onResult) {
    onResult(false);
}
[[gnu::weak]] void WindowManager::showSendCoinSentWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showApplicationRaterWindow(std::shared_ptr<ReviewContext>, OnResult onResult) {
    onResult(false);
}
// Route and flag have no influence: whatever is passed, the opener hears the same false.
[[gnu::weak]] void WindowManager::showFacebookConnectWindow(RouteId, OnResult onResult, bool) { onResult(false); }
[[gnu::weak]] void WindowManager::showSNSConnectWindow(RouteId, OnResult onResult, bool) { onResult(false); }
[[gnu::weak]] void WindowManager::showSNSConnectCancelConfirmWindow(std::string_view, OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showSNSReconnectConfirmWindow(std::string_view, OnResult onResult) { onResult(false); }
// A chain that opens one window when the last has closed runs through such entries without a
// pause, as none of them waits for a frame or a tap.
[[gnu::weak]] void WindowManager::showWeeklyOpenWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyIntroWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyManualWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyRankingWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyLastRankingWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyLastRankingResultWindow(bool, OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyGameStartWindow(OnResult onResult) { onResult(false); }
// A definition that is to replace this one must repeat the name and the parameter types as they
// are declared, spelling included. The linker compares whole symbols, and another parameter list
// would make another overload.
[[gnu::weak]] void WindowManager::showWeeklyGameClearWindow(std::shared_ptr<WeeklyStageResultContext>, std::shared_ptr<WeeklyStageRegisterdContext>, double, OnResult onResult) {
    onResult(false);
}
[[gnu::weak]] void WindowManager::showWeeklyGameFailedrWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyBestScoreWindow(std::shared_ptr<WeeklyStageResultContext>, OnResult onResult) {
    onResult(false);
}
[[gnu::weak]] void WindowManager::showWeeklyFriendOvertakeWindow(std::shared_ptr<WeeklyStageRegisterdContext>, OnResult onResult) {
    onResult(false);
}
[[gnu::weak]] void WindowManager::showWeeklySettingForFirstPlayWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyPresentWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showWeeklyOffWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showSpecialStageWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showSpecialStageAboutWindow(std::string_view, OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showSpecialStageOpeningSplashWindow(OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showSpecialStageCourseWindow(std::string_view, OnResult onResult) { onResult(false); }
[[gnu::weak]] void WindowManager::showSpecialStageSelectWindow(std::string_view, int, const SpecialStageSelectOptions&, OnResult onResult) {
    onResult(false);
}
// Without an `OnResult` there is nobody to tell, so the request simply ends.
[[gnu::weak]] void WindowManager::showSpecialStageSelectWindowNavigationButtons() {}
[[gnu::weak]] void WindowManager::showSpecialStageGameStartWindow(std::string_view, int, int, OnResult onResult) {
    onResult(false);
}
[[gnu::weak]] void WindowManager::showSpecialStageGameClearedWindow(std::shared_ptr<LevelResultContext>, OnResult onResult) {
    onResult(false);
}
[[gnu::weak]] void WindowManager::showSpecialStageGameFailedWindow(std::shared_ptr<LevelResultContext>, OnResult onResult) {
    onResult(false);
}
// A newly declared window needs an entry of this kind until it is defined, or linking fails as
// soon as something calls it. If it takes an `OnResult`, the entry has to call it, because an
// opener that waits for the answer would never go on.
[[gnu::weak]] void WindowManager::showOpenSpecialStageSkinWindow(bool, std::string_view, std::shared_ptr<IContext>, OnResult onResult) {
    onResult(false);
}
