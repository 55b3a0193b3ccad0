#pragma once

#include "data/SettingContext.h"
#include "net/BaseAPIJob.h"

// Keeps what the player has switched, and tells the server. It never fails.
class SettingSyncedAPIJob : public BaseAPIJob {
public:
    explicit SettingSyncedAPIJob(const SettingContext& setting);

    void execute(bool fromOffLine = false) override;

protected:
    void _fetchedHandler(const Json& data) override;
    GameAPIEvent _localAnswer() override;

private:
    std::shared_ptr<SettingContext> _setting;
};
