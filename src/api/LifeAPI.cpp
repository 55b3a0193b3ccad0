#include "api/LifeAPI.h"

#include <algorithm>

#include "data/LocalTables.h"
#include "platform/flow/Clock.h"

LifeAPI& LifeAPI::getInstance() {
    static LifeAPI api;
    return api;
}

int LifeAPI::getLife() const {
    return LocalTables::instance().life;
}

int LifeAPI::setLife(int count) {
    return LocalTables::instance().life = std::clamp(count, 0, CoreConfig::MAX_LIFE);
}

int LifeAPI::decrementLife() {
    return setLife(getLife() - 1);
}

void LifeAPI::setTempUsedLife(int count) {
    LocalTables& tables = LocalTables::instance();
    tables.tempUsedLife = count;
    if (count > 0) tables.tempUsedLifeTime = Clock::instance().sinceEpoch();
}
