/*
 * Decides whether this is a test run and supplies fixed answers for it, such as a gift of 3 coins
 * or a stage with 15 stars.
 */
#include "net/APIDebug.h"

#include "data/CoreConfig.h"
#include "data/DeviceInfo.h"
#include "data/ItemID.h"

bool APIDebug::isTestRun() {
    // Both conditions must hold: a desktop run in production mode still isn't a test run.
    return DeviceInfo::isDeskTop() && CoreConfig::EXEC_MODE != CoreConfig::PRODUCTION;
}

Json APIDebug::getClearExtraStageDummyData() {
    return Json::object(
        {{"item_id", std::to_string(ItemID::LIFE_COIN)}, {"item_name", "ライフコイン"}, {"gift_count", 3}});
}

Json APIDebug::getSpecialStageRegisterdData() {
    return Json::object({{"best_score", true},
                         {"update_stars", true},
                         {"is_first_clear", true},
                         {"remain_items", Json::array()},
                         {"ranking", Json::array({Json::object()})},
                         {"specialstage_stars", 15}});
}
