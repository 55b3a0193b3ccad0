#pragma once

#include <functional>
#include <string>

#include "data/UpdateContxt.h"
#include "net/BaseAPIJob.h"
#include "net/jobs/FetchStagesAPIJob.h"

// Asks what is new of the game as a whole. It gives the row as it was before, with what the answer changes.
class UpdateAPIJob : public BaseAPIJob {
public:
    explicit UpdateAPIJob(std::function<void()> whenAnswered = {});  // also when the answer ends in a conflict

protected:
    void _fetchedHandler(const Json& data) override;

private:
    std::function<void()> _whenAnswered;
};

// Fetches the file with the stages of the map. The old one goes only when the new one is in its place.
class FetchUpdateJsonAPIJob : public FetchStagesAPIJob {
public:
    FetchUpdateJsonAPIJob(std::string fileName, std::string lastFileName, Progress progress = {});

    void execute(bool fromOffLine = false) override;

protected:
    bool _isKept(const std::string& content) const override;
    bool _keep(const Json& stages, const std::string& content) override;

private:
    std::string _lastFileName;
};
