#pragma once

#include <functional>
#include <string>

#include "net/Todo.h"
#include "platform/data/Json.h"
#include "platform/network/Http.h"

// Fetches a file with stages that the game server has named. What is no such file ends like one that isn't there.
class FetchStagesAPIJob : public Todo {
public:
    using Progress = std::function<void(int percent)>;

    explicit FetchStagesAPIJob(std::string fileName, Progress progress = {})
        : _fileName(std::move(fileName)), _progress(std::move(progress)) {}

    void execute(bool fromOffLine = false) override;

protected:
    virtual bool _isKept(const std::string& /*content*/) const { return false; }  // from an earlier time
    virtual bool _keep(const Json& file, const std::string& content) = 0;         // false when it can't be used

    const std::string _fileName;

private:
    void fetched(const HttpAnswer& answer);
    bool read(const std::string& content);

    Progress _progress;
};
