/*
 * Declares the requests of the weekly stages, which leave most of what they bring in HeldWeek
 * rather than in the jobs themselves.
 */
#pragma once

#include <memory>
#include <string>

#include "data/WeeklyStageResultContext.h"
#include "net/BaseAPIJob.h"
#include "net/jobs/FetchStagesAPIJob.h"

// The current week, with the prizes of the last one, which are the player's from now on.
class WeeklyDisplayAPIJob : public BaseAPIJob {
public:
    explicit WeeklyDisplayAPIJob(int totalStars);

protected:
    void _fetchedHandler(const Json& data) override;
};

// Uses the result twice: for the body when the job is made, and for its score and start time when
// the answer comes.
class WeeklyRegistGameAPIJob : public BaseAPIJob {
public:
    WeeklyRegistGameAPIJob(std::shared_ptr<const WeeklyStageResultContext> result, int totalStars);

protected:
    void _fetchedHandler(const Json& data) override;

private:
    // Shared, so that it lives until the answer is there.
    std::shared_ptr<const WeeklyStageResultContext> _result;
};

// The player's name and picture in the national ranking.
class WeeklySetNameAPIJob : public BaseAPIJob {
public:
    WeeklySetNameAPIJob(int iconID, const std::string& nickname);

    void execute(bool fromOffLine = false) override;

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};

// Completes without a payload; the rank and its range are to be read from HeldWeek afterwards.
class WeeklyThisWeekNationalRankAPIJob : public BaseAPIJob {
public:
    WeeklyThisWeekNationalRankAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

class WeeklyLastWeekNationalRankAPIJob : public BaseAPIJob {
public:
    WeeklyLastWeekNationalRankAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// Keeps the levels in memory under the file's name and leaves the content itself unused.
class FetchWeeklyStageJsonAPIJob : public FetchStagesAPIJob {
public:
    using FetchStagesAPIJob::FetchStagesAPIJob;

protected:
    bool _keep(const Json& file, const std::string& content) override;
};
