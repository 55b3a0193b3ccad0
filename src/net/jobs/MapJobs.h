/*
 * Declares the jobs for starting, continuing and unlocking levels and areas. Those that need only
 * the server's consent complete without data as soon as the answer arrives; the others turn the
 * answer into a record, and keep those constructor arguments that their handlers need later.
 */
#pragma once

#include "data/CheckPointContext.h"
#include "net/BaseAPIJob.h"

class LevelStartAPIJob : public BaseAPIJob {
public:
    explicit LevelStartAPIJob(int levelID);

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};

class LevelContinueAPIJob : public BaseAPIJob {
public:
    explicit LevelContinueAPIJob(int levelID);

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};

class LevelGetHighScoreAPIJob : public BaseAPIJob {
public:
    explicit LevelGetHighScoreAPIJob(int levelID);

protected:
    void _fetchedHandler(const Json& data) override;
    GameAPIEvent _localAnswer() override;

private:
    int _levelID;
};

// Whether a checkpoint may open. Without the server the stars alone decide, so it never fails.
class LevelTryUnlockCheckPointAPIJob : public BaseAPIJob {
public:
    LevelTryUnlockCheckPointAPIJob(const CheckPointContext& checkPoint, bool isPaid);

    void execute(bool fromOffLine = false) override;

protected:
    void _fetchedHandler(const Json& data) override;
    // Both failures count as zero accepted friends, so the job still completes, with isMeet true
    // or false according to the stars.
    void _connectionFailedHandler(const APIErrorEvent&) override { decide(0); }
    void _statusErrorHandler(const APIErrorEvent&) override { decide(0); }

private:
    void decide(int accepted);

    // A copy, since the answer may come after the caller's checkpoint is gone.
    CheckPointContext _checkPoint;
    bool _isPaid;
};

class OpenExtraStageAPIJob : public BaseAPIJob {
public:
    explicit OpenExtraStageAPIJob(int areaID);

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};

class ClearExtraStageAPIJob : public BaseAPIJob {
public:
    explicit ClearExtraStageAPIJob(int areaID);

    void execute(bool fromOffLine = false) override;

protected:
    void _fetchedHandler(const Json& data) override;
};
