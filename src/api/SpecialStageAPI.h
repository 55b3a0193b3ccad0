#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "api/BaseAPI.h"
#include "data/HeldSpecialStage.h"
#include "data/LevelResultContext.h"
#include "data/SpecialStageInfoContext.h"
#include "data/SpecialStageLevelContext.h"

// Events with stages for a limited time: which are on, and how the player stands in the one that he looks at.
class SpecialStageAPI : public BaseAPI, public HeldSpecialStage {
public:
    using Course = SpecialStageDisplayCourseContext;
    using LevelPtr = std::shared_ptr<SpecialStageLevelContext>;
    using ProgressPtr = std::shared_ptr<SpecialStageDisplayProgressContext>;

    static SpecialStageAPI& getInstance();

    // "complete" with the `SpecialStageDisplayContext` that is held from now on, and names a file with stages.
    void getDisplay(const std::string& eventID);
    void fetchAndSaveJson(const std::string& fileName);
    void registGame(std::shared_ptr<LevelResultContext> context);  // "complete" with a `SpecialStageRegisterdContext`

    // By the server's clock; while that is not known no event is on.
    std::optional<SpecialStageInfoContext> getSpecialStageInfoContext(std::string_view eventID) const;
    bool checkSpecialEventPeriod(std::string_view eventID) const;
    std::optional<std::int64_t> getEventEndTime(std::string_view eventID) const;  // milliseconds that are left
    std::vector<SpecialStageInfoContext> getOpenSpecialStageInfoContextList() const;
    bool getIsShowSpecialStageBanner() const { return !getOpenSpecialStageInfoContextList().empty(); }

    bool getIsFirstPlay(std::string_view eventID) const;  // remembers a visit that only the server knows of
    void setPlayedFlg(std::string_view eventID, bool isPlayed) const;

    // Of the held event. What there is not is null, or −1.
    std::shared_ptr<Course> getCourseContext(int courseID) const;
    std::optional<DifficultyContext> getDifficultyContext(int courseID) const;
    bool getShowSplash() const { return getStageContext() && getStageContext()->showSplash; }
    int getLevelIndex(int courseID, int levelID) const;
    std::shared_ptr<const LevelVo> getLevelVo(int courseID, int levelID) const;
    ProgressPtr getProgressContext(int courseID, int levelID) const;
    ProgressPtr getNextProgressContext(int courseID, int levelID) const;
    int getNextLevelID(int courseID, int levelID) const;
    bool getIsLastLevelOfCourse(int courseID, int levelID) const;
    int getCourseHeadLevelID(int startLevelID, const Course& course) const;  // the last level that can be started
    LevelPtr getSpecialStageLevelContext(const std::string& eventID, int courseID, int levelID) const;

    bool getIsCourseClear(const Course& course) const;
    bool getIsCourseComplete(const Course& course) const;  // with three stars on each level
    bool getIsSpecialStageComplete() const;                // so are all courses

private:
    SpecialStageAPI() = default;

    ProgressPtr progressAt(int courseID, int place) const;
};
