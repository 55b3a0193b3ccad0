/*
 * Reads what an event's file says about its rewards and courses. The courses keep the order of the
 * file, as `HeldSpecialStage` matches them to the event's courses by position.
 */
#include "data/LevelMetaDataContext.h"

#include "data/Fields.h"

DifficultyContext& DifficultyContext::fromObject(const Json& object) {
    id = object["id"].toUint();
    name = fields::text(object, {"name"});
    stageName = fields::text(object, {"stageName"});
    return *this;
}

LevelMetaDataContext& LevelMetaDataContext::fromObject(const Json& object) {
    name = fields::text(object, {"name"});
    incentiveType = fields::number(object, {"incentive_type"});
    completeIncentiveType = fields::number(object, {"complete_incentive_type"});
    // Ids are appended, as are the courses below, so a record should be read into once; a second
    // reading would double both lists.
    for (const Json& id : object["incentive_id_list"].elements()) incentiveIDList.push_back(id.toInt());
    completeIncentiveID = fields::number(object, {"complete_incentive_id"});
    showSplash = object["show_splash"].toBool();
    for (const Json& course : object["difficultySet"].elements()) {
        difficultySet.push_back(DifficultyContext().fromObject(course));
    }
    return *this;
}
