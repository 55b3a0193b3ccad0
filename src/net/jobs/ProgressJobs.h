#pragma once

#include <memory>
#include <vector>

#include "data/LevelContext.h"
#include "net/BaseAPIJob.h"

// Builds the progress of a new installation from what the server knows.
class LevelFetchLevelInfoAPIJob : public BaseAPIJob {
public:
    LevelFetchLevelInfoAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

// Takes over what the server knows better, and gives what it knows worse: the levels, and as the event's data the body of a
// backup, which is null when there is nothing to tell.
class CheckAllLevelLocalAndServerAPIJob : public BaseAPIJob {
public:
    CheckAllLevelLocalAndServerAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

class LevelBackupAPIJob : public BaseAPIJob {
public:
    LevelBackupAPIJob(const GameAPIEvent::Collection& levels, Json body);

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};
