/*
 * Answers for the windows over a play without showing anything. Each show method takes one choice
 * from a shared queue and passes it to its callback on a later turn of the run loop. The queue is
 * read when the window is asked for, not when the callback runs, so answerNext() has to come
 * first.
 */
#include "session/PlayWindows.h"

#include <deque>

#include "api/ItemAPI.h"
#include "platform/flow/RunLoop.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/rules/cycle/LifeAPIUtil.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "puzzle/screen/IGameManager.h"
#include "ui/WindowManager.h"

namespace {

std::deque<bool>& answers() {
    static std::deque<bool> next;
    return next;
}

// On a later turn, as that of a real window.
void answer(Owner& owner, std::function<void(bool isSubmitted)> act) {
    const bool isSubmitted = !answers().empty() && answers().front();
    if (!answers().empty()) answers().pop_front();
    RunLoop::instance().later(owner, [act = std::move(act), isSubmitted] { act(isSubmitted); });
}

}  // namespace

void PlayWindows::answerNext(bool isSubmitted) {
    answers().push_back(isSubmitted);
}

void WindowManager::showGameSettingWindow(bool, OnResult onResult) {
    answer(*this, onResult);
}

void WindowManager::showPurchaseItemWindow(int itemId, OnResult onResult) {
    constexpr int ITEMS_IN_A_SET = 3;
    answer(*this, [itemId, onResult = std::move(onResult)](bool isSubmitted) {
        // The items are added before onResult is told, and nothing is added when the choice is
        // false.
        if (isSubmitted) ItemAPI::getInstance().addItemCount(itemId, ITEMS_IN_A_SET);
        onResult(isSubmitted);
    });
}

void WindowManager::showGameContinueWindow(std::string_view, int, int, OnResult onResult) {
    answer(*this, [onResult = std::move(onResult)](bool isSubmitted) {
        LifeAPIUtil::onContinueWindowClose(isSubmitted);
        // The turns are continued before the state is saved, and both happen before onResult runs.
        if (isSubmitted) {
            IGameManager::instance().continueTurns();
            StateSaveTask::save(GameStateData::ABNORMAL_END);
        }
        onResult(isSubmitted);
    });
}
