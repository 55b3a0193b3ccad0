#pragma once

#include <memory>
#include <string>

#include "data/LevelResultContext.h"
#include "net/BaseAPIJob.h"
#include "net/jobs/FetchStagesAPIJob.h"

// How the player stands in an event.
class SpecialStageDisplayAPIJob : public BaseAPIJob {
public:
    explicit SpecialStageDisplayAPIJob(const std::string& eventID);

protected:
    void _fetchedHandler(const Json& data) override;
};

class FetchSpecialStageJsonAPIJob : public FetchStagesAPIJob {
public:
    using FetchStagesAPIJob::FetchStagesAPIJob;

protected:
    bool _keep(const Json& file, const std::string& content) override;
};

// Goes where the results of the map go, told apart by an area of −1.
class SpecialStageRegistGameAPIJob : public BaseAPIJob {
public:
    explicit SpecialStageRegistGameAPIJob(std::shared_ptr<LevelResultContext> result);

protected:
    void _fetchedHandler(const Json& data) override;

private:
    std::shared_ptr<LevelResultContext> _result;
};
