/*
 * Reads the player's standing in an event from an answer: the event holds courses, and each course
 * the progress on its levels. Only what the answer tells is filled in; levels, difficulty and
 * prizes are left untouched.
 */
#include "data/SpecialStageDisplayContext.h"

#include "data/Fields.h"
#include "data/Param.h"

SpecialStageDisplayProgressContext& SpecialStageDisplayProgressContext::fromObject(const Json& object) {
    stageID = fields::number(object, {"stage_id"});
    highScore = fields::number(object, {"high_score"});
    cleared = object["cleared"].toBool();
    stars = fields::count(object, {"stars"}, Param::MOST_STARS);
    return *this;
}

SpecialStageDisplayCourseContext& SpecialStageDisplayCourseContext::fromObject(const Json& object) {
    courseID = fields::number(object, {"course_id"});
    // Without the key, progress stays unset; an empty list makes it set but empty.
    if (!object.contains("progress")) return *this;
    progress.emplace();
    for (const Json& entry : object["progress"].elements()) {
        progress->push_back(recordFrom<SpecialStageDisplayProgressContext>(entry));
    }
    return *this;
}

SpecialStageDisplayContext& SpecialStageDisplayContext::fromObject(const Json& answer) {
    gameData = fields::text(answer, {"gamedata"});
    for (const Json& entry : answer["course"].elements()) {
        const auto told = recordFrom<SpecialStageDisplayCourseContext>(entry);
        // A negative number becomes a huge one in the cast, so this one comparison keeps out both
        // ends. If a course is listed twice, the later entry stays.
        if (const auto place = static_cast<std::size_t>(told->courseID); place < course.size()) course[place] = told;
    }
    return *this;
}
