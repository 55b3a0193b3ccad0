#pragma once

#include "net/BaseTask.h"

// Opens a checkpoint, here and on the server. It always ends with "complete" and the checkpoint.
class OpenCheckPointTask : public BaseTask {
public:
    static constexpr std::string_view TYPE = "open_level";

    OpenCheckPointTask(int checkPointID, std::string_view openType);  // of OpenType
    explicit OpenCheckPointTask(Json body);                           // from the queue

    void execute(bool fromOffLine = false) override;

protected:
    void _accepted(const Json& data) override;
    void _refused(const APIErrorEvent& event) override;
    void _unreachable() override;

private:
    void openHere(bool isSynced);

    Json _body;
};
