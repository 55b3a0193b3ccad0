#pragma once

#include <functional>
#include <optional>
#include <string>

#include "api/BaseAPI.h"
#include "data/UpdateContxt.h"

// The state of the game as a whole: versions, stage files, and what is free for a while.
class UpdateAPI : public BaseAPI {
public:
    static UpdateAPI& getInstance();

    std::optional<UpdateContxt> getContext() const;

    void update();  // at most once in half an hour, and anew each day; "complete" comes without a record otherwise
    void fetchAndSaveJson(const std::string& fileName, const std::string& lastFileName,
                          std::function<void(int percent)> progress = {});

    bool getInReview() const;

    bool setAppVersion(const std::string& version);  // whether it is another than at the last start
    std::string getAppVersion() const;

    void setShowMajorUpdateHTML(bool isShow, bool synced = false);
    bool getShowMajorUpdateHTML() const;
    std::string getShowMajorUpdateHTMLURL() const;

    void setForceServer(bool force);  // until the start has come to its end

    // Whether items are free now, by the server's clock. Without it the answer is no, unless one waits for it.
    void checkFreeItemPeriod(std::function<void(bool inPeriod)> resultHandler, bool waitForSync = false);

private:
    UpdateAPI() = default;

    void updateByName(std::string name, Json value, bool synced);
    bool isInFreeItemPeriod() const;

    std::int64_t _updated = 0;  // when the last update succeeded, by the server's clock
};
