/*
 * Reads check points from their table and turns the rows into contexts. Both methods make a
 * CheckPoint just for the call, which costs little because a model holds only its table's name.
 */
#include "data/tables/CheckPoint.h"

std::shared_ptr<CheckPointContext> CheckPoint::getCtx(int checkPointId) {
    const Json row = CheckPoint().findone({{"checkpoint_id", checkPointId}});
    return row.isNull() ? nullptr : recordFrom<CheckPointContext>(row);
}

// The ids are counted up along the map when DBInitializer seeds it, so sorting by id gives the
// way.
std::vector<std::shared_ptr<CheckPointContext>> CheckPoint::fetch() {
    std::vector<std::shared_ptr<CheckPointContext>> checkPoints;
    for (const Json& row : CheckPoint().find({}, "checkpoint_id")) {
        checkPoints.push_back(recordFrom<CheckPointContext>(row));
    }
    return checkPoints;
}
