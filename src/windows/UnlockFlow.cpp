/*
 * Takes the player past a checkpoint. A status request tells whether its condition is met: if so
 * it is opened, otherwise the unlock window offers ways to meet it, and a submitted answer starts
 * the check again. onResult gets true and the open type by way of the success window, or false
 * after an error or a refusal.
 */
#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/LevelAPI.h"
#include "data/MapType.h"
#include "data/TrackerUtil.h"
#include "data/UnlockProgressContext.h"
#include "media/StringBuilder.h"
#include "ui/WindowManager.h"

void ApiUtil::openCheckPoint(int checkPointId, WindowManager& windows, const std::string& openType,
                             const OnResult& onResult) {
    const auto open = [checkPointId, openType](LevelAPI& api) { api.openCheckPoint(checkPointId, openType); };
    // The id, the type and onResult are copied, as the answer may come after this function has
    // returned. The window manager is held by reference and must outlive the call.
    const auto opened = [=, &windows](const CallAPI& call) {
        if (!call.isCompleted()) return showUnlockError(windows, onResult);
        windows.showUnlockSuccessWindow(checkPointId, openType, OnResult(windows, [=] { onResult(true, openType); }));
    };
    CallAPI::loadingStep(windows, true, LevelAPI::getInstance(), open, opened)->execute();
}

void ApiUtil::showUnlockError(WindowManager& windows, const OnResult& onResult) {
    windows.showErrorDialog(StringBuilder::errorGetUnlockStatus(), OnResult(windows, [onResult] { onResult(false); }));
}

void ApiUtil::checkAndOpenUnlockWindow(int checkPointId, WindowManager& windows, const OnResult& onResult,
                                       const std::string& openedBy) {
    const auto checkPoint = LevelAPI::getInstance().getCheckPoint(checkPointId);
    const auto ask = [checkPoint, isPaid = openedBy == OpenType::PAID](LevelAPI& api) {
        api.checkUnlockStatus(*checkPoint, isPaid);
    };
    const auto answered = [=, &windows](const CallAPI& call) {
        const auto progress = call.context<UnlockProgressContext>();
        if (!progress) return showUnlockError(windows, onResult);
        if (progress->isMeet) return openCheckPoint(checkPointId, windows, progress->openType, onResult);
        windows.showUnlockWindow(
            checkPoint, progress,
            OnResult::with<std::string>(windows, [=, &windows](bool isSubmitted, const std::string& way) {
                if (!isSubmitted) return onResult(false);
                TrackerUtil::sendBuyUnlockItem(checkPointId);
                // The window's answer alone opens nothing, the status is requested again. The way
                // becomes openedBy of that round, so a bought key is checked with isPaid set.
                checkAndOpenUnlockWindow(checkPointId, windows, onResult, way);
            }));
    };
    CallAPI::loadingStep(windows, true, LevelAPI::getInstance(), ask, answered)->execute();
}
