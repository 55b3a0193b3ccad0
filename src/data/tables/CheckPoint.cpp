#include "data/tables/CheckPoint.h"

namespace {

std::shared_ptr<CheckPointContext> recordOf(const Json& row) {
    auto checkPoint = std::make_shared<CheckPointContext>();
    checkPoint->fromObject(row);
    return checkPoint;
}

}  // namespace

std::shared_ptr<CheckPointContext> CheckPoint::getCtx(int checkPointId) {
    const Json row = CheckPoint().findone({{"checkpoint_id", checkPointId}});
    return row.isNull() ? nullptr : recordOf(row);
}

std::vector<std::shared_ptr<CheckPointContext>> CheckPoint::fetch() {
    std::vector<std::shared_ptr<CheckPointContext>> checkPoints;
    for (const Json& row : CheckPoint().find({}, "checkpoint_id")) checkPoints.push_back(recordOf(row));
    return checkPoints;
}
