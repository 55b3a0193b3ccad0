/*
 * Reads a member's lives and sets their count, adding the row if needed.
 */
#include "data/tables/Life.h"

LifeContext Life::getCtx(const std::string& memid) {
    return LifeContext().fromObject(Life().findone({{"memid", memid}}));
}

void Life::setLifeCount(const std::string& memid, int count, bool synced) {
    Transaction transaction;
    // No changed row means that the member has none yet; synced is used only for that new row.
    if (Life().update({{"memid", memid}}, {{"life", count}}) == 0) {
        Life().insert({{"memid", memid},
                       {"life", count},
                       {"life_counter_complete", 0},
                       {"life_recoverd_time", 0},
                       {"synced", synced ? 1 : 0}});
    }
    transaction.release();
}
