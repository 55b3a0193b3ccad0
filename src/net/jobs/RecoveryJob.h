#pragma once

#include "net/BaseAPIJob.h"

// Builds the progress of a new installation from what the server knows.
class LevelFetchLevelInfoAPIJob : public BaseAPIJob {
public:
    LevelFetchLevelInfoAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};
