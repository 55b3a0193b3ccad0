#include "api/ItemAPI.h"
#include "puzzle/model/GameStateData.h"
#include "puzzle/rules/cycle/LifeAPIUtil.h"
#include "puzzle/rules/cycle/StateSaveTask.h"
#include "puzzle/screen/IGameManager.h"
#include "ui/WindowManager.h"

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
