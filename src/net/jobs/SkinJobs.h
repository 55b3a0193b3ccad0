#pragma once

#include <string>

#include "net/BaseAPIJob.h"

class SetSkinAPIJob : public BaseAPIJob {
public:
    explicit SetSkinAPIJob(const std::string& skinID);

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};
