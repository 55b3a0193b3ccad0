/*
 * Asks the server for today's scratch card, offers it to the player, plays it and shows the prize.
 * Every step goes on from the answer of a call or the result of a window, and the ways out meet in
 * end, which reports whether a card was played. Nothing but those callbacks keeps the flow alive:
 * ask and hears put a shared pointer to it beside the function they wrap.
 */
#include "api/ApiUtil.h"
#include "api/CallAPI.h"
#include "api/ScratchAPI.h"
#include "data/GameError.h"
#include "data/ScratchCard.h"
#include "data/TrackerUtil.h"
#include "media/DailyScratchTextureManager.h"
#include "media/StringBuilder.h"
#include "ui/IRootView.h"
#include "ui/ISceneManager.h"
#include "ui/WindowManager.h"

namespace {

// One card from the question whether there is one to its end.
class DailyScratchFlow : public std::enable_shared_from_this<DailyScratchFlow> {
public:
    DailyScratchFlow(WindowManager& windows, bool isSilent, std::function<void(bool)> onResult)
        : _windows(windows), _isSilent(isSilent), _onResult(std::move(onResult)) {}

    void start() {
        ask(&ScratchAPI::checkDailyScratch, [this](const CallAPI& call) {
            const bool isOverPlay = _isSilent && IRootView::instance().newSceneId() == SceneId::GAME;
            if (isOverPlay) return end(false);  // which has begun meanwhile
            if (!call.isCompleted()) return fail();
            const auto card = call.context<DailyScratchCheckContext>();
            // An answer without a card counts as played, so that no card is offered.
            ScratchCard::isPlayedToday = !card || card->alreadyPlay;
            if (ScratchCard::isPlayedToday) return sayPlayed();
            _windows.showDailyScratchStartWindow(true, card->listUrl,
                                                 hears([this](bool isPlaying) { isPlaying ? play() : end(false); }));
        });
    }

private:
    void play() {
        _pictures = DailyScratchTextureManager::instance().hold();  // from one window to the next
        ask(&ScratchAPI::playDailyScratch, [this](const CallAPI& call) {
            // Tested ahead of the general failure, because the player is told that the card was
            // played and not that the server failed.
            if (call.errorCode() == GameError::SCRATCH_ALREADY_PLAY) return sayPlayed();
            if (!call.isCompleted()) return fail();
            ScratchCard::isPlayedToday = true;
            const auto prize = call.context<DailyScratchPlayContext>();
            // The day counts as played by now, yet with nothing to show the caller hears false.
            if (!prize || prize->items.empty()) return end(false);
            // Done before the window opens, so that the prize does not depend on the player
            // rubbing the card.
            keep(*prize);
            _windows.showDailyScratchMainWindow(prize, hears([this](bool) { end(true); }));
        });
    }

    static void keep(const DailyScratchPlayContext& prize) {
        for (const DailyScratchPlayItemContext& item : prize.items) {
            TrackerUtil::sendScratchItem(item.itemId, item.giftCount);
        }
        if (prize.itemType == DailyScratchPlayContext::ITEMTYPE_NORMAL) return;
        // Only the last item is set as the one-time item, while every item was tracked above. The
        // list is not empty, as play has checked.
        const DailyScratchPlayItemContext& item = prize.items.back();
        ScratchAPI::getInstance().setOnetimeItem(item.itemId, item.itemName, true);
    }

    void sayPlayed() {
        ScratchCard::isPlayedToday = true;
        _windows.showDailyScratchStartWindow(false, {}, hears([this](bool) { end(false); }));
    }

    void fail() {
        if (_isSilent) return end(false);
        _windows.showErrorDialog(StringBuilder::serverErrorMessage(), hears([this](bool) { end(false); }));
    }

    void end(bool isPlayed) {
        // After a played card only, since keep may have set a new one-time item.
        if (isPlayed) ScratchAPI::getInstance().updateOnetimeItemIcon();
        // Emptied before it is called, so the caller hears one answer at most, even if end is
        // reached again.
        if (_onResult) std::exchange(_onResult, {})(isPlayed);
    }

    void ask(void (ScratchAPI::*method)(), std::function<void(const CallAPI&)> onAnswer) {
        // The functions given to ask and hears capture a bare this. A new step must go through one
        // of the two, or the flow may be gone when its answer comes.
        const auto answered = [self = shared_from_this(), onAnswer = std::move(onAnswer)](const CallAPI& call) {
            onAnswer(call);
        };
        CallAPI::loadingStep(_windows, _isSilent, ScratchAPI::getInstance(), method, answered)->execute();
    }

    OnResult hears(std::function<void(bool)> function) {
        return {_windows, [self = shared_from_this(), function = std::move(function)](bool isSubmitted) {
                    function(isSubmitted);
                }};
    }

    WindowManager& _windows;
    bool _isSilent;
    std::function<void(bool)> _onResult;
    SharedPictures::Hold _pictures;
};

}  // namespace

void ApiUtil::checkAndOpenDailyScratch(WindowManager& windows, bool silentConnection,
                                       std::function<void(bool)> onResult) {
    // start is kept out of the constructor because shared_from_this works only once the shared
    // pointer exists.
    std::make_shared<DailyScratchFlow>(windows, silentConnection, std::move(onResult))->start();
}
