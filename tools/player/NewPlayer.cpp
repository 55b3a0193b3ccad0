/*
 * Keeps a player's databases in memory and moves them between states. begin has to come first,
 * because beginAgain rolls back to the savepoint that it arranges, while reach writes progress
 * straight into the tables.
 */
#include "NewPlayer.h"

#include "api/ApiUtil.h"
#include "api/StatusAPI.h"
#include "data/AppConfig.h"
#include "data/LevelContext.h"
#include "data/MapPoints.h"
#include "data/SelfStatus.h"
#include "data/tables/ARDatabase.h"
#include "data/tables/CheckPoint.h"
#include "data/tables/DBInitializer.h"
#include "data/tables/Level.h"
#include "data/tables/Update.h"
#include "data/tables/User.h"
#include "platform/flow/Clock.h"

void newPlayer::begin() {
    ARDatabase::instance().keepInMemory([] {
        DBInitializer::makeReady();
        // Set after the tables are ready, so that a rollback undoes what was played but leaves the
        // tables themselves.
        ARDatabase::instance().open().run("SAVEPOINT new_player");
    });
}

void newPlayer::beginAgain() {
    // Rolling back to a savepoint keeps it, so this can be repeated. The status is fetched
    // afterwards, from the restored tables.
    ARDatabase::instance().open().run("ROLLBACK TO new_player");
    SelfStatus::getInstance().fetch();
}

void newPlayer::reach(int level) {
    constexpr int SCORE = 5000;
    int total = 0;
    // The level itself is included, but only as opened. Reaching level 3 wins levels 0 to 2 with
    // 5000, 5100 and 5200 points, 15300 in total, and with 3, 1 and 2 stars.
    for (int i = 0; i <= level; ++i) {
        const bool isWon = i < level;
        if (isWon) total += SCORE + 100 * i;
        Level().update({{"level_id", i}}, {{"opened", 1},
                                           {"cleared", isWon},
                                           {"max_star", isWon ? 1 + (i * 7 + 2) % 3 : 0},
                                           {"high_score", isWon ? SCORE + 100 * i : 0}});
    }
    const int head = MapPoints::mapIDOfLevel(level);
    for (const auto& gate : CheckPoint::fetch()) {
        if (gate->mapID < head) CheckPoint().update({{"checkpoint_id", gate->checkPointID}}, {{"opened", 1}});
    }
    // The stars are summed up again only after the levels have been written.
    ApiUtil::refreshTotalStars();
    StatusAPI& status = StatusAPI::getInstance();
    status.setNormalHeadMapID(head);
    status.setNormalLastPlayLevel(level);
    status.updateCleared(level - 1, Json::array());
    User().update({}, {{"showed_buy_limited_item_window", 1}, {"total_score", total}});
    Update().update({}, {{"latest_news_read", Clock::instance().sinceEpoch()}, {"app_version", AppConfig::VERSION}});
}
