#include "api/ScratchAPI.h"

#include "data/SelfStatus.h"
#include "data/tables/User.h"

ScratchAPI& ScratchAPI::getInstance() {
    static ScratchAPI api;
    return api;
}

int ScratchAPI::onetimeItemId() const {
    return User().findone({{"memid", SelfStatus::getInstance().memid()}})["onetime_item_id"].toInt();
}

void ScratchAPI::setOnetimeItem(int id) {
    User().update({{"memid", SelfStatus::getInstance().memid()}}, {{"onetime_item_id", id}});
}

int ScratchAPI::consumeOnetimeItem() {
    const int id = onetimeItemId();
    if (id != 0) setOnetimeItem(0);
    return id;
}
