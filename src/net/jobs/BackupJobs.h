#pragma once

#include "net/BaseAPIJob.h"

// Takes over what the server knows better, and gives what it knows worse: the levels, and as the event's data the body
// of a backup, which is null when there is nothing to tell.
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
