#include "api/LifeAPI.h"

#include <algorithm>

#include "data/SelfStatus.h"
#include "data/tables/Life.h"
#include "platform/flow/Clock.h"

namespace {

void write(const Json::Members& columns) {
    Life().update({{"memid", SelfStatus::getInstance().memid()}}, columns);
}

}  // namespace

LifeAPI& LifeAPI::getInstance() {
    static LifeAPI api;
    return api;
}

int LifeAPI::getLife() const {
    return Life::getCtx(SelfStatus::getInstance().memid()).life;
}

int LifeAPI::setLife(int count) {
    const int life = std::clamp(count, 0, SelfStatus::getInstance().MAX_LIFE());
    write({{"life", life}});
    return life;
}

int LifeAPI::decrementLife() {
    return setLife(getLife() - 1);
}

void LifeAPI::setTempUsedLife(int count) {
    write({{"temp_used_life", count}, {"temp_used_life_time", Clock::instance().sinceEpoch()}});
}
