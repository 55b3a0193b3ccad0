#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "data/CoreConfig.h"
#include "data/IContext.h"
#include "data/LevelMetaDataContext.h"

class LevelVo;

// The player's best on one level of an event.
struct SpecialStageDisplayProgressContext : IContext {
    int stageID = 0;  // the number of the level, counted from the event's first id
    int highScore = 0;
    bool cleared = false;
    int stars = 0;

    SpecialStageDisplayProgressContext& fromObject(const Json& object);
};

// One course of an event. Each entry of the progress belongs to the level at the same place.
struct SpecialStageDisplayCourseContext : IContext {
    using Progress = std::vector<std::shared_ptr<SpecialStageDisplayProgressContext>>;
    using Levels = std::vector<std::shared_ptr<const LevelVo>>;

    int courseID = 0;
    std::optional<Progress> progress;  // none for a course that was never played
    Levels levelVoSet;                 // of the event's file; a course without any is not shown
    std::optional<DifficultyContext> difficultyContext;

    SpecialStageDisplayCourseContext& fromObject(const Json& object);
};

// An event as the player stands in it. The prizes come from the event's file.
struct SpecialStageDisplayContext : IContext {
    std::string gameData;            // the name of the event's file
    bool hasGamedataUpdate = false;  // it is not the one that is held
    std::array<std::shared_ptr<SpecialStageDisplayCourseContext>, CoreConfig::SPECIAL_COURSE_NUM> course;

    // 1 for a skin, 2 for a set of items.
    int incentiveType = 0, completeIncentiveType = 0;
    std::vector<int> incentiveIDList;  // of each course
    int completeIncentiveID = -1;
    bool showSplash = false;

    SpecialStageDisplayContext& fromObject(const Json& answer);
};
