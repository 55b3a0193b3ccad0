#pragma once

#include <array>
#include <memory>
#include <optional>

#include "data/SpecialStageDisplayContext.h"

// The event that the player looks at: how he stands in it, and the levels
// of its file. They are kept in memory only and may come in either order.
class HeldSpecialStage {
public:
    using LevelSets = std::array<SpecialStageDisplayCourseContext::Levels, CoreConfig::SPECIAL_COURSE_NUM>;

    static const std::shared_ptr<SpecialStageDisplayContext>& getStageContext() { return _event; }  // may be null
    static void initStageContext();                                                                 // forgets all
    static void setSpecialStageContext(std::shared_ptr<SpecialStageDisplayContext> event);
    static void setLevelVoSet(std::string fileName, LevelSets levelVoSetByCourseID,
                              std::optional<LevelMetaDataContext> levelMetaDataContext);
    static bool hasLevelVoSet(const std::string& fileName) { return _fileName == fileName; }

private:
    static void setLevelVoSetToStageContext();

    static inline std::shared_ptr<SpecialStageDisplayContext> _event;
    static inline std::string _fileName;  // that the levels came from
    static inline LevelSets _levels;
    static inline std::optional<LevelMetaDataContext> _metaData;
};
