#include "ui/WindowManager.h"

#include "api/ItemAPI.h"
#include "platform/RunLoop.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/rules/LifeAPIUtil.h"
#include "puzzle/rules/StateSaveTask.h"
#include "puzzle/screen/IGameManager.h"

void WindowManager::answer(std::function<void(bool isSubmitted)> act) {
    const bool isSubmitted = !_answers.empty() && _answers.front();
    if (!_answers.empty()) _answers.pop_front();
    RunLoop::instance().later(*this, [act = std::move(act), isSubmitted] { act(isSubmitted); });
}

void WindowManager::showGameSettingWindow(bool, Result result) {
    answer(std::move(result));
}

void WindowManager::showPurchaseItemWindow(int itemId, Result result) {
    constexpr int ITEMS_IN_A_SET = 3;
    answer([itemId, result = std::move(result)](bool isSubmitted) {
        if (isSubmitted) ItemAPI::getInstance().addItemCount(itemId, ITEMS_IN_A_SET);
        result(isSubmitted);
    });
}

void WindowManager::showGameContinueWindow(std::string_view, int, int, Result result) {
    answer([result = std::move(result)](bool isSubmitted) {
        LifeAPIUtil::onContinueWindowClose(isSubmitted);
        if (isSubmitted) {
            IGameManager::instance().continueTurns();
            StateSaveTask::save(GameStateData::ABNORMAL_END);
        }
        result(isSubmitted);
    });
}
