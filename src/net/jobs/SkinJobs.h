#pragma once

#include <string>

#include "net/BaseAPIJob.h"

class SetSkinAPIJob : public BaseAPIJob {
public:
    explicit SetSkinAPIJob(const std::string& skinID);

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};

// The skins that the player has won, in the order of their ids.
class GetSkinAPIJob : public BaseAPIJob {
public:
    GetSkinAPIJob();

protected:
    void _fetchedHandler(const Json& data) override;
};

class OpenSkinAPIJob : public BaseAPIJob {
public:
    explicit OpenSkinAPIJob(const std::string& skinID);

protected:
    void _fetchedHandler(const Json&) override { _complete(); }
};

// The prize of a special stage.
class OpenIncentiveAPIJob : public BaseAPIJob {
public:
    OpenIncentiveAPIJob(const std::string& eventID, int incentiveNo);

protected:
    void _fetchedHandler(const Json& data) override;
};
