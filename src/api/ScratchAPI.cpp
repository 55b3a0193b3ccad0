#include "api/ScratchAPI.h"

#include <utility>

#include "data/LocalTables.h"

ScratchAPI& ScratchAPI::getInstance() {
    static ScratchAPI api;
    return api;
}

int ScratchAPI::onetimeItemId() const {
    return LocalTables::instance().onetimeItemId;
}

void ScratchAPI::setOnetimeItem(int id) {
    LocalTables::instance().onetimeItemId = id;
}

int ScratchAPI::consumeOnetimeItem() {
    return std::exchange(LocalTables::instance().onetimeItemId, 0);
}
