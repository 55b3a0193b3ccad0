/*
 * Links server calls with the windows that follow them: a limited offer that can lead on to the
 * shop, the gift for a cleared extra stage, and the map with a splash before it when areas have
 * opened. The first is returned as a command for the caller to run, while the other two start at
 * once.
 */
#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/ExtraStageInfoAPI.h"
#include "api/StatusAPI.h"
#include "api/UserAPI.h"
#include "data/GiftContext.h"
#include "devkit/CommandUtil.h"
#include "media/StringBuilder.h"
#include "ui/Attempts.h"
#include "ui/SendAgainQuestion.h"
#include "ui/WindowManager.h"
#include "ui/WindowShowCommand.h"

// It counts as shown before it opens, so that the start never offers it twice.
CommandPtr ApiUtil::checkAndOpenLimitedItemWindow(WindowManager& windows) {
    return CommandUtil::serial(
        false, windows, [] { UserAPI::getInstance().showedBuyLimitedItemWindow(); },
        std::make_shared<WindowShowCommand>(windows, [&windows](OnResult onResult) {
            // Accepting the offer doesn't answer onResult yet: it passes to the shop window, whose
            // outcome then counts. Declining answers false.
            windows.showLimitedItemWindow(OnResult(windows, [&windows, onResult](bool isSubmitted) {
                isSubmitted ? windows.showModalShopWindow(onResult) : onResult(false);
            }));
        }));
}

void ApiUtil::getClearExtraGift(int areaID, WindowManager& windows, std::function<void(int giftCount)> onResult) {
    const auto ask = [areaID](StatusAPI& api) { api.getClearExtraGift(areaID); };
    const auto answered = [=, &windows](const CallAPI& call) {
        // A completed call gives the gift's count, or 0 without a context, and a stage already
        // cleared gives 0 as well. After other errors the player chooses: sending again repeats
        // the whole call with the same arguments, giving up answers 0.
        if (call.isCompleted()) {
            const auto gift = call.context<GiftContext>();
            return onResult(gift ? gift->giftCount : 0);
        }
        if (call.errorEvent()->message() == "errors.clearextrastage.alreadyclear") return onResult(0);
        sendAgainQuestion::ask(
            windows, windows, [=, &windows] { getClearExtraGift(areaID, windows, onResult); },
            [onResult] { onResult(0); }, StringBuilder::clearExtraStageFinalAnswer());
    };
    CallAPI::loadingStep(windows, true, StatusAPI::getInstance(), ask, answered)->execute();
}

void ApiUtil::openMapWindow(WindowManager& windows) {
    const std::vector<int> opened =
        Attempts::read([] { return ExtraStageInfoAPI::getInstance().getOpenableAnnounceAreaList(); });
    // Stays null when no area has opened.
    CommandPtr splash;
    if (!opened.empty()) {
        splash = std::make_shared<WindowShowCommand>(
            windows, [&windows](OnResult onResult) { windows.showExSplashWindow(onResult); });
    }
    CommandUtil::serial(true, windows, splash, [&windows, opened] { windows.showMapWindow(opened); });
}
