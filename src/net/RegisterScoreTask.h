#pragma once

#include <functional>

#include "data/LevelResultContext.h"
#include "net/BaseTask.h"

// Keeps the result of a play of the map, reports "complete" with the best of the level, and then tells the server.
class RegisterScoreTask : public BaseTask {
public:
    static constexpr std::string_view TYPE = "register";

    // `accepted` is called once the server has it, if that is in this run.
    explicit RegisterScoreTask(std::shared_ptr<LevelResultContext> result, std::function<void()> accepted = {});
    explicit RegisterScoreTask(Json body);  // from the queue

    void execute(bool fromOffLine = false) override;

protected:
    void _accepted(const Json& data) override;
    void _refused(const APIErrorEvent& event) override;
    void _unreachable() override;
    bool _mayComeBack() const override;

private:
    void keep();

    std::shared_ptr<LevelResultContext> _result;
    std::function<void()> _whenAccepted;
    Json _body;
};
