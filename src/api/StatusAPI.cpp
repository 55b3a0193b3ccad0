#include "api/StatusAPI.h"

#include <utility>

#include "data/LocalTables.h"

StatusAPI& StatusAPI::getInstance() {
    static StatusAPI api;
    return api;
}

int StatusAPI::getCleardLevel() const {
    return LocalTables::instance().clearedStage;
}

void StatusAPI::updateLatestStageFlaild(int levelId) {
    int& failed = LocalTables::instance().latestStageFailed;
    failed = levelId == getCleardLevel() + 1 ? failed + 1 : 0;
}

int StatusAPI::getUseTryItem() {
    return std::exchange(LocalTables::instance().tryItem, 0);
}

std::string StatusAPI::getSkinID(std::string_view) {
    return "default_skin";
}
